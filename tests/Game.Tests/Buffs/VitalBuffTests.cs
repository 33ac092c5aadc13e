/*
 * Checks the buffs that change hit points, damage, healing, mana and experience. Each test puts
 * buffs on stage.Foe, or on stage.Me as the attacker, lets a step pass where a buff only works
 * from the next step on, then strikes with Hit or puts on a buff that acts at once. The expected
 * numbers rest on a maximum of 1000 hit points unless a test sets another.
 */
using ZyQ;
using DamageType = ZyQ.BuffDamageEntity.DamageType;

namespace Game.Tests.Buffs;

public class VitalBuffTests
{
    /// <summary>
    /// A rate is taken from the maximum, the current or the missing hit points: 0.1 of 1000 is 100,
    /// 0.1 of 55 is 5.5 and cut to 5, and 0.5 of the 300 missing at 700 is 150.
    /// </summary>
    [Theory]
    [InlineData(DamageType.DT_Absolute, 120f, 1000, 120)]
    [InlineData(DamageType.DT_MaxHp, 0.1f, 300, 100)]
    [InlineData(DamageType.DT_CurHp, 0.1f, 55, 5)]
    [InlineData(DamageType.DT_LostHp, 0.5f, 700, 150)]
    public void Damage_is_measured_by_hit_points(DamageType type, float damage, int hp, int lost)
    {
        using var stage = new BuffStage();
        stage.Foe.CurHP = hp;
        stage.Put(new BuffDamageEntity { damageType = type, damage = damage });
        Assert.Equal(hp - lost, stage.Foe.hp);
        Assert.Same(stage.Carrier, stage.Foe.CurAttackActor);
    }

    [Fact]
    public void Some_damage_passes_all_protection()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffDefenseEntity { defenseHP = 500 });
        stage.Put(new BuffDamageAvoidRateEntity());
        // The avoid rate counts only after a step, while damage buffs act as soon as they are put
        // on.
        stage.Step();
        stage.Put(new BuffDamageEntity { damage = 100 });
        Assert.Equal(1000, stage.Foe.hp);
        stage.Put(new BuffDamageEntity { damage = 100, anywayDamage = true });
        stage.Put(new BuffDecreaseHPEntity { decreaseHP = 0.2f });
        // 1000 less 100 is 900, less 0.2 of the maximum is 700. Taken from the current 900 it
        // would be 720.
        Assert.Equal(700, stage.Foe.hp);
    }

    [Fact]
    public void A_used_up_shield_lets_the_rest_through_and_goes()
    {
        using var stage = new BuffStage();
        var shield = stage.Put(new BuffDefenseEntity { defenseHP = 100 });
        stage.Hit(stage.Foe, 60);
        Assert.Equal((1000, 40), (stage.Foe.hp, shield.curDefenseHP));
        // The shield has 40 left, so 50 of the 90 get through. The used-up shield is cleared away
        // in the next step, not by the hit.
        stage.Hit(stage.Foe, 90);
        Assert.Equal(950, stage.Foe.hp);
        stage.Step();
        Assert.Empty(stage.Foe.BuffDefenses);
        Assert.True(shield.disposed);
    }

    [Fact]
    public void Rates_add_up_for_as_long_as_they_last()
    {
        using var stage = new BuffStage();
        for (int i = 0; i < 2; i++)
            stage.Put(new BuffDamageRateEntity { damageRate = 0.2f, cancelType = BuffCancelType.BCT_Duration, duration = 0.1f }, stage.Me);
        stage.Step();
        // The rates are added, not multiplied: 1 + 0.2 + 0.2. In fixed point this falls just short
        // of 1.4, so the hit of 100 costs 139 and leaves 861.
        Assert.Equal(5734, stage.Me.DamageRate.RawValue);
        stage.Hit(stage.Foe, 100);
        Assert.Equal(861, stage.Foe.hp);
        stage.Step(3);
        Assert.Equal(Fix64.One, stage.Me.DamageRate);
    }

    [Theory]
    [InlineData(500, 900)]
    [InlineData(300, 950)]
    public void Toughness_may_wait_for_few_hit_points(int hp, int left)
    {
        using var stage = new BuffStage();
        stage.Foe.CurHP = hp;
        // The limit is 0.3 of 1000 and includes 300 itself, so the second case halves the hit of
        // 100 while 500 leaves it whole.
        stage.Put(new BuffDamageAvoidRateEntity { damageAvoidRate = 0.5f, isActiveByHp = true, activeHpPercent = 0.3f });
        stage.Step();
        // Refilled before the hit to show that the step decides whether the buff is active, not
        // the hit points at the moment of the blow.
        stage.Foe.CurHP = 1000;
        stage.Hit(stage.Foe, 100);
        Assert.Equal(left, stage.Foe.hp);
    }

    [Fact]
    public void Thorns_and_life_steal_come_back_to_the_attacker()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffRetaliationDamageEntity { retaliationDamageType = AttackType.All, retaliationRate = 2, retaliationDamageRate = 0.5f });
        stage.Put(new BuffVampireEntity { vampireType = AttackType.Skill, vampireRate = 0.25f }, stage.Me);
        stage.Me.CurHP = 500;
        stage.Step();
        stage.Hit(stage.Foe, 100);
        // Me loses 50 to thorns (0.5 of 100) and steals back 25 (0.25 of 100): 500 - 50 + 25. The
        // retaliationRate of 2 doesn't scale the amount.
        Assert.Equal((475, 900), (stage.Me.hp, stage.Foe.hp));
    }

    [Fact]
    public void Whoever_always_dodges_is_never_hurt()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffRateMissAllDamageEntity { rate = 1 });
        stage.Step();
        // Several hits, because a dodge that is only likely could pass a single one by luck.
        for (int i = 0; i < 5; i++)
            stage.Hit(stage.Foe, 100);
        Assert.Equal(1000, stage.Foe.hp);
    }

    [Fact]
    public void Healing_depends_on_how_well_the_host_heals()
    {
        using var stage = new BuffStage();
        stage.Foe.CurHP = 100;
        stage.Put(new BuffIncreaseHPEffectChangeEntity { increaseHPRate = 0.5f });
        stage.Step();
        stage.Put(new BuffIncreaseHPEntity { increaseHP = 0.2f });
        // 0.2 of 1000 would heal 200; the halved effect makes it 100, added to the 100 he had.
        Assert.Equal(200, stage.Foe.hp);
    }

    [Fact]
    public void An_immune_host_refuses_from_the_next_step_on_until_it_ends()
    {
        using var stage = new BuffStage();
        var immune = stage.Put(new BuffImmuneEntity());
        // Put on in the same step as the immunity, a debuff still gets in. After the step only
        // debuffs are refused, and removing the immunity lifts that at once.
        Assert.NotNull(stage.Put(new BuffDummyEntity { isDebuff = true }));
        stage.Step();
        Assert.Null(stage.Put(new BuffDummyEntity { isDebuff = true }));
        Assert.NotNull(stage.Put(new BuffDummyEntity()));
        stage.Foe.RemoveBuff(immune);
        Assert.NotNull(stage.Put(new BuffDummyEntity { isDebuff = true }));
    }

    [Fact]
    public void Cleansing_frees_a_dazed_hero()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffDizzyEntity { dizzyDuration = 5, isDebuff = true });
        Assert.True(stage.Foe.fsm.IsCurState(HeroState.Dizzy));
        stage.Put(new BuffClearBuffEntity());
        stage.Step();
        Assert.True(stage.Foe.IsIdle());
    }

    [Fact]
    public void Stored_harm_is_released_as_a_skill()
    {
        using var stage = new BuffStage(("Burst", BuffStage.Field));
        var stored = stage.Put(new BuffCumulativeDamageEntity { skillName = "Burst", damageCoff = 2 });
        // The harm is done to Me while the buff sits on Foe, who then becomes the holder of the
        // released skill.
        stage.Me.CurHP -= 180;
        stage.Foe.RemoveBuff(stored);
        // Removing the buff starts the skill, so it is the newest and stands last in the list.
        var burst = SkillManager.skills[^1];
        Assert.Equal(("Burst", 200), (burst.skillResId, burst.curAtkPower));
        Assert.Same(stage.Foe, burst.holder);
    }

    [Fact]
    public void A_raised_maximum_is_given_back()
    {
        using var stage = new BuffStage();
        (stage.Foe.maxHP, stage.Foe.maxHPAdditive) = (800, 200);
        var raised = stage.Put(new BuffIncreaseMaxHPEntity { isRate = true, increaseRate = 0.25f });
        // The quarter is taken from both parts together: (800 + 200) * 1.25 is 1250. The current
        // hit points don't rise with the maximum.
        Assert.Equal((1250, 1000), (stage.Foe.curMaxHP, stage.Foe.hp));
        stage.Foe.RemoveBuff(raised);
        Assert.Equal(1000, stage.Foe.curMaxHP);
    }

    [Fact]
    public void Mana_and_experience_go_to_heroes()
    {
        using var stage = new BuffStage();
        (stage.Foe.curMaxMP, stage.Foe.CurMP, stage.Me.maxXP) = (100, 10, 100);
        stage.Put(new BuffRecoverMPEntity { recoverMP = 30 });
        stage.Put(new BuffAddXPEntity { heroCoefflcient = 1.5f, hurtAngerValue = 5 });
        // Mana goes to the host, 10 + 30. The experience goes to Me though the buff is put on Foe:
        // 5 * 1.5 is 7.5, cut to 7.
        Assert.Equal((40, 7), (stage.Foe.CurMP, stage.Me.CurXP));
    }
}
