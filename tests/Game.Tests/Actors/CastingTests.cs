using Game.Tests.Skills;
using ZyQ;

namespace Game.Tests.Actors;

/// <summary>What gates a hero's next cast, and what a second press does.</summary>
public sealed class CastingTests : IDisposable
{
    private const string Area = "{ CircleCollider: { radius: 60 } }";
    private static readonly FixVector2 right = new(1, 0);

    private readonly SkillStage stage = new(
        ("Volley", "components: [ { SkillAOE: { costMP: 0, CD: 0.5, duration: 0.1, maxAccumlateCount: 2, baseAccumlateCount: 2, accumCD: 10 } } ]"),
        ("Feint", $"components: [ {{ SkillAOE: {{ costMP: 0, CD: 5, duration: 0.3, atkPower: 10, triggerSkillResId: Thrust, triggerSkillCD: 2 }} }}, {Area} ]"),
        ("Thrust", $"components: [ {{ SkillAOE: {{ costMP: 0, CD: 1, duration: 0.3, atkPower: 30 }} }}, {Area} ]"),
        ("Chant", "components: [ { SkillAOE: { costMP: 0, CD: 5, duration: 1, delayTime: 1, canCacheSkill: true } } ]"),
        ("Gather", "components: [ { SkillAOE: { costMP: 0, CD: 5, duration: 2, isChargeLinked: true, linkedSkill: Loose, chargeParamList: { chargeParams: [ { type: Damage, min: 0, max: 100 } ] } } } ]"),
        ("Loose", $"components: [ {{ SkillAOE: {{ costMP: 0, CD: 3, duration: 0.3 }} }}, {Area} ]"));

    private readonly Player me, foe;

    public CastingTests()
    {
        me = stage.Hero(Camp.Blue, 300, 300);
        foe = stage.Hero(Camp.Red, 320, 300);
        stage.Step();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Charges_come_back_one_by_one()
    {
        me.skills = ["Chant"];
        (me.CurXP, me.skillCards[0]) = (50, "Thrust");
        me.ReplaceSkill("Chant", "Volley");
        Assert.Equal((0, false), (me.CurXP, me.HasSkillCard()));
        me.Respawn(new Vec2(300, 300));

        var seen = new List<string>();
        for (int step = 0; step <= 310; step++)
        {
            if (step is 0 or 10 or 20)
                seen.Add($"{step}: {Cast("Volley")}");
            int before = me.GetSkillAccumCount("Volley");
            stage.Step();
            if (me.GetSkillAccumCount("Volley") > before)
                seen.Add($"{step + 1}: {before + 1}");
        }
        Assert.Equal(["0: True", "10: True", "20: False", "150: 1", "300: 2"], seen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_hit_brings_the_follow_up_for_a_while(bool isUsed)
    {
        Assert.True(Cast("Feint"));
        stage.Step(10);
        Assert.True(me.IsTriggerSkill("Thrust", out _));
        if (isUsed)
            Assert.True(Cast("Thrust"));
        stage.Step(25);
        Assert.False(me.IsTriggerSkill("Thrust", out _));
        Assert.Equal(isUsed ? 960 : 990, foe.hp);
        // The first skill's time begins when the second has come or gone.
        Assert.Equal(isUsed ? 3.3f : 4.7f, me.GetSkillCD("Feint").curCD, 0.3f);
    }

    [Fact]
    public void A_skill_pressed_during_another_comes_behind_it()
    {
        Assert.True(Cast("Chant"));
        Assert.True(me.EnableCacheSkill);
        me.CacheSkill("Loose", default, Vec2.Right);
        me.CacheSkill("Thrust", default, Vec2.Right);
        stage.Step(14);
        Assert.False(me.IsSkillInCD("Thrust"));
        stage.Step(3);
        Assert.Equal((true, false), (me.IsSkillInCD("Thrust"), me.IsSkillInCD("Loose")));
        Assert.False(me.EnableCacheSkill);
    }

    /// <summary>Pressed again, left to itself, or disturbed.</summary>
    [Theory]
    [InlineData("again", 950)]
    [InlineData("wait", 900)]
    [InlineData("dizzy", 1000)]
    public void A_gathered_blow_hits_as_hard_as_it_was_gathered_long(string way, int left)
    {
        Assert.True(Cast("Gather"));
        stage.Step(15);
        Assert.True(me.fsm.IsCurState("ChargeLinkedSkill"));
        if (way == "again")
            Assert.True(Cast("Gather"));
        else if (way == "dizzy")
            Assert.True(me.fsm.ChangeState("Dizzy", [0.5f]));
        stage.Step(20);
        Assert.InRange(foe.hp, left - 4, left + 4);
        Assert.True(me.IsIdle());
        Assert.Empty(SkillManager.skills);
        Assert.True(me.IsSkillInCD("Gather"));
    }

    private bool Cast(string skill) => me.UseSkill(skill, FixVector2.zero, right, null);
}
