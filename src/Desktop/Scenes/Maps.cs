/*
 * Shows one battle map at a time and draws its wall grid, its path grid, a walked way and a hero's
 * footprint over it. Build puts a MapWalk on the camera's own object, so moving its Transform
 * moves the view. Show swaps the map and both grids, which live in the static Map and NavMap;
 * every frame then reads the keys and draws the lines anew. FindWay fills the list of points that
 * the drawing and Check rely on, so Check has to come after Build and the first Show.
 */
using Engine;
using ZyQ;
using ZyQBase;

namespace Desktop.Scenes;

/// <summary>
/// A battle map with what the battle sees of it drawn over: walls red, ground without paths yellow, the way from the first place
/// to the pointer white, and the footprint of a hero there. Tab shows the next map, the arrows move, Q and E zoom, M shows it as the red side sees it.
/// </summary>
public sealed class Maps : TestScene
{
    private MapWalk? walk;

    public override void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Background = new Color(0.2f, 0.17f, 0.26f);
        DebugDraw.On = true;
        walk = camera.Object.Add<MapWalk>();
    }

    public override IEnumerable<(string What, bool Ok)> Check(Screenshot picture)
    {
        yield return ("the map and its grids are loaded", Map.CurrentMap is not null && NavMap.CurrentMap is not null);
        yield return ("a way leads across the map", walk!.HasWay);
        // The colour repeats the camera's background from Build. If only one of them is changed,
        // bare background counts as map and the check passes on an empty picture.
        yield return ("the map fills the picture", picture.ShareUnlike(new Box2(0, 0, Screen.Width, Screen.Height), new Color(0.2f, 0.17f, 0.26f)) > 0.95f);
    }
}

/// <summary>Moves over a map and draws its grids.</summary>
public sealed class MapWalk : Component
{
    private const float HeroRadius = 15;

    private static readonly (string Name, Vec2 From, Vec2 To)[] Known =
    [
        ("Arena", new Vec2(195, 900), new Vec2(1350, 1000)),
        ("ForceRite", new Vec2(195, 800), new Vec2(1050, 240)),
        ("Dungeon", new Vec2(288, 1497), new Vec2(1200, 1200)),
        ("Abyss", new Vec2(300, 2100), new Vec2(1200, 1980)),
        ("Town", new Vec2(810, 570), new Vec2(1300, 800)),
    ];

    private static readonly Color Wall = new(1, 0.25f, 0.2f, 0.9f);
    private static readonly Color NoPath = new(1, 0.85f, 0.2f, 0.6f);
    private static readonly Color Way = new(1, 1, 1);
    private static readonly Color Body = new(0.3f, 0.9f, 1);

    private readonly ActorCollider footprint = new();
    private readonly PathAgent agent = new() { maxSpeed = 120 };
    private readonly List<Vec2> way = [];
    private int shown;
    private SceneObject? map;
    private Vec2 goal;

    /// <summary>
    /// A refused destination leaves the list empty, and a walk that ends after one or two steps
    /// doesn't count either.
    /// </summary>
    public bool HasWay => way.Count > 2;

    protected override void OnStart() => Show(0);

    protected override void OnUpdate()
    {
        if (Keys.WentDown(Key.Tab))
            Show((shown + 1) % Known.Length);
        if (Keys.WentDown(Key.M))
            Mirror();
        var camera = Get<Camera>()!;
        // Scaled by the zoom, so the view slides at the same pace on the screen at any size: 630
        // units a second at the size of 420 that Show sets.
        float step = camera.Size * 1.5f * Clock.FrameTime;
        // Mirrored, the left and right keys swap their sign so that they still match what is seen.
        var move = new Vec2((Held(Key.Right) - Held(Key.Left)) * (GameLogicProcess.isMirror ? -1 : 1), Held(Key.Up) - Held(Key.Down)) * step;
        Transform.Position += move;
        // Grows or shrinks by a share of the present size; Q and E held together cancel out.
        camera.Size = Math.Clamp(camera.Size * (1 + (Held(Key.Q) - Held(Key.E)) * Clock.FrameTime), 100, 1400);
        if (Pointers.IsDown(0))
            FindWay(camera.ScreenToWorld(Pointers.Position).XY);
        // The rows of the path grid are worked out from the map's height. Walls are drawn after
        // it, so their lines come later where both grids have an edge.
        DrawEdges(NavMap.gridSize, NavMap.maxGridXCount, Map.maxY / NavMap.gridSize, NavMap.CurrentMap.IsGridValid, NoPath);
        DrawEdges(Map.gridSize, Map.maxGridXCount, Map.maxGridYCount, Map.CurrentMap.IsGridValid, Wall);
        for (int i = 1; i < way.Count; i++)
            DebugDraw.Line(way[i - 1], way[i], Way);
        DrawFootprint();
    }

    protected override void OnDestroyed()
    {
        Map.Destroy();
        NavMap.Destroy();
    }

    private void Mirror()
    {
        if (GameLogicProcess.isMirror)
            GameLogicProcess.MirrorRestore();
        else
            GameLogicProcess.SetMirror();
        // Comes after the switch, because it has to follow the new state; the depth is then set
        // from zCamera while X and Y stay as the mirroring left them.
        GameLogicProcess.MirrorTransform(Transform);
        Transform.Position = new Vec3(Transform.Position.X, Transform.Position.Y, GameLogicProcess.zCamera);
    }

    private static int Held(Key key) => Keys.IsHeld(key) ? 1 : 0;

    private void Show(int index)
    {
        shown = index;
        var (name, from, to) = Known[index];
        // The old picture and grids go before new ones are opened, since Map and NavMap are shared
        // statics. On the first call there is no picture yet, and map is null.
        map.Alive()?.DestroyNow();
        OnDestroyed();
        Map.Open(name, Assets.Load<MapData>("Map/Grid_" + name)!.data);
        NavMap.Open(name, Assets.Load<MapData>($"Map/Grid_{name}_Nav")!.data);
        map = Assets.Instantiate(Assets.Load<Template>("Prefab/Map/Map_" + name)!);
        // Built on the first map and reused on later ones, as it holds offsets from a middle cell
        // and not places on a map.
        if (footprint.GridCount == 0)
            footprint.Build(HeroRadius);
        // Halfway between both ends of the known way: for Arena that is (772.5, 950).
        Transform.Position = new Vec3((from.X + to.X) / 2, (from.Y + to.Y) / 2, GameLogicProcess.zCamera);
        Get<Camera>()!.Size = 420;
        FindWay(to);
    }

    /// <summary>
    /// Walks an agent from the map's first place to the target in one go and notes where it stood
    /// before each step, so the white line is the way really walked and not just the planned
    /// corners.
    /// </summary>
    private void FindWay(Vec2 to)
    {
        goal = to;
        way.Clear();
        var at = (FixVector2)Known[shown].From;
        agent.position = at;
        if (!agent.SetDestination((FixVector2)to))
            return;
        // Ends when the agent has no path left. The limit of 4000 steps, 268 seconds of walking,
        // keeps an agent that never arrives from hanging the frame.
        for (int i = 0; i < 4000 && agent.hasPath; i++)
        {
            way.Add(at.ToVector2);
            agent.Tick(at, (Fix64)0.067f);
            at = agent.position;
        }
    }

    /// <summary>Only the lines between free and blocked cells, and only those in view.</summary>
    private void DrawEdges(int cell, int columns, int rows, Func<int, int, bool> isFree, Color color)
    {
        var camera = Get<Camera>()!;
        var middle = camera.Transform.Position.XY;
        var half = camera.Reach;
        var low = middle - half;
        var high = middle + half;
        // The cells in view, cut to the grid: with cells of 20, a right edge at 437.9 gives column
        // 21.
        int x1 = Math.Min(columns - 1, (int)high.X / cell);
        int y1 = Math.Min(rows - 1, (int)high.Y / cell);
        // Starts at 1 because each cell is compared with its left and lower neighbour, which
        // column or row 0 lacks.
        for (int x = Math.Max(1, (int)low.X / cell); x <= x1; x++)
        {
            for (int y = Math.Max(1, (int)low.Y / cell); y <= y1; y++)
            {
                bool free = isFree(x, y);
                var corner = new Vec2(x * cell, y * cell);
                // A change from the left neighbour puts a line on the shared left side; the next
                // test does the same for the lower side.
                if (free != isFree(x - 1, y))
                    DebugDraw.Line(corner, corner + new Vec2(0, cell), color);
                if (free != isFree(x, y - 1))
                    DebugDraw.Line(corner, corner + new Vec2(cell, 0), color);
            }
        }
    }

    private void DrawFootprint()
    {
        Map.CurrentMap.GetGridXY(goal, out int x, out int y);
        for (int i = 0; i < footprint.GridCount; i++)
        {
            int cellX = x + footprint.offsetX[i];
            int cellY = y + footprint.offsetY[i];
            // HasGrid is asked first so that no cell outside the grid is looked up; such cells are
            // drawn as not hit.
            bool hit = Map.CurrentMap.HasGrid(cellX, cellY) && Map.CurrentMap.IsGridInValid(cellX, cellY);
            DebugDraw.Box(new Box2(cellX * Map.gridSize, cellY * Map.gridSize, Map.gridSize, Map.gridSize), hit ? Wall : Body);
        }
    }
}
