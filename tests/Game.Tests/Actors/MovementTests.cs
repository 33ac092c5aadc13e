using Game.Tests.Battle;
using Game.Tests.Foundation;
using ZyQ;
using ZyQBase;

namespace Game.Tests.Actors;

public class MovementTests
{
    /// <summary>A wall in the middle of open ground, 60 units thick.</summary>
    private static readonly string[] wall = Wall();

    [Fact]
    public void AHeroSlidesAlongAWallAndStandsBeforeIt()
    {
        using var battle = new TestBattle(wall);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 150, 300);
        me.collisionRadius = 15;
        battle.Step(2);
        battle.Walk(me, 1, 0);
        battle.Step(60);
        var before = me.LogicPos;
        Assert.InRange((float)before.x, 240, 300);
        Assert.Equal(300, (float)before.y, 1f);

        battle.Walk(me, 0.7071f, 0.7071f);
        battle.Step(15);
        Assert.InRange((float)(me.LogicPos.y - before.y), 40, 130);
        Assert.InRange((float)me.LogicPos.x, 240, 301);
    }

    [Theory]
    [InlineData(0, 0, false, DIRECTION.Left)]
    [InlineData(0.001f, 1, false, DIRECTION.Top)]
    [InlineData(1, 0, true, DIRECTION.Right)]
    public void AWayBecomesOneOfTheHeadings(float x, float y, bool sixteen, DIRECTION expected) =>
        Assert.Equal(expected, MoveableAnimActor.CaculateDir(new FixVector2(x, y), sixteen));

    [Fact]
    public void BothSidesSeeTheSameBattle()
    {
        ulong Run(int viewer)
        {
            using var battle = new TestBattle();
            battle.Root.loginServerID = viewer;
            var blue = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300, TestBattle.MainUser);
            var red = battle.AddHero("Hero_Wrenna", Camp.Red, 360, 300, TestBattle.MainUser + 1);
            battle.Step(2);
            battle.Walk(blue, 0, 1);
            battle.Walk(red, -1, 0.3f);
            battle.Step(30);
            battle.Draw(0.1);
            return battle.Digest;
        }
        Assert.Equal(Run(TestBattle.MainUser), Run(TestBattle.MainUser + 1));
    }

    private static string[] Wall()
    {
        var rows = TextMap.Open(300, 300);
        for (int y = 0; y < rows.Length; y++)
            rows[y] = rows[y][..100] + new string('#', 20) + rows[y][120..];
        return rows;
    }
}
