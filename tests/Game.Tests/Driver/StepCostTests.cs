/*
 * Guards the running battle against garbage: once warmed up, a hundred simulation steps must not
 * allocate a single byte on this thread.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

public class StepCostTests
{
    [Fact]
    public void A_step_allocates_nothing_once_the_battle_runs()
    {
        using var battle = new TestBattle();
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        battle.AddHero("Hero_Wrenna", Camp.Red, 420, 330, userId: 7);
        battle.Walk(me, 1, 0.2f);
        battle.Step(50);
        // Frames are built and queued before measuring, so their own memory is not counted. The
        // first hundred steps warm up caches and pools, the second hundred are measured.
        var frames = new game.GameFrameNtf[200];
        for (int i = 0; i < frames.Length; i++)
            frames[i] = new game.GameFrameNtf { frameCount = GameLogicProcess.ServerFrameCount + 1 + i };
        foreach (var frame in frames)
            GameLogicProcess.RecvFrame(frame);
        for (int i = 0; i < 100; i++)
            GameLogicProcess.TickSingleFrame(GameLogicProcess.PopFrame());
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            GameLogicProcess.TickSingleFrame(GameLogicProcess.PopFrame());
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
