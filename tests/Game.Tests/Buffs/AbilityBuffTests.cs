/*
 * Checks buffs that change speed, attack values, skills and cooldowns. A BuffStage supplies the
 * carrier, Foe, and the skill the buffs belong to, Carrier; a test puts a buff on, runs steps and
 * reads the current values, which are kept apart from the base values. Some effects show as soon
 * as Put returns, others only after a step.
 */
using ZyQ;

namespace Game.Tests.Buffs;

public class AbilityBuffTests
{
    /// <summary>
    /// Fractions are cut off, not rounded: 7 × 1.5 = 10.5 is not what a rate means here, since 7 ×
    /// 0.5 = 3.5 gives 3, while a plain amount is added, 7 + 2.9 = 9.9, and gives 9.
    /// </summary>
    [Theory]
    [InlineData(true, 0.5f, 3)]
    [InlineData(false, 2.9f, 9)]
    public void Speeds_are_whole_numbers(bool isRate, float rate, float speed)
    {
        using var stage = new BuffStage();
        (stage.Foe.speed, stage.Foe.speedAdditive) = (7, 0);
        stage.Put(new BuffSetMoveSpeedEntity { isRate = isRate, speedRate = rate });
        stage.Step(3);
        Assert.Equal(speed, stage.Foe.curSpeed);
    }

    [Fact]
    public void A_growing_speed_stops_at_its_limit()
    {
        using var stage = new BuffStage();
        (stage.Foe.speed, stage.Foe.speedAdditive) = (100, 0);
        stage.Put(new BuffSetMoveSpeedEntity { isLinear = true, linearRate = 0.5f, linearMax = 2 });
        stage.Step(15);
        // Half the base speed is gained per second, so one second leads to about 150. After three
        // seconds it would be 250, but linearMax holds it at twice the base.
        Assert.InRange(stage.Foe.curSpeed, 149, 150);
        stage.Step(30);
        Assert.Equal(200, stage.Foe.curSpeed);
    }

    [Fact]
    public void Attack_values_are_changed_anew_in_every_step()
    {
        using var stage = new BuffStage();
        var foe = stage.Foe;
        (foe.pyAtk, foe.criticalPower, foe.criticalRate, foe.attackRange) = (100, 150, 0.2f, 40);
        stage.Put(new BuffCommonAttackRateEntity { pyAtkRate = 0.5f });
        stage.Put(new BuffSetCriticalRateEntity { criticalRateRate = 2 });
        stage.Put(new BuffAttackRangeEntity { pyAtkRange = 10 });
        stage.Put(new BuffSetAttackInValidEntity());
        stage.Step(3);
        // Three steps have run, yet the attack is 100 × 1.5 = 150. Had each step built on the one
        // before, it would be about 337.
        Assert.Equal((150, 225, 0.4f, (Fix64)50, false), (foe.curPyAtk, foe.curCriticalPower, foe.CurCriticalRate, foe.CurAttackRange, foe.IsAttackValid));
    }

    [Fact]
    public void Another_plain_attack_lasts_as_long_as_the_buff()
    {
        using var stage = new BuffStage();
        string own = stage.Foe.commonAttackSkills[0];
        var replaced = stage.Put(new BuffReplaceCommonAttackEntity { skillName = "Field" });
        Assert.Equal("Field", stage.Foe.commonAttackSkills[0]);
        stage.Foe.RemoveBuff(replaced);
        Assert.Equal(own, stage.Foe.commonAttackSkills[0]);
    }

    [Fact]
    public void The_skill_grows_stronger_with_the_buff()
    {
        using var stage = new BuffStage();
        var buff = stage.Put(new BuffImproveSkillEntity { addAtkPower = 10, addAtkPowerMax = 30 });
        stage.Step(30);
        // The power grows by 10 a second from 100. After 75 steps it would be 150, but
        // addAtkPowerMax allows no more than 30 on top, and removing the buff takes it all back.
        Assert.Equal(120, stage.Carrier.curAtkPower);
        stage.Step(45);
        Assert.Equal(130, stage.Carrier.curAtkPower);
        stage.Foe.RemoveBuff(buff);
        Assert.Equal(100, stage.Carrier.curAtkPower);
    }

    /// <summary>
    /// A cooldown of 10 cut by 4 leaves 6. First is already running when the buff arrives, Second
    /// starts afterwards, so the two numbers show which of them a type reaches.
    /// </summary>
    [Theory]
    [InlineData(ClearCDType.CCT_CUR_SKILL, 6, 10)]
    [InlineData(ClearCDType.CCT_FUTURE_SKILL, 10, 6)]
    [InlineData(ClearCDType.CCT_ALL_SKILL, 6, 6)]
    public void Cooldowns_that_run_or_that_start_are_shortened(ClearCDType type, float running, float started)
    {
        const string Slow = "components: [ { SkillAOE: { CD: 10, duration: 1 } } ]";
        using var stage = new BuffStage(("First", Slow), ("Second", Slow));
        stage.Foe.StartSkillCD("First");
        stage.Put(new BuffDecreaseCDEntity { clearCDType = type, CDTime = 4 });
        Assert.Equal(running, stage.Foe.GetSkillCD("First").curCD);
        // Ticks the buffs alone instead of running a whole step.
        stage.Foe.buffMgr.Tick();
        stage.Foe.StartSkillCD("Second");
        Assert.Equal(started, stage.Foe.GetSkillCD("Second").curCD);
    }

    [Fact]
    public void The_dead_leave_a_skill_behind()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffUseSkillEntity { skillName = "Field", activateType = BuffExecuteType.BET_Dead });
        stage.Foe.CurHP = 0;
        stage.Step(3);
        // The newest skill is the last in the list.
        var left = SkillManager.skills[^1];
        Assert.Same(stage.Foe, left.holder);
    }

    [Fact]
    public void A_cast_obeys_the_rules_of_casting()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffNoUseSkillEntity());
        // The ban needs a step to take hold before the count is taken and the cast is tried.
        stage.Step();
        int live = SkillManager.skills.Count;
        stage.Put(new BuffCastSkillEntity { skillName = "Field" });
        stage.Step(3);
        Assert.Equal(live, SkillManager.skills.Count);
    }
}
