/*
 * Covers what lies on a map: obstacles that mark grid cells, bushes looked up by place, and the
 * camera shake. Obstacle tests load a drawn grid with TextMap, switch colliders on and off, and
 * compare the grid as Draw reads it back with the expected picture. Shake tests run frames on the
 * headless host. Map and shaker camera are static, so Dispose clears them after each test.
 */
using ZyQ;

namespace Game.Tests.Foundation;

public sealed class TerrainTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose()
    {
        App.Reset();
        TextMap.Clear();
        ZyQBase.CameraShaker.g_camera = null;
    }

    private static MapObstacle Obstacle(Vec2 at, Vec2 range)
    {
        var go = new SceneObject();
        go.Transform.Position = at;
        go.Add<BoxCollider>().Size = range;
        var obstacle = go.Add<MapObstacle>();
        obstacle.range = range;
        obstacle.InitLogicObject(false);
        return obstacle;
    }

    [Fact]
    public void Obstacles_block_a_cell_more_to_the_right_and_up_and_give_back_what_they_took()
    {
        TextMap.Load(3, "#.......", "........", "........", "........", "........", "........");
        var map = ZyQBase.Map.CurrentMap;
        // This one spans x 7 to 13 and y 4 to 10, so with cells of 3 it touches columns 2 to 4 and
        // rows 1 to 3; the extra cell makes that 2 to 5 and 1 to 4. The small one takes columns 4
        // and 5 and rows 3 and 4, wholly within it.
        var wide = Obstacle(new Vec2(10, 7), new Vec2(6, 6));
        var small = Obstacle(new Vec2(13, 10), new Vec2(2, 2));
        wide.EnableValid(true);
        small.EnableValid(true);
        Assert.Equal(["#.......", "..####..", "..####..", "..####..", "..####..", "........"], Draw());
        // Cell 2,1 lies under the wide obstacle alone and cell 4,3 under both. The latter must
        // return to 0 only when both are gone.
        Assert.Equal((240, 236), (map.grids[2, 1].valid, map.grids[4, 3].valid));
        wide.EnableValid(false);
        Assert.Equal(["#.......", "....##..", "....##..", "........", "........", "........"], Draw());
        small.EnableValid(false);
        Assert.Equal(0, map.grids[4, 3].valid);
    }

    [Fact]
    public void An_obstacle_at_the_edge_keeps_to_the_map()
    {
        TextMap.Load(3, "...", "...");
        // Reaches to x 11 and y 8 on a map of 9 by 6, so the cells beyond the edge have to be cut
        // off.
        Obstacle(new Vec2(8, 5), new Vec2(6, 6)).EnableValid(true);
        Assert.Equal([".##", ".##"], Draw());
    }

    private static string[] Draw() =>
        Enumerable.Range(0, ZyQBase.Map.maxGridYCount).Reverse().Select(y => string.Concat(
            Enumerable.Range(0, ZyQBase.Map.maxGridXCount).Select(x =>
            {
                bool free = ZyQBase.Map.CurrentMap.IsGridValid(x, y);
                // Each drawing also proves that the path grid agrees with the map, cell by cell.
                Assert.Equal(free, ZyQBase.NavMap.CurrentMap.IsGridValid(x, y));
                return free ? '.' : '#';
            }))).ToArray();

    [Fact]
    public void Bushes_are_found_by_place_and_the_free_middle_touches_none()
    {
        var map = new SceneObject("Map");
        var places = new Vec2[] { new(100, 100), new(900, 120), new(480, 300), new(110, 700), new(880, 690), new(150, 100) };
        foreach (var at in places)
        {
            var go = new SceneObject();
            go.SetParent(map);
            go.Transform.Position = at;
            go.Add<BoxCollider>().Size = new Vec2(60, 60);
            go.Add<Grass>();
        }
        var manager = map.Add<GrassManager>();
        Assert.Same(manager, GrassManager.Ins);
        Assert.Equal(6, manager.allGrasses.Count);
        Assert.DoesNotContain(manager.allGrasses, grass => grass.rcRange.Overlaps(manager.centerNoGrassRect));
        Assert.True(manager.centerNoGrassRect.Width > 100);
        // The last bush is left out: its test point, 121 by 129, also lies in the first bush,
        // which reaches to 130.
        for (int i = 0; i < places.Length - 1; i++)
            Assert.Same(manager.allGrasses[i], manager.GetGrassByPos(places[i] + new Vec2(-29, 29)));
        Assert.Null(manager.GetGrassByPos(new Vec2(500, 500)));
    }

    [Fact]
    public void A_shake_moves_the_camera_twice_as_far_and_puts_it_back()
    {
        new SceneObject("GameManager").Add<GameManager>(enabled: false).isRoundProcessing = true;
        var camera = Camera(out var rest);
        var first = new SceneObject().Add<CameraShaker>();
        first.Duration = 0.05f;
        host.Frame(0.02f);
        Assert.Equal(rest.Y + 13.04f, camera.LocalPosition.Y, 3);
        // Starts while the first shake still has the camera displaced. Taking that position for
        // the resting one would leave the camera off its place at the end.
        new SceneObject().Add<CameraShaker>();
        for (int i = 0; i < 10; i++)
            host.Frame(0.02f);
        Assert.True(camera.LocalPosition.Near(rest));
        camera.LocalPosition = new Vec3(50, 60);
        host.Frame(0.02f);
        Assert.Equal(50, camera.LocalPosition.X);
    }

    [Fact]
    public void A_shaken_camera_may_change_hands_and_travel()
    {
        new SceneObject("GameManager").Add<GameManager>(enabled: false).isRoundProcessing = true;
        var camera = Camera(out var rest);
        new SceneObject().Add<CameraShaker>().Duration = 0.3f;
        host.Frame(0.02f);
        camera.Object.SetParent(new SceneObject("Ghost"));
        camera.LocalPosition = rest = new Vec3(700, 20, -100);
        float most = 0;
        for (int i = 0; i < 20; i++)
        {
            // The resting place moves on by 4 before each frame. The bounds below demand a visible
            // shake whose offsets don't pile up, and after 20 frames, 0.4 seconds, the shake of
            // 0.3 is over.
            camera.LocalPosition = rest += new Vec3(4, 0);
            host.Frame(0.02f);
            most = Math.Max(most, (camera.LocalPosition - rest).Length);
        }
        Assert.InRange(most, 2, 15);
        Assert.True(camera.LocalPosition.Near(rest));
    }

    private static Transform Camera(out Vec3 rest)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Size = 260;
        camera.Transform.LocalPosition = rest = new Vec3(10, 20, -100);
        ZyQBase.CameraShaker.g_camera = camera;
        return camera.Transform;
    }
}
