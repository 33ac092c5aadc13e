using System.IO;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

public class DigestTests
{
    [Fact]
    public void The_first_step_and_object_that_differ_are_named()
    {
        byte[] one = Fight(_ => { });
        byte[] same = Fight(_ => { });
        byte[] other = Fight(hero => hero.LogicPos += new FixVector2(Fix64.FromRaw(1), Fix64.Zero));
        Assert.Null(DigestTrace.FindFirst(Read(one), Read(same), out int compared));
        Assert.Equal(40, compared);
        var difference = DigestTrace.FindFirst(Read(one), Read(other), out _);
        Assert.Equal(31, difference.FrameCount);
        Assert.StartsWith("Hero_Wrenna #2", difference.What);
    }

    private static byte[] Fight(Action<Player> disturb)
    {
        using var battle = new TestBattle(3, []);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        var other = battle.AddHero("Hero_Wrenna", Camp.Red, 500, 300);
        battle.Walk(me, 1, 1);
        battle.Step(30);
        disturb(other);
        battle.Step(10);
        var stream = new MemoryStream();
        BattleDigests.Save(stream);
        return stream.ToArray();
    }

    private static IEnumerable<StepDigest> Read(byte[] trace) => DigestTrace.Read(new MemoryStream(trace));
}
