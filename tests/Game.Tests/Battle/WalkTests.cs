/*
 * Checks walking by command alone: a hero is sent off in a lockstep battle, and his logical
 * position is compared after a fixed number of steps, in the open and against obstacles drawn into
 * a text map.
 */
using Game.Tests.Foundation;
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

    [Theory]
    [InlineData(20, 30, true)]
    [InlineData(0, 100, false)]
    public void AHeroSentAgainstATreeGoesRoundItAndAWallStopsHim(int firstRow, int lastRow, bool passes)
    {
        var map = TextMap.Open(100, 100);
        for (int row = firstRow; row < Math.Min(lastRow, map.Length); row++)
            map[row] = new string('.', 60) + new string('#', 10) + new string('.', 30);
        using var battle = new TestBattle(map);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 100, 225);
        me.collisionRadius = 15;
        battle.Step(2);
        battle.Walk(me, 1, 0);
        battle.Step(45);
        // With cells of 3 units the obstacle ends at x 210; adding the radius of 15 gives 225, so
        // 230 lies behind it.
        Assert.Equal(passes, (float)me.LogicPos.x > 230);
    }
}
