/*
 * Loads the real maps from the mounted content and checks that they can be played on. One test
 * opens a grid with its navigation data and searches paths between chosen places; the other builds
 * the scene prefab and counts what registers with the managers. The constructor sets up host,
 * content and an emptied log, and Dispose undoes this shared state.
 */
using ZyQ;

namespace Game.Tests.Foundation;

/// <summary>The maps that are played on, as the game loads them.</summary>
public sealed class BattleMapTests : IDisposable
{
    public BattleMapTests()
    {
        _ = new HeadlessHost();
        GameContent.Register();
        Assert.True(Content.MountDefault());
        TextMap.Clear();
        Log.Kept = true;
        Log.Take();
    }

    public void Dispose()
    {
        TextMap.Clear();
        App.Reset();
        Log.Kept = false;
    }

    private static void Load(string grid)
    {
        // A grid comes in two assets, the map itself and its "_Nav" companion, and path searches
        // need both opened under the same name.
        Assert.True(Map.Open(grid, ResourceMgr.Instance.GetObj<MapData>("Map/" + grid, grid, false).data));
        Assert.True(NavMap.Open(grid, ResourceMgr.Instance.GetObj<MapData>("Map/" + grid + "_Nav", grid, false).data));
    }

    /// <summary>Searches give up on their own rules, so that a way exists is not enough: it has to be found.</summary>
    [Theory]
    [InlineData("Grid_Arena", 195, 900, 2505, 615, 1350, 1380, 960, 210, 1350, 660, 2430, 660)]
    [InlineData("Grid_ForceRite", 195, 800, 1905, 550, 1050, 675, 1050, 240, 1050, 1110)]
    [InlineData("Grid_Dungeon", 288, 1497, 2112, 903, 1200, 1200, 1200, 2160, 636, 423, 1800, 1800)]
    [InlineData("Grid_Abyss", 300, 2100, 2100, 300, 300, 300, 1200, 1080, 780, 780, 1200, 2100)]
    public void Every_place_is_found_from_every_other(string grid, params int[] places)
    {
        Load(grid);
        // Places are flat pairs of x and y, hence the steps of two. The arena's six places make 30
        // searches, each way separately and with a new agent.
        for (int from = 0; from < places.Length; from += 2)
        {
            for (int to = 0; to < places.Length; to += 2)
            {
                if (from == to)
                    continue;
                var goal = new FixVector2(places[to], places[to + 1]);
                var agent = new PathAgent { position = new FixVector2(places[from], places[from + 1]) };
                Assert.True(agent.SetDestination(goal), $"from {agent.position} to {goal}");
                // The path may end beside the goal, but less than 30 units away.
                Assert.True(FixVector2.Distance(agent.GetLastPathNode(), goal) < 30);
            }
        }
    }

    [Theory]
    [InlineData("Map_Arena")]
    [InlineData("Map_ForceRite")]
    [InlineData("Map_Dungeon")]
    [InlineData("Map_Abyss")]
    public void The_scene_holds_bushes_obstacles_and_the_maps_own_actor(string name)
    {
        _ = new SceneObject("GameManager").Add<GameManager>(enabled: false);
        // Drops messages from creating the manager, so the check at the end counts errors from the
        // map alone.
        Log.Take();
        var map = ResourceMgr.Instance.Instantiate("Prefab/Map/" + name, name, false);
        Assert.InRange(GrassManager.Ins.allGrasses.Count, 10, 80);
        Assert.InRange(BrokenObstacleManager.Ins.allBrokenObstacles.Count, 10, 80);
        Assert.Equal(4, GrassManager.Ins.grassNodes.Count);
        Assert.NotNull(map.GetInChildren<MapActor>().Alive());
        MapGenerator.current.ClearStaticObstaclesAllCollider();
        Assert.Empty(Log.Take(LogLevel.Error));
    }
}
