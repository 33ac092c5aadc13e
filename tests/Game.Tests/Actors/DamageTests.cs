using Game.Tests.Skills;
using ZyQ;

namespace Game.Tests.Actors;

public sealed class DamageTests : IDisposable
{
    private readonly SkillStage stage = new();
    private readonly Player attacker, victim;

    public DamageTests()
    {
        attacker = stage.Hero(Camp.Blue, 300, 300);
        victim = stage.Hero(Camp.Red, 400, 300);
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1.5f, 0, 10, 15)]
    [InlineData(1.5f, 0.5f, 10, 8)]
    [InlineData(1, 1.5f, 10, 0)]
    [InlineData(0.5f, 0, 7, 3)]
    public void Rates_cut_down_to_whole_points_from_the_healthy_and_the_wounded(float damageRate, float avoidRate, int hit, int lost)
    {
        attacker.DamageRate = (Fix64)damageRate;
        victim.DamageAvoidRate = (Fix64)avoidRate;
        foreach (int health in new[] { 1000, 100 })
        {
            victim.CurHP = health;
            victim.DecreaseHP(attacker, hit, AttackType.Skill);
            Assert.Equal(health - lost, victim.hp);
        }
    }

    [Theory]
    [InlineData(5, 8, 0, 3)]
    [InlineData(10, 8, 2, 0)]
    public void A_shield_takes_what_it_can(int shield, int hit, int left, int lost)
    {
        var defence = new BuffDefenseEntity { curDefenseHP = shield };
        victim.BuffDefenses.Add(defence);
        int heard = -1;
        BattleEventSystem.AddEventListen((int)ZyQEvent.EVENT_BEHIT, args => heard = (int)args[1]);
        victim.DecreaseHP(attacker, hit, AttackType.Common);
        Assert.Equal((left, 1000 - lost), (defence.curDefenseHP, victim.hp));
        Assert.Equal(lost, heard);
    }

    [Fact]
    public void Healing_fills_up_to_the_raised_maximum_and_counts_in_full()
    {
        victim.maxHP = 100;
        victim.curMaxHP = 120;
        victim.CurHP = 90;
        int counted = BettleField.GetIntValue(victim.Object, (int)StatField.AddHPCount);
        victim.IncreaseHP(50, true);
        Assert.Equal(120, victim.hp);
        Assert.Equal(counted + 50, BettleField.GetIntValue(victim.Object, (int)StatField.AddHPCount));
    }

    [Fact]
    public void Only_what_was_missing_counts_as_healed_and_for_who_did_it()
    {
        victim.CurHP = 900;
        int Healed() => BettleField.GetIntValue(attacker.Object, (int)StatField.SkillHealing);
        victim.HealBy(attacker, 70);
        Assert.Equal(70, Healed());
        victim.HealBy(attacker, 70);
        Assert.Equal((1000, 100), (victim.hp, Healed()));
        victim.CurHP = 1;
        victim.HealBy(null, 70);
        Assert.Equal((71, 100), (victim.hp, Healed()));
    }

    [Fact]
    public void Locked_blood_is_held_but_heals()
    {
        victim.CurHP = 500;
        victim.LockBlood = true;
        victim.DecreaseHP(attacker, 100, AttackType.Skill);
        Assert.Equal(500, victim.hp);
        victim.IncreaseHP(100, false);
        Assert.Equal(600, victim.hp);
    }

    [Fact]
    public void The_last_blow_counts_for_the_killer_and_who_helped()
    {
        const string blow = "components: [ { SkillAOE: { duration: 0.3, attackDuration: 0.3, rangeRadius: 40, atkPower: 600 } }, { CircleCollider: { radius: 40 } } ]";
        stage.Add("Blow", blow);
        var friend = stage.Hero(Camp.Blue, 300, 400);
        stage.Spawn("Blow", friend, 400, 300);
        stage.Step(10);
        Assert.Equal(400, victim.hp);
        stage.Spawn("Blow", attacker, 400, 300);
        stage.Step(10);
        Assert.True(victim.IsDead);
        Assert.Equal((1, 0), (Stat(attacker, StatField.KillCount), Stat(attacker, StatField.AsstCount)));
        Assert.Equal((0, 1), (Stat(friend, StatField.KillCount), Stat(friend, StatField.AsstCount)));
        Assert.Equal(1, Stat(victim, StatField.DeadCount));
    }

    private static int Stat(Player player, StatField field) => BettleField.GetIntValue(player.Object, (int)field);
}
