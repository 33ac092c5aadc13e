using ZyQ;

namespace Game.Tests.Modes;

/// <summary>What the maps hold for whoever looks around.</summary>
public sealed class MapPrizeTests
{
    [Fact]
    public void The_golem_strikes_for_the_side_that_stands_on_its_seal()
    {
        using var match = new TestMatch(GameModeType.ForceRite).Load();
        var seal = SkillManager.skills.OfType<SkillAltar>().Single();
        var me = match.Root.mainPlayer;
        var foe = ActorManager.GetPlayers().First(player => player.camp != me.camp);
        me.Pos = seal.LogicPos;
        Assert.True(match.PlayUntil(() => seal.IsOpen(me.camp), seal.enableTime + 3));
        foe.Pos = seal.LogicPos + new FixVector2(0, -200);
        Assert.True(match.PlayUntil(() => seal.stat == SkillAltar.AltarStat.Hold, 10));
        match.Play(2);
        Assert.True(foe.hp < foe.curMaxHP);
        Assert.Equal(me.curMaxHP, me.hp);
    }

    [Fact]
    public void What_lived_in_a_mushroom_attacks_and_falls_for_good()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var me = match.Root.mainPlayer;
        SkillManager.SpawnSkill("Trap_Nest", me.camp, me.LogicPos + new FixVector2(60, 0), FixVector2.zero, ActorManager.mapActor);
        var stray = Assert.Single(ActorManager.GetWildMonsters(), monster => monster.resId == "Mst_Stray");
        Assert.True(match.PlayUntil(() => me.hp < me.curMaxHP, 5));
        me.pyAtk = me.criticalPower = 5000;
        for (int i = 0; i < 5 && stray.IsAlive; i++)
        {
            me.AttackManual(FixVector2.zero, (stray.LogicPos - me.LogicPos).normalized);
            match.Play(1);
        }
        Assert.True(stray.IsDead);
        match.Play(4);
        Assert.Equal(Common.InvisiblePos, stray.LogicPos);
        Assert.True(me.buffMgr.HasBuff("Owl_Haste"));
    }
}
