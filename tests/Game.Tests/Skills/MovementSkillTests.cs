using ZyQ;

namespace Game.Tests.Skills;

public class MovementSkillTests
{
    [Fact]
    public void A_dash_hits_what_the_hero_passes()
    {
        using var stage = new SkillStage(("Charge", "components: [ { SkillDash: { atkPower: 100, duration: 1, dashInitSpeed: 600, maxDashDistance: 200 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var passed = stage.Hero(Camp.Red, 400, 310);
        var beyond = stage.Hero(Camp.Red, 560, 300);
        stage.Spawn("Charge", me, 300, 300, 1);
        Assert.True(me.IsDashing());
        stage.Step(14);
        Assert.InRange((float)me.LogicPos.x, 490, 510);
        Assert.Equal((900, 1000), (passed.hp, beyond.hp));
    }

    [Fact]
    public void A_dash_that_ends_by_its_hit_stops_at_the_first_enemy()
    {
        using var stage = new SkillStage(("Charge", "components: [ { SkillDash: { atkPower: 100, duration: 1, dashInitSpeed: 600, maxDashDistance: 200, isAttackDestroy: true } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var first = stage.Hero(Camp.Red, 400, 300);
        var second = stage.Hero(Camp.Red, 430, 300);
        stage.Spawn("Charge", me, 300, 300, 1);
        stage.Step(14);
        Assert.Equal((900, 1000), (first.hp, second.hp));
        Assert.InRange((float)me.LogicPos.x, 380, 402);
        Assert.False(me.IsDashing());
        Assert.Empty(SkillManager.skills);
    }

    [Theory]
    [InlineData(420, 405)]
    [InlineData(800, 500)]
    public void A_chain_pulls_the_hero_to_what_it_reaches(int foeAt, int heroAt)
    {
        using var stage = new SkillStage(("Hook",
            "components: [ { SkillChainDash: { atkPower: 100, duration: 3, flyDuration: 0.5, speed: 400, dashInitSpeed: 800 } }, { CircleCollider: { radius: 6 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var foe = stage.Hero(Camp.Red, foeAt, 300);
        stage.Spawn("Hook", me, 300, 300, 1);
        stage.Step(30);
        Assert.Equal(foeAt < 500 ? 900 : 1000, foe.hp);
        Assert.InRange((float)me.LogicPos.x, heroAt - 25, heroAt + 25);
        Assert.Empty(SkillManager.skills);
    }

    [Fact]
    public void A_chain_pulls_a_walking_hero_straight_to_its_prey()
    {
        using var stage = new SkillStage(("Hook",
            "components: [ { SkillChainDash: { atkPower: 100, duration: 3, flyDuration: 0.5, speed: 400, dashInitSpeed: 400 } }, { CircleCollider: { radius: 6 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        stage.Hero(Camp.Red, 460, 300);
        stage.Spawn("Hook", me, 300, 300, 1);
        me.Walk(new FixVector2(0, 1));
        while (!me.IsDashing())
            stage.Step();
        while (me.IsDashing())
            stage.Step();
        Assert.Equal(300, (float)me.LogicPos.y, 12f);
    }

    [Fact]
    public void A_blink_spawns_its_skills_at_both_ends_each_time()
    {
        using var stage = new SkillStage(
            ("Blink", "components: [ { SkillTeleport: { teleportType: Position, duration: 0.1, firstSkillID: Puff, secondSkillID: Flash } } ]"),
            ("Puff", "components: [ { SkillAOE: { duration: 0.1 } } ]"),
            ("Flash", "components: [ { SkillAOE: { duration: 0.1 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        foreach (int x in new[] { 420, 210 })
        {
            var from = me.LogicPos;
            stage.Spawn("Blink", me, x, 300);
            Assert.Equal(new FixVector2(x, 300), me.LogicPos);
            Assert.Equal([("Puff", from), ("Flash", me.LogicPos)], SkillManager.skills.Skip(1).Select(s => (s.skillResId, s.LogicPos)));
            stage.Step(5);
        }
    }

    [Fact]
    public void A_counter_stance_answers_the_first_hit_that_hurts()
    {
        using var stage = new SkillStage(
            ("Stance", "components: [ { SkillTeleport: { teleportType: Counter, duration: 5 } } ]"),
            ("Poke", "components: [ { SkillAOE: { atkPower: 0, duration: 0.1 } }, { CircleCollider: { radius: 9 } } ]"),
            ("Blow", "components: [ { SkillAOE: { atkPower: 50, duration: 0.1 } }, { CircleCollider: { radius: 9 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var foe = stage.Hero(Camp.Red, 500, 300);
        var stance = stage.Spawn("Stance", me);
        stage.Spawn("Poke", foe, 300, 300);
        stage.Step(3);
        Assert.True(me.IsDisableUseSkill);
        Assert.Equal(300f, (float)me.LogicPos.x);
        stage.Spawn("Blow", foe, 300, 300);
        stage.Step();
        Assert.Equal(foe.LogicPos, me.LogicPos);
        Assert.False(stance.isAddSkillList);
    }

    [Fact]
    public void An_exchange_swaps_once_and_a_scattering_moves_as_many_as_it_may()
    {
        using var stage = new SkillStage(
            ("Swap", "components: [ { SkillTeleport: { teleportType: Exchange, atkPower: 0, duration: 1 } }, { CircleCollider: { radius: 9 } } ]"),
            ("Storm", "components: [ { SkillTeleport: { teleportType: ExchangeMulti, atkPower: 0, duration: 0.1, rangeRadius: 90, maxExchangeCount: 2 } }, { CircleCollider: { radius: 30 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var foes = Enumerable.Range(0, 3).Select(i => stage.Hero(Camp.Red, 600, 300 + i)).ToArray();
        stage.Spawn("Swap", me, 600, 300);
        stage.Step();
        Assert.Equal((600f, 300f), ((float)me.LogicPos.x, (float)foes[0].LogicPos.x));
        foes[0].Pos = new FixVector2(600, 300);
        me.Pos = new FixVector2(300, 300);
        stage.Step(16);
        stage.Spawn("Storm", me, 600, 300);
        stage.Step();
        Assert.Equal(new FixVector2(600, 300), me.LogicPos);
        Assert.Equal(new FixVector2(600, 302), foes[2].LogicPos);
        Assert.All(foes[..2], f => Assert.NotEqual(300f, (float)f.LogicPos.y));
    }

    [Theory]
    [InlineData("SkillBounding: { duration: 3, rangeRadius: 60 }", 60)]
    [InlineData("SkillEllipseBounding: { duration: 3, rangeRadius: 60, ellipseWidth: 40, ellipseHeight: 20 }", 40)]
    public void Nobody_leaves_a_fence(string fence, float border)
    {
        using var stage = new SkillStage(("Fence", $"components: [ {{ {fence} }}, {{ CircleCollider: {{ radius: 50 }} }} ]"));
        var me = stage.Hero(Camp.Blue, 200, 200);
        var caught = stage.Hero(Camp.Red, 310, 300);
        var inside = ((SkillBounding)stage.Spawn("Fence", me, 300, 300)).fenceActors;
        stage.Step();
        caught.Pos = new FixVector2(400, 300);
        stage.Step();
        Assert.Equal(300 + border, (float)caught.LogicPos.x, 0.1f);
        Assert.Equal([caught], inside);
        caught.CurHP = 0;
        Assert.Empty(inside);
    }

    [Theory]
    [InlineData(7, 150)]
    [InlineData(40, 200)]
    public void A_charged_skill_is_as_strong_as_it_was_held_long(int steps, int power)
    {
        using var stage = new SkillStage(
            ("Draw", "components: [ { SkillPressCharge: { duration: 9, upChargeSkillResId: Longshot } } ]"),
            ("Longshot", "components: [ { SkillBullet: { duration: 1, pressChargeSkillResId: Draw, pressChargeDuration: 1, pressChargeParamList: { chargeParams: [ { type: Damage, min: 100, max: 200 } ] } } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var other = stage.Hero(Camp.Blue, 400, 300);
        var draw = stage.Spawn("Draw", me);
        stage.Step(steps);
        var shot = stage.Spawn("Longshot", me, 300, 300, 1);
        Assert.Equal(100, shot.curAtkPower);
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_HERO_USE_SKILL, stage.Spawn("Longshot", other, 300, 300, 1));
        Assert.True(draw.isAddSkillList);
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_HERO_USE_SKILL, shot);
        Assert.False(draw.isAddSkillList);
        Assert.InRange(shot.curAtkPower, power - 5, power);
    }
}
