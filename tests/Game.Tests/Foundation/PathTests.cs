using ZyQ;

namespace Game.Tests.Foundation;

public sealed class PathTests : IDisposable
{
    private static readonly Fix64 Step = Fix64.FromRaw(274);

    public void Dispose()
    {
        TextMap.Clear();
        Log.Kept = false;
    }

    private static FixVector2 Cell(int x, int y) => new(x * 3 + 1, y * 3 + 1);

    [Fact]
    public void Near_goals_have_no_path_and_three_cells_do()
    {
        TextMap.Load(3, TextMap.Open(12, 12));
        var agent = new PathAgent { position = Cell(2, 2) };
        Assert.False(agent.SetDestination(Cell(2, 2)));
        Assert.False(agent.SetDestination(Cell(3, 2)));
        Assert.False(agent.SetDestination(Cell(4, 2)));
        Assert.True(agent.SetDestination(Cell(5, 2)));
        Assert.Equal(Cell(5, 2), agent.GetLastPathNode());
    }

    [Fact]
    public void Walkers_go_round_walls_and_say_when_they_arrive()
    {
        var lines = TextMap.Open(40, 30);
        for (int y = 13; y < 17; y++)
            lines[y] = new string('.', 13) + "#" + new string('.', 26);
        TextMap.Load(3, lines);
        bool arrived = false;
        var agent = new PathAgent { position = Cell(9, 14), maxSpeed = 20 };
        Assert.True(agent.SetDestination(Cell(17, 14), _ => arrived = true));
        var pos = agent.position;
        for (int i = 0; i < 400 && !arrived; i++)
        {
            agent.Tick(pos, Step);
            Assert.True(FixVector2.Distance(pos, agent.position) < 1.5f);
            pos = agent.position;
            Assert.True(Map.CurrentMap.IsValid(pos));
        }
        Assert.True(arrived);
        Assert.Equal(Cell(17, 14), pos);
    }

    [Fact]
    public void Who_leans_against_a_wall_goes_round_it()
    {
        TextMap.Load(3,
            "................",
            "................",
            "...~~~~~~~~~~...",
            "...~########~...",
            "...~########~...",
            "...~~~~~~~~~~...",
            "................",
            "................");
        var agent = new PathAgent { position = Cell(7, 2), maxSpeed = 20 };
        Assert.True(agent.SetDestination(Cell(7, 7)));
        var pos = agent.position;
        for (int i = 0; i < 200 && agent.hasPath; i++)
        {
            agent.Tick(pos, Step);
            pos = agent.position;
            Assert.True(Map.CurrentMap.IsValid(pos));
        }
        Assert.Equal(Cell(7, 7), pos);
    }

    [Fact]
    public void A_diagonal_gap_is_a_way()
    {
        TextMap.Load(3,
            "####....",
            "####....",
            "....####",
            "....####");
        var agent = new PathAgent { position = Cell(0, 0) };
        Assert.True(agent.SetDestination(Cell(7, 3)));
    }

    [Fact]
    public void The_search_takes_a_later_node_only_when_it_is_nearer_and_no_dearer()
    {
        TextMap.Load(3, TextMap.Open(4, 4));
        static NodeItem Node(int cost, int guess) => new(0, 0) { gCost = (Fix64)(cost - guess), hCost = (Fix64)guess };
        int Next(params NodeItem[] nodes)
        {
            var set = new OpenSet(2, 2);
            foreach (var node in nodes)
                set.Add(node);
            return set.FindNext();
        }
        Assert.Equal(0, Next(Node(10, 5), Node(8, 6)));
        Assert.Equal(0, Next(Node(10, 5), Node(10, 5)));
        Assert.Equal(1, Next(Node(10, 5), Node(10, 4), Node(11, 3)));
    }

    [Fact]
    public void A_search_with_too_many_open_ends_gives_up()
    {
        var lines = TextMap.Open(40, 40);
        for (int y = 4; y < 36; y++)
            lines[y] = new string('.', 30) + "#" + new string('.', 9);
        lines[4] = lines[35] = new string('.', 4) + new string('#', 27) + new string('.', 9);
        TextMap.Load(3, lines);
        Log.Kept = true;
        Log.Take();
        var agent = new PathAgent { position = Cell(20, 20) };
        Assert.False(agent.SetDestination(Cell(38, 20)));
        Assert.EndsWith("寻路失败", Assert.Single(Log.Take(LogLevel.Warn)));
    }

    [Fact]
    public void Who_stands_in_the_rim_finds_a_way_to_others_there()
    {
        string[] lines = TextMap.Open(40, 20);
        lines[0] = lines[^1] = new string('#', 40);
        TextMap.Load(3, lines);
        var agent = new PathAgent { position = new FixVector2(10, 2) };
        Assert.True(agent.SetDestination(new FixVector2(100, 2), null));
        Assert.True(agent.hasPath);
    }

    [Fact]
    public void Searches_allocate_nothing()
    {
        TextMap.Load(3, TextMap.Open(80, 80));
        var agent = new PathAgent();
        void Search(int i)
        {
            agent.position = Cell(5 + i % 9, 20);
            agent.SetDestination(Cell(60, 26 + i % 7));
        }
        for (int i = 0; i < 5; i++)
            Search(i);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++)
            Search(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
