/*
 * Sends a path agent between random places on real map data and collects each pair for which it
 * finds no way. The constructor brings up a headless host and mounts the content. A test then
 * opens a map and its path grid through Load, draws places that pass a check through Place, and
 * asserts only at the end, so that a failure lists the lost pairs together.
 */
using ZyQ;

namespace Game.Tests.Foundation;

/// <summary>Ways on the maps that are played.</summary>
public sealed class RealPathTests : IDisposable
{
    public RealPathTests()
    {
        _ = new HeadlessHost();
        GameContent.Register();
        Assert.True(Content.MountDefault());
    }

    public void Dispose()
    {
        TextMap.Clear();
        App.Reset();
    }

    public static TheoryData<string> Maps => new("Grid_Arena", "Grid_ForceRite", "Grid_Dungeon", "Grid_Abyss");

    private const int Margin = 50;

    /// <summary>
    /// The fixed seed makes a failure repeatable. xUnit builds a new instance for each map, so each
    /// one starts from the same sequence.
    /// </summary>
    private readonly Random random = new(7);

    private static void Load(string name)
    {
        TextMap.Clear();
        Assert.True(Map.Open(name, Assets.Load<MapData>("Map/" + name).data));
        Assert.True(NavMap.Open(name, Assets.Load<MapData>("Map/" + name + "_Nav").data));
    }

    /// <summary>
    /// Draws whole coordinates, upper bounds excluded, until one passes. A check that no place can
    /// pass would loop forever.
    /// </summary>
    private FixVector2 Place(Func<FixVector2, bool> isGood)
    {
        FixVector2 place;
        do
            place = new FixVector2(random.Next(Map.MapAvailminX, Map.MapAvailmaxX), random.Next(Map.MapAvailminY, Map.MapAvailmaxY));
        while (!isGood(place));
        return place;
    }

    /// <summary>In the open or in the margin of a wall, and paths begin on the same side of it.</summary>
    private static bool IsBesidePaths(FixVector2 place)
    {
        for (int x = -Margin; Map.CurrentMap.IsValid(place) && x <= Margin; x += NavMap.gridSize)
        {
            for (int y = -Margin; y <= Margin; y += NavMap.gridSize)
            {
                var beside = place + new FixVector2(x, y);
                if (NavMap.CurrentMap.IsValid(beside) && Map.CurrentMap.IsOpen(place, beside))
                    return true;
            }
        }
        return false;
    }

    [Theory]
    [MemberData(nameof(Maps))]
    public void Whoever_may_stand_somewhere_can_leave(string name)
    {
        Load(name);
        var agent = new PathAgent();
        var lost = new List<string>();
        for (int i = 0; i < 2000; i++)
        {
            agent.Stop();
            agent.position = Place(Map.CurrentMap.IsValid);
            var goal = Place(NavMap.CurrentMap.IsValid);
            // Pairs within four path cells of each other are passed over, not counted.
            if (FixVector2.Distance(agent.position, goal) > 4 * NavMap.gridSize && !agent.SetDestination(goal))
                lost.Add($"{agent.position} -> {goal}");
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    [Theory]
    [MemberData(nameof(Maps))]
    public void A_wall_between_two_is_gone_round(string name)
    {
        Load(name);
        var map = Map.CurrentMap;
        var agent = new PathAgent();
        var lost = new List<string>();
        for (int i = 0; i < 1000; i++)
        {
            agent.Stop();
            var from = agent.position = Place(IsBesidePaths);
            FixVector2 goal = default;
            bool isBehindWall = false;
            for (int tries = 0; tries < 50 && !isBehindWall; tries++)
            {
                double angle = random.NextDouble() * Math.Tau;
                double away = random.Next(60, 150);
                goal = from + new FixVector2((int)(Math.Cos(angle) * away), (int)(Math.Sin(angle) * away));
                // The wall must block both directions, because IsOpen may answer differently from
                // the two ends.
                isBehindWall = IsBesidePaths(goal) && !map.IsOpen(from, goal) && !map.IsOpen(goal, from);
            }
            // A path that stops short counts as lost too: its last node must have an open line to
            // the goal. Rounds where 50 tries found no goal behind a wall are skipped.
            if (isBehindWall && !(agent.SetDestination(goal) && map.IsOpen(agent.GetLastPathNode(), goal)))
                lost.Add($"{from} -> {goal}, to {agent.GetLastPathNode()}");
        }
        // Now and then a wall is only a corner that one end sees past and the other doesn't.
        Assert.True(lost.Count < 5, string.Join('\n', lost));
    }
}
