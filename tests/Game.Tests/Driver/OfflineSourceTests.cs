/*
 * Checks how OfflineNetFoker turns passed time into frames and how it carries commands. Start puts
 * the source in place and ticks it once, so that time counts from there; the tests then advance
 * the host's clock by hand and tick again.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

public sealed class OfflineSourceTests : IDisposable
{
    private readonly TestBattle battle = new();
    private readonly OfflineNetFoker source = new();

    public void Dispose() => battle.Dispose();

    private void Start()
    {
        GameLogicProcess.foker = source;
        source.Start(null, "", 0, null, true);
        source.Tick();
    }

    [Theory]
    [InlineData(0.150, 2)]
    [InlineData(0.066, 0)]
    [InlineData(3600, 74)] // a machine that slept
    public void TimeBecomesFrames(double passed, int frames)
    {
        Start();
        battle.Host.Advance(passed);
        source.Tick();
        // At 67 ms a frame, 0.150 s holds two and 0.066 s none. An hour is cut to 74, about five
        // seconds' worth.
        Assert.Equal(frames, source.GetGameFrameCount());
    }

    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    [InlineData(240)]
    public void No_time_is_lost_at_any_drawn_rate(int fps)
    {
        Start();
        for (int i = 0; i < fps * 10; i++)
        {
            battle.Host.Advance(1.0 / fps);
            source.Tick();
        }
        // Ten seconds hold 149.25 frames. At 240 pictures a tick brings only about 4 ms, so
        // remainders must be carried over.
        Assert.Equal(149, source.GetGameFrameCount());
    }

    [Fact]
    public void The_tutorial_waits_for_one_pause_and_one_resume()
    {
        battle.Root.IsNovice = true;
        Start();
        battle.Host.Advance(1);
        source.Tick();
        // A second would give 14 frames, but the tutorial stops at 10.
        Assert.Equal(10, source.GetGameFrameCount());
        source.PauseFrame();
        source.ResumeFrame();
        source.Tick();
        battle.Host.Advance(0.07);
        source.Tick();
        Assert.Equal(11, source.GetGameFrameCount());
    }

    [Fact]
    public void Commands_travel_as_they_were_when_given()
    {
        Start();
        var cmd = new game.GameCmd { userId = 5, ct = game.CmdType.ct_locktarge, ltCmd = new game.LockTargetCmd { targetId = 1 } };
        source.AddGameCmd(cmd);
        // The same object is changed after it was added; the first entry must still say 1.
        cmd.ltCmd.targetId = 2;
        source.AddGameCmd(cmd);
        battle.Host.Advance(0.07);
        source.Tick();
        var sent = source.GetGameFrame().gCmds.Select(entry => GameCmdSerializer.Deserialize(entry.data).ltCmd.targetId);
        Assert.Equal(new[] { 1, 2 }, sent);
    }
}
