using Game.Tests.Skills;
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

    /// <summary>The second one comes back from the pool.</summary>
    [Fact]
    public void A_chest_stands_where_it_was_put_and_opens_for_whoever_waits_beside_it()
    {
        const string gem = "components: [ { SkillBullet: { atkPower: 0, attackDelayTime: 0.4, duration: 30 } }, { CircleCollider: { radius: 5 } } ]";
        using var stage = new SkillStage(("Gem", gem), ("Card", gem), ("Chest", "components: [ { TreasureActor: { dropHalos: [Gem, Gem] } } ]"));
        (DataManager.Constant.ItemRadius, DataManager.Constant.ItemCD, DataManager.Constant.ItemDropRadiuMax) = (60, 2, 60);
        ActorManager.mapActor = new SceneObject("Map").Add<MapActor>();
        ActorManager.mapActor.Init();
        stage.Hero(Camp.Blue, 300, 300);
        foreach (int x in new[] { 330, 350 })
        {
            var chest = ActorManager.CreateTreasureActor("Chest", new FixVector2(x, 300));
            chest.dropSkillCards.Add(("Card", "Card_Rush"));
            Assert.Equal(x, chest.Transform.Position.X);
            stage.Step(25);
            Assert.Single(ActorManager.GetTreasureActors());
            stage.Step(10);
            Assert.Empty(ActorManager.GetTreasureActors());
            Assert.Equal(["Card", "Gem", "Gem"], SkillManager.skills.Select(dropped => dropped.skillResId));
            Assert.Equal("Card_Rush", SkillManager.skills[0].skillCardResID);
            foreach (var dropped in SkillManager.skills.ToArray())
                dropped.Break();
            stage.Step();
        }
    }
}
