using ZyQ;

namespace Game.Tests.Skills;

/// <summary>Skills that a hero saves up, that stand in for others, or that he charges standing.</summary>
public sealed class FollowUpTests
{
    [Fact]
    public void Saved_uses_come_back_one_after_the_other()
    {
        using var stage = new SkillStage(("Twin", "components: [ { SkillAOE: { CD: 0.1, costMP: 0, duration: 0.1, maxAccumlateCount: 2, baseAccumlateCount: 1, accumCD: 2 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        me.skills = ["Twin"];
        me.BuildSkillAccumulates();
        me.OnSpawn(me.LogicPos);
        var counts = new List<int>();
        stage.Step();
        counts.Add(me.GetSkillAccumCount("Twin"));
        stage.Step(31);
        counts.Add(me.GetSkillAccumCount("Twin"));
        Assert.True(me.UseSkill("Twin", FixVector2.zero, FixVector2.zero, null));
        stage.Step(4);
        Assert.True(me.UseSkill("Twin", FixVector2.zero, FixVector2.zero, null));
        stage.Step(4);
        Assert.False(me.UseSkill("Twin", FixVector2.zero, FixVector2.zero, null));
        counts.Add(me.GetSkillAccumCount("Twin"));
        stage.Step(23);
        counts.Add(me.GetSkillAccumCount("Twin"));
        stage.Step(31);
        counts.Add(me.GetSkillAccumCount("Twin"));
        Assert.Equal([1, 2, 0, 1, 2], counts);
    }

    [Fact]
    public void A_hit_lends_the_button_to_another_skill_until_it_is_used_or_its_time_is_up()
    {
        using var stage = new SkillStage(
            ("Jab", "components: [ { SkillAOE: { CD: 1, costMP: 0, duration: 0.2, triggerSkillResId: Cross, triggerSkillCD: 1 } }, { CircleCollider: { radius: 50 } } ]"),
            ("Cross", "components: [ { SkillAOE: { CD: 0, costMP: 0, duration: 0.2, conditionTriggerType: None } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        stage.Hero(Camp.Red, 320, 300);
        stage.Step(2);
        for (int round = 0; round < 2; round++)
        {
            Assert.True(me.UseSkill("Jab", FixVector2.zero, FixVector2.zero, null));
            stage.Step(3);
            Assert.True(me.IsTriggerSkill("Cross", out _));
            if (round == 0)
                Assert.True(me.UseSkill("Cross", FixVector2.zero, FixVector2.zero, null));
            else
                stage.Step(15);
            Assert.False(me.IsTriggerSkill("Cross", out _));
            Assert.InRange(me.GetSkillCD("Jab").curCD, 0.8f, 1);
            stage.Step(20);
        }
    }

    private const string Cold = ", { BuffDummy: { _config: { name: Cold, targetType: Self, cancelType: BCT_Duration, duration: 1 } } }";

    /// <summary>The pooled object may be somebody else's by then.</summary>
    [Theory]
    [InlineData("delayTime: 1", false)]
    [InlineData("duration: 1, isChargeLinked: true, linkedSkill: Shot", false)]
    [InlineData("duration: 1, isChargeLinked: true, linkedSkill: Shot, anywayCastLinkedSkill: true", true)]
    public void A_broken_cast_lets_its_hero_go(string fields, bool isFired)
    {
        using var stage = new SkillStage(
            ("Spell", $"components: [ {{ SkillAOE: {{ costMP: 0, CD: 0, breakSkillBuff: [Cold], {fields} }} }} ]"),
            ("Shot", "components: [ { SkillAOE: { costMP: 0, CD: 0, duration: 9 } } ]"),
            ("Chill", $"components: [ {{ SkillAOE: {{ duration: 0.1 }} }}{Cold} ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var other = stage.Hero(Camp.Blue, 600, 300);
        stage.Step(2);
        Assert.True(me.UseSkill("Spell", FixVector2.zero, FixVector2.zero, null));
        stage.Step(3);
        stage.Spawn("Chill", me);
        Assert.True(other.UseSkill("Spell", FixVector2.zero, FixVector2.zero, null));
        stage.Step(4);
        Assert.True(me.IsIdle());
        Assert.Equal(isFired, SkillManager.skills.Exists(skill => skill.skillResId == "Shot"));
        Assert.Equal("Spell", Assert.Single(SkillManager.skills, skill => skill.holder == other).skillResId);
    }

    [Fact]
    public void Who_is_stunned_while_he_charges_fires_where_he_aimed()
    {
        using var stage = new SkillStage(
            ("Draw", "components: [ { SkillAOE: { costMP: 0, CD: 0, duration: 1, isChargeLinked: true, linkedSkill: Shot, anywayCastLinkedSkill: true } } ]"),
            ("Shot", "components: [ { SkillAOE: { costMP: 0, CD: 0, duration: 9 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        stage.Step(2);
        Assert.True(me.UseSkill("Draw", new FixVector2(500, 300), new FixVector2(0, -1), null));
        stage.Step(3);
        me.fsm.ChangeState(HeroState.Dizzy, [1f]);
        var shot = SkillManager.skills.Single(static skill => skill.skillResId == "Shot");
        Assert.Equal((new Vec2(500, 300), new Vec2(0, -1)), (shot.LogicPos.ToVector2, shot.initDir));
    }

    private const string Blow = "BuffDamage: { _config: { cancelType: BCT_Duration, damage: 5000";
    private const string Roots = "BuffNoMove: { _config: { name: Roots, cancelType: BCT_Duration, duration: 30";

    /// <summary>Whatever kills, nothing that comes with it joins the dead.</summary>
    [Theory]
    [InlineData($"- {Blow} }} }}\n- {Roots} }} }}")]
    [InlineData("- BuffDummy: { _config: { cancelType: BCT_Duration, duration: 9, spawnBuffs: [ !ref Blow, !ref Roots ] } }")]
    [InlineData($"- {Blow}, targetType: CommonAttackTarget }} }}\n- {Roots}, targetType: CommonAttackTarget }} }}")]
    public void Nobody_takes_a_buff_into_his_next_life(string buffs)
    {
        using var stage = new SkillStage(
            ("End", $"components:\n- SkillAOE: {{ duration: 9 }}\n- CircleCollider: {{ radius: 50 }}\n{buffs}\nchildren:\n- {{ name: Blow, components: [ {{ {Blow} }} }} }} ] }}\n- {{ name: Roots, components: [ {{ {Roots} }} }} }} ] }}"),
            ("Jab", "components: [ { SkillAOE: { duration: 0.1 } }, { CircleCollider: { radius: 50 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var foe = stage.Hero(Camp.Red, 320, 300);
        stage.Step(2);
        stage.Spawn("End", me);
        stage.Spawn("Jab", me).SkillAttackType = AttackType.Common;
        stage.Step(2);
        Assert.True(foe.IsDead);
        Assert.Empty(foe.buffMgr.buffs);
    }

    [Fact]
    public void Each_cast_counts_blows_from_the_start()
    {
        using var stage = new SkillStage(
            ("Third", "components: [ { SkillAOE: { duration: 1 } }, { BuffDummy: { _config: { name: Mark, targetType: CommonAttackTarget, commonAttackTimes: 3, cancelType: BCT_Duration, duration: 9 } } } ]"),
            ("Jab", "components: [ { SkillAOE: { duration: 0.1 } }, { CircleCollider: { radius: 50 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var foe = stage.Hero(Camp.Red, 320, 300);
        stage.Step(2);
        for (int cast = 0; cast < 2; cast++)
        {
            stage.Spawn("Third", me);
            for (int blow = 0; blow < 2; blow++)
            {
                stage.Spawn("Jab", me).SkillAttackType = AttackType.Common;
                stage.Step(3);
            }
            stage.Step(15);
        }
        Assert.Empty(foe.buffMgr.buffs);
    }

    [Theory]
    [InlineData(6, "press", "Half", 150)]
    [InlineData(14, "wait", "Full", 200)]
    [InlineData(6, "stun", null, 0)]
    public void He_stands_and_charges_until_the_second_press_or_the_end(int steps, string then, string follows, int power)
    {
        using var stage = new SkillStage(
            ("Draw", """
                components:
                  - SkillAOE:
                      CD: 1
                      costMP: 0
                      duration: 0.8
                      linkedSkill: Full
                      isChargeLinked: true
                      chargeRateSkillList: { chargeRateSkills: [ { chargeRate: 0, skillRes: Half }, { chargeRate: 1, skillRes: Full } ] }
                      chargeParamList: { chargeParams: [ { type: Damage, min: 100, max: 200 } ] }
                """),
            ("Half", "components: [ { SkillAOE: { CD: 0, costMP: 0, duration: 5 } } ]"),
            ("Full", "components: [ { SkillAOE: { CD: 0, costMP: 0, duration: 5 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        stage.Step(2);
        Assert.True(me.UseSkill("Draw", FixVector2.zero, FixVector2.zero, null));
        stage.Step(steps);
        if (then == "stun")
            me.fsm.ChangeState(HeroState.Dizzy, [1f]);
        else if (then == "press")
            me.UseSkill("Draw", FixVector2.zero, FixVector2.zero, null);
        stage.Step();
        var shot = SkillManager.skills.SingleOrDefault(skill => skill.isAddSkillList);
        Assert.Equal((follows, power), (shot?.skillResId, (shot?.curAtkPower ?? 0) / 10 * 10));
    }
}
