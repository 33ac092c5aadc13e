/*
 * Plays a seeded match in which the player stands some 155 units from a foe and holds the attack
 * button, and expects the foe to lose health before the time is up.
 */
using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>Whoever holds the strike goes as near to his foe as the blow needs.</summary>
public class ChaseTests
{
    [Fact]
    public void AHeldStrikeReachesWhoeverLeansOnARock()
    {
        using var match = new TestMatch(GameModeType.MOBA, seed: 3);
        GameScene.BuildScreens();
        match.Load().Play(1);
        var me = match.Root.mainPlayer;
        var foe = ActorManager.players.First(p => p.camp != me.camp);
        me.Pos = new FixVector2(1075, 512);
        foe.Pos = new FixVector2(1120, 660);
        foe.CurHP = foe.maxHP;

        Assert.True(match.PlayUntil(() =>
        {
            var strike = UIBattle.Ins.attackButton;
            // Clicked only while it is up and usable, since this runs again and again until the
            // foe is hurt.
            if (!strike.Pressed && strike.CanUse())
                strike.Click();
            return foe.CurHP < foe.maxHP;
        }, 4));
    }
}
