/*
 * Checks the picture of a walking hero while server frames fail to arrive. Line goes on making
 * frames by the clock and can hold them back; Walk delivers what is due, orders a move to the
 * right and notes the hero's shown x in each drawn frame. Comparing these places with his speed,
 * the wall and his logical position shows whether the picture runs on, stops or jumps.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

/// <summary>What the player sees of his hero while no frames come.</summary>
public sealed class StallTests : IDisposable
{
    private const int Fps = 60;

    /// <summary>Heroes come no nearer than this to the wall in the middle.</summary>
    private const float AtTheWall = 735;

    /// <summary>
    /// A wall ten cells thick begins after 249 open cells in each row. AtTheWall fits cells of 3
    /// units: 249 * 3 = 747, less the hero's radius of 12, is 735.
    /// </summary>
    private readonly TestBattle battle = new(Enumerable.Repeat(new string('.', 249) + new string('#', 10) + new string('.', 241), 300).ToArray());
    private readonly Player me;
    /// <summary>
    /// Must stay below battle: field initialisers run from top to bottom, and Line reads the clock
    /// when it is made.
    /// </summary>
    private readonly Line line = new();
    private readonly List<float> seen = [];

    public StallTests()
    {
        me = battle.AddHero("Hero_Torvin", Camp.Blue, 200, 450);
        me.collisionRadius = 12;
        battle.Step(2);
        GameLogicProcess.foker = line;
    }

    public void Dispose() => battle.Dispose();

    [Theory]
    [InlineData(0.3)]
    [InlineData(0.9)]
    [InlineData(3)]
    public void He_walks_on_and_never_jumps(double silence)
    {
        Walk(1);
        float from = seen[^1];
        line.IsHeld = true;
        Walk(silence);
        // The hidden stretch may differ from speed times silence by a fifth at most.
        Assert.InRange(seen[^1] - from, me.curSpeed * silence * 0.8, me.curSpeed * silence * 1.2);
        line.IsHeld = false;
        Walk(0.5);
        // When the held frames arrive at once, the picture may move 12 units forward or half a
        // unit back per drawn frame, and it must end within 12 of the logical position.
        Assert.All(seen.Zip(seen.Skip(1), static (before, after) => after - before), static step => Assert.InRange(step, -0.5f, 12));
        Assert.Equal((float)me.LogicPos.x, seen[^1], 12f);
    }

    [Theory]
    [InlineData(0.9)]
    [InlineData(3)]
    public void He_runs_through_no_wall(double silence)
    {
        me.Pos = new FixVector2(700, 450);
        Walk(1);
        line.IsHeld = true;
        Walk(silence);
        Assert.InRange(seen.Max(), AtTheWall - 5, AtTheWall + 5);
    }

    [Fact]
    public void He_stands_when_he_is_told_to()
    {
        // Nothing is delivered in this test, so the walk exists in the picture only. From 200 he
        // gets to between 240 and 280, and after the stop he may drift by no more than half a
        // unit.
        line.IsHeld = true;
        battle.Play(1.2, Fps);
        Walk(0.5);
        GameLogicProcess.AutoMoveStop();
        battle.Play(0.2, Fps);
        float place = me.Transform.Position.X;
        Assert.InRange(place, 240, 280);
        battle.Play(1, Fps);
        Assert.Equal(place, me.Transform.Position.X, 0.5f);
    }

    [Theory]
    [InlineData(HeroState.Death)]
    [InlineData(HeroState.Dizzy)]
    public void He_goes_nowhere_while_he_cannot(string state)
    {
        if (state == HeroState.Death)
            me.CurHP = 0;
        else
            me.fsm.ChangeState(state, [10f]);
        line.IsHeld = true;
        // Waits until the picture has settled, since the places are compared exactly afterwards.
        battle.Play(1.2, Fps);
        var place = me.Transform.Position;
        Walk(2);
        Assert.True(me.fsm.IsCurState(state));
        Assert.Equal(place, me.Transform.Position);
    }

    private void Walk(double seconds) => battle.Play(seconds, Fps, () =>
    {
        // Frames are taken before the new order is given, so an order travels with a later
        // delivery at the earliest.
        line.Deliver();
        GameLogicProcess.AutoMoveStart(Vec2.Right);
        GameLogicProcess.SendCommand();
        seen.Add(me.Transform.Position.X);
    });

    /// <summary>A server that goes on making frames while its line holds them back.</summary>
    private sealed class Line : NetFoker
    {
        private readonly List<game.GameFrameNtf> made = [];
        private readonly List<game.GameCmd> orders = [];
        private double next = Clock.RealTime;

        public bool IsHeld { get; set; }

        public override void AddGameCmdImp(game.GameCmd cmd) => orders.Add(cmd.Clone());

        public void Deliver()
        {
            // Makes up for the time passed since the last call, one frame per 0.067 seconds, also
            // while held. With ServerFrameCount at 40 and two frames waiting, the next one gets
            // number 43.
            for (; next <= Clock.RealTime; next += 0.067)
                made.Add(new game.GameFrameNtf { frameCount = ServerFrameCount + made.Count + 1 });
            if (IsHeld || made.Count == 0)
                return;
            // Orders collected during the silence go into the newest frame. Frames are then handed
            // over oldest first, as they are numbered.
            made[^1].gCmds.AddRange(orders.Select(static cmd => new game.GameCmdReq { data = GameCmdSerializer.Serialize(cmd) }));
            orders.Clear();
            made.ForEach(GameLogicProcess.RecvFrame);
            made.Clear();
        }
    }
}
