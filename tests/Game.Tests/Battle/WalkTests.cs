using ZyQ;

namespace Game.Tests.Battle;

public class WalkTests
{
    [Fact]
    public void AHeroWalksByItsCommandAndStopsAtOnce()
    {
        using var battle = new TestBattle();
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        battle.Step(2);
        battle.Walk(me, 1, 0);
        battle.Step(15);
        var reached = me.LogicPos;
        Assert.InRange((float)reached.x, 380, 440);
        Assert.Equal(300f, (float)reached.y);

        battle.Stop(me);
        battle.Step(5);
        Assert.Equal(reached, me.LogicPos);
    }
}
