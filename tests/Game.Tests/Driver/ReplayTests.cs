/*
 * Replays one recorded fight at several frame rates and speeds, and with pauses, and expects the
 * digests of the first run. Fight makes the record and its trace once for all tests. Each test
 * then builds the same Arena, gives the record to a ReplayNetFoker and lets the battle play.
 * AssertSame compares the kept trace with the digests that the static BattleDigests holds at that
 * moment.
 */
using System.IO;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

/// <summary>A battle is a function of its frames: nothing about how it is drawn may show in it.</summary>
public class ReplayTests
{
    private const int Seconds = 8;
    /// <summary>
    /// Fight runs at the first use of Value. Tests read it before they build their own arena,
    /// because both battles work on the same static state.
    /// </summary>
    private static readonly Lazy<(Replay Record, byte[] Trace)> original = new(Fight);

    [Theory]
    [InlineData(15, 1)]
    [InlineData(60, 1)]
    [InlineData(240, 1)]
    [InlineData(60, 8)]
    public void A_record_replays_to_the_same_digests(int fps, float speed)
    {
        var (record, trace) = original.Value;
        using var battle = Arena();
        battle.Root.replaySpeed = speed;
        battle.Use(new ReplayNetFoker(record));
        // Half as long again as the fight, plus half a second, lets the replay reach its end: 12.5
        // seconds at speed 1, 2 at speed 8.
        battle.Play(Seconds * 1.5 / speed + 0.5, fps);
        AssertSame(trace);
    }

    [Fact]
    public void A_fast_replay_keeps_its_pace_on_a_slow_screen()
    {
        var (record, _) = original.Value;
        using var battle = Arena();
        battle.Root.replaySpeed = 4;
        battle.Use(new ReplayNetFoker(record));
        battle.Play(1.6, 20);
        // 1.6 seconds at speed 4 are 6.4 seconds of battle, or 95 frames of 67 ms. Each picture
        // has to run about three of them.
        Assert.InRange(GameLogicProcess.FrameCount, 85, 96);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void Heroes_are_seen_where_they_fight(float speed)
    {
        var (record, _) = original.Value;
        using var battle = Arena();
        battle.Root.replaySpeed = speed;
        battle.Use(new ReplayNetFoker(record));
        var me = battle.Root.mainPlayer;
        double behind = 0;
        int frames = (int)(60 * Seconds * 0.8 / speed);
        // Each distance is divided by the number of pictures, so the sum is the mean. The run
        // covers 80 percent of the fight and ends before the record does.
        battle.Play(frames / 60.0, 60, () => behind += (me.Transform.Position.XY - me.LogicPos.ToVector2).Length / frames);
        Assert.InRange(behind, 0, 12);
        GameLogicProcess.Stop();
        Assert.Equal(1, Clock.TimeScale);
    }

    [Fact]
    public void A_paused_replay_goes_on_where_it_stood()
    {
        var (record, trace) = original.Value;
        using var battle = Arena();
        battle.Use(new ReplayNetFoker(record));
        for (int i = 0; i < 5; i++)
        {
            battle.Play(0.51, 60);
            GameLogicProcess.PauseBattleFrame();
            int before = GameLogicProcess.FrameCount;
            battle.Play(0.2, 60);
            // Drawing gets 0.2 seconds to settle after the pause; in the next 0.3 the hero may
            // drift by at most 5.
            var drawn = battle.Root.mainPlayer.Transform.Position;
            battle.Play(0.3, 60);
            Assert.Equal(before, GameLogicProcess.FrameCount);
            Assert.InRange((battle.Root.mainPlayer.Transform.Position - drawn).Length, 0, 5);
            GameLogicProcess.ResumeBattleFrame();
        }
        battle.Play(Seconds * 1.5, 60);
        AssertSame(trace);
    }

    private static void AssertSame(byte[] trace)
    {
        var difference = DigestTrace.FindFirst(DigestTrace.Read(new MemoryStream(trace)), DigestTrace.Read(new MemoryStream(Trace())), out int compared);
        Assert.Null(difference);
        Assert.Equal(DigestTrace.Read(new MemoryStream(trace)).Count(), compared);
        Assert.InRange(compared, 100, BattleDigests.Kept);
    }

    private static byte[] Trace()
    {
        var stream = new MemoryStream();
        BattleDigests.Save(stream);
        return stream.ToArray();
    }

    /// <summary>
    /// A record brings the commands but not this setup, so recording and replay must both build it
    /// here, or their digests part.
    /// </summary>
    private static TestBattle Arena()
    {
        var map = Enumerable.Range(0, 300).Select(y => y is 140 or 160 ? new string('#', 300) : new string('.', 300)).ToArray();
        var battle = new TestBattle(11, map);
        battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        battle.AddHero("Hero_Wrenna", Camp.Red, 420, 330, userId: 7);
        return battle;
    }

    /// <summary>Played by hand at an uneven rhythm, with a pause in it.</summary>
    private static (Replay Record, byte[] Trace) Fight()
    {
        using var battle = Arena();
        // The static field and the source share one record object, which fills as the fight goes
        // on.
        var record = GameLogicProcess.battleRecord = new Replay { roomData = new game.StartRoomNtf { frameTime = 67 } };
        battle.Use(new OfflineNetFoker { replayInfo = record });
        int drawn = 0;
        void Steer()
        {
            // Steering hangs on the number of pictures, not on time. The replay has no Steer and
            // gets these moves from the record alone.
            float turn = drawn++ * 0.013f;
            if (drawn % 200 < 150)
                GameLogicProcess.AutoMoveStart(new Vec2(MathF.Cos(turn), MathF.Sin(turn)));
            else
                GameLogicProcess.AutoMoveStop();
            if (drawn % 90 == 0)
                GameLogicProcess.Attack(Vec2.Zero, new Vec2(1, 0));
        }
        battle.Play(Seconds / 2.0, 50, Steer);
        GameLogicProcess.PauseBattleFrame();
        battle.Play(0.3, 50);
        GameLogicProcess.ResumeBattleFrame();
        // The second half is drawn at 90 pictures a second instead of 50, so the commands arrive
        // at another rhythm.
        battle.Play(Seconds / 2.0, 90, Steer);
        return (record, Trace());
    }
}
