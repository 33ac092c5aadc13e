/*
 * Checks when GameLogicProcess plays the frames it has received: by pace and backlog, while
 * paused, across gaps and after silence. Most tests feed numbered frames through Receive, move the
 * clock with the host's Advance and call Tick, which decides how many frames run. The pacing state
 * is static, so the constructor sets it before each test.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

/// <summary>When frames run, for any rhythm in which they arrive.</summary>
public sealed class PacingTests : IDisposable
{
    private readonly TestBattle battle = new();

    public PacingTests()
    {
        GameLogicProcess.cacheframe = 1;
        // The host counts seconds and this field milliseconds. Set to now, it lets no earlier time
        // count as passed.
        GameLogicProcess.lasttickFrameTime = battle.Host.RealTime * 1000;
        Log.Kept = true;
        Log.Take();
    }

    public void Dispose()
    {
        Log.Kept = false;
        battle.Dispose();
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(1, 67, 1)]
    [InlineData(2, 0, 1)]
    [InlineData(3, 0, 3)]
    [InlineData(9, 0, 9)]
    public void Waiting_frames_run_by_pace_and_by_number(int waiting, int passedMs, int run)
    {
        Receive(1, waiting);
        // With a buffer of one, a single waiting frame runs only after its 67 ms, and of two one
        // runs at once. Three or nine are a backlog and all run in one tick. The extra 0.0001 s
        // keeps rounding from falling just short of 67 ms.
        battle.Host.Advance(passedMs / 1000.0 + 0.0001);
        GameLogicProcess.Tick();
        Assert.Equal(run, GameLogicProcess.FrameCount);
    }

    [Fact]
    public void Nothing_is_held_back_without_a_buffer()
    {
        GameLogicProcess.cacheframe = 0;
        Receive(1, 1);
        GameLogicProcess.Tick();
        Assert.Equal(1, GameLogicProcess.FrameCount);
    }

    [Fact]
    public void A_paused_battle_takes_frames_without_playing_them()
    {
        GameLogicProcess.PauseBattleFrame();
        Receive(1, 3);
        GameLogicProcess.Tick();
        Assert.Equal(3, GameLogicProcess.FrameCount);
        // Paused frames raise the count but leave no digest, for nothing was simulated. After the
        // resume only frames 4 to 6 add digests, which makes 3.
        Assert.Equal(0, BattleDigests.Count);
        GameLogicProcess.ResumeBattleFrame();
        Receive(4, 6);
        GameLogicProcess.Tick();
        Assert.Equal(3, BattleDigests.Count);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(12)]
    public void Who_walks_on_a_slow_screen_sees_himself_move(int fps)
    {
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 450, 450);
        GameLogicProcess.cacheframe = 0;
        battle.Use(new OfflineNetFoker());
        var last = Vec3.Zero;
        int moved = 0;
        battle.Play(5, fps, () =>
        {
            // Counts the pictures in which the hero moved visibly. At 8 a second, more than 16 of
            // 40 must show it.
            moved += (me.Transform.Position - last).Length > 0.01f ? 1 : 0;
            last = me.Transform.Position;
            float turn = (float)battle.Host.RealTime * 3;
            GameLogicProcess.AutoMoveStart(new Vec2(MathF.Cos(turn), MathF.Sin(turn)));
        });
        Assert.True(moved > 2 * fps, $"{moved} of {5 * fps} pictures");
    }

    [Fact]
    public void A_gap_stops_the_battle_until_the_missing_frames_come()
    {
        Receive(1, 3);
        GameLogicProcess.RecvFrame(new game.GameFrameNtf { frameCount = 5 });
        GameLogicProcess.RecvFrame(new game.GameFrameNtf { frameCount = 4 });
        Assert.True(GameLogicProcess.isFrameOutOfSync);
        // Frame 5 leaves a hole at 4, and from then on even frame 4 is refused. Both cost an
        // error, and the count stays at 3.
        Assert.Equal(3, GameLogicProcess.ServerFrameCount);
        Assert.Equal(2, Log.Take(LogLevel.Error).Count);

        // Only 5 and 7 are sent, yet the count has to reach 9: the other missing numbers are taken
        // as empty frames.
        GameLogicProcess.FillupFrames(new game.ReBattleInfo { frameCount = 9, reFrames = { Frame(5), Frame(7) } });
        Assert.False(GameLogicProcess.isFrameOutOfSync);
        Assert.Equal(9, GameLogicProcess.ServerFrameCount);
        Assert.Empty(Log.Take(LogLevel.Error));
    }

    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(2_000_000)]
    public void No_server_fills_the_memory_with_frames(int last)
    {
        GameLogicProcess.FillupFrames(new game.ReBattleInfo { frameCount = last });
        Assert.Equal(0, GameLogicProcess.ServerFrameCount);
        Assert.Single(Log.Take(LogLevel.Error));
    }

    [Fact]
    public void Silence_raises_one_socket_error_for_each_stretch()
    {
        var source = new SilentSource();
        GameLogicProcess.foker = source;
        battle.Host.Advance(60);
        GameLogicProcess.Tick();
        // Before the first frame has come, even a minute of silence is no error.
        Assert.Equal(0, source.Errors);
        Receive(1, 1);
        GameLogicProcess.Tick();
        for (int i = 0; i < 3; i++)
        {
            battle.Host.Advance(14);
            GameLogicProcess.Tick();
        }
        // After a frame, 42 seconds of silence in three ticks raise one error, not one for each
        // tick.
        Assert.Equal(1, source.Errors);
    }

    private static game.GameFrameNtf Frame(int number) => new() { frameCount = number };

    /// <summary>
    /// Both ends are included, so a last below first sends nothing.
    /// </summary>
    private static void Receive(int first, int last)
    {
        for (int i = first; i <= last; i++)
            GameLogicProcess.RecvFrame(Frame(i));
    }

    private sealed class SilentSource : NetFoker
    {
        public int Errors { get; private set; }

        public override void FireSocketError() => Errors++;
    }
}
