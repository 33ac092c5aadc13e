/*
 * Follows a skill from its spawn through delay, duration and successor to its end and its next
 * use. SkillManager lists a skill in skills while it lives and steps it there; an ended object
 * goes back to the pool and may serve the next spawn of that name. Some tests therefore change an
 * object, let it end and spawn it again to find the template's values. A second has 15 steps, and
 * durationTickTime holds the raw value 274 after one. The skill list, the shields, the log, the
 * faults and the event listeners are static, so several tests check that nothing stays behind in
 * them.
 */
using ZyQ;

namespace Game.Tests.Skills;

public class SkillLifeTests
{
    private const string Area = "components: [ { SkillAOE: { duration: 1, attackDuration: 0 } }, { CircleCollider: { radius: 50 } } ]";

    [Fact]
    public void A_skill_of_one_second_works_15_steps_and_then_hands_over()
    {
        using var stage = new SkillStage(
            ("First", "components: [ { SkillAOE: { duration: 1, skillEndUseSkill: Last } } ]"),
            ("Last", Area));
        var me = stage.Hero(Camp.Blue, 300, 300);
        string told = "";
        var first = SkillManager.SpawnSkill("First", me.camp, new FixVector2(200, 200), FixVector2.zero, me,
            skillFinishedCallback: () => told = $"{SkillManager.skills.Count} skills");
        // The skill is still listed after its 15th step and ends in the 16th.
        stage.Step(15);
        Assert.True(first.isAddSkillList);
        stage.Step();
        Assert.False(first.isAddSkillList);
        Assert.False(first.Active);
        // The callback runs when the successor is already listed and the ended skill not yet taken
        // out, hence two.
        Assert.Equal("2 skills", told);
        var last = Assert.Single(SkillManager.skills);
        // Last starts where First was, not at the hero's 300, 300. A raw 274 is one step, so it
        // was already stepped in the pass that ended First.
        Assert.Equal(("Last", new FixVector2(200, 200), 274L), (last.skillResId, last.LogicPos, last.durationTickTime.RawValue));
    }

    [Fact]
    public void A_delayed_skill_follows_its_holder_and_hits_in_the_step_that_ends_the_delay()
    {
        using var stage = new SkillStage(("Slow", "components: [ { SkillAOE: { delayTime: 0.2, followHolderInDelayDuraion: true, atkPower: 100 } }, { CircleCollider: { radius: 50 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var foe = stage.Hero(Camp.Red, 500, 300);
        var slow = stage.Spawn("Slow", me);
        stage.Step(2);
        Assert.False(slow.SkillEffective);
        // The delay of 0.2 takes three steps, of which two are done. From 480 the skill reaches
        // the foe at 500 with its radius of 50; had it stayed at 300, it would be 200 away and
        // miss.
        me.Pos = new FixVector2(480, 300);
        Assert.Equal(1000, foe.hp);
        stage.Step();
        Assert.True(slow.SkillEffective);
        Assert.Equal(900, foe.hp);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void A_skill_ends_with_its_holder_unless_it_may_outlive_it(bool dies, int left)
    {
        // A bool prints as "True" or "False", so it's lowered to the form that the content uses.
        // The duration of 9 seconds is far from over after two steps, so only the holder's death
        // can end the skill.
        using var stage = new SkillStage(("Bound", $"components: [ {{ SkillAOE: {{ duration: 9, destroyByHolderDeath: {dies.ToString().ToLowerInvariant()} }} }} ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        stage.Spawn("Bound", me);
        stage.Step();
        me.CurHP = 0;
        stage.Step();
        Assert.Equal(left, SkillManager.skills.Count);
    }

    [Fact]
    public void A_second_life_has_the_values_of_the_template_again()
    {
        using var stage = new SkillStage(("Shot", "components: [ { SkillBullet: { duration: 0.1, flyDuration: 1, speed: 10, atkPower: 7, rangeRadius: 4 } }, { CircleCollider: { radius: 4 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        // Sets a delay and a buff through the spawn; the lines below change fields directly and
        // through a charge. These are different ways for a value to leak into the next life.
        var shot = (SkillBullet)SkillManager.SpawnSkill("Shot", me.camp, me.LogicPos, FixVector2.zero, me, delayTime: 0.1f, buffAtkPower: 500);
        int life = shot.lifeNumber;
        shot.SkillAttackType = AttackType.Common;
        shot.isTrap = true;
        shot.speed = 99;
        // A full charge takes the maximum of the range, 8. The template's radius is 4, so the
        // object is scaled by 8 / 4 = 2.
        shot.ApplyChargeParams(Fix64.One, [new SkillBase.ChargeParam { type = SkillBase.ChargeParamType.Range, min = 4, max = 8 }]);
        Assert.Equal((8f, 2f), (shot.rangeRadius, shot.LogicObject.Scale));
        stage.Step(9);
        Assert.Empty(SkillManager.skills);

        Assert.Same(shot, stage.Spawn("Shot", me));
        // The reference still points to the same object, so only the life number tells a caller
        // that its skill is gone.
        Assert.False(shot.IsSameLife(life));
        // The second spawn passes neither delay nor buff: the attack is back at 7 without the 500,
        // and the scale at 1.
        Assert.Equal((7, 0f, 10f, 4f, 1f), (shot.curAtkPower, shot.delayTime, shot.speed, shot.rangeRadius, shot.LogicObject.Scale));
        Assert.Equal((AttackType.Skill, false), (shot.SkillAttackType, shot.isTrap));
    }

    [Fact]
    public void So_has_what_it_launches_shots_with()
    {
        using var stage = new SkillStage(("Volley", "components: [ { SkillAOE: { duration: 0.1 } }, { SkillEmmiter: { launchCount: 3, bulletRotateAngle: 5 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var volley = stage.Spawn("Volley", me);
        (volley.emmiter.launchCount, volley.emmiter.bulletRotateAngle) = (9, 1);
        // A duration of 0.1 is over well before nine steps, so the object is free again for the
        // next spawn.
        stage.Step(9);
        Assert.Same(volley, stage.Spawn("Volley", me));
        Assert.Equal((3, 5f), (volley.emmiter.launchCount, volley.emmiter.bulletRotateAngle));
    }

    [Fact]
    public void Nested_skills_live_and_end_with_their_parent_each_time()
    {
        // The wall would last 60 seconds by itself and the fort lasts one, so a wall that is gone
        // after 17 steps was ended by its parent.
        using var stage = new SkillStage(("Fort", """
            components: [ { SkillAOE: { duration: 1 } } ]
            children:
              - name: Wall
                turn: 90
                components: [ { SkillShield: { duration: 60, rangeRadius: 30, castTargetType: Enemy } } ]
            """));
        var me = stage.Hero(Camp.Blue, 300, 300);
        // The second round finds the same values only if the first left no turn, shift or listed
        // shield behind.
        for (int round = 0; round < 2; round++)
        {
            // Green differs from the hero's blue, which shows that the wall takes the camp given
            // to the spawn and not the holder's.
            var fort = SkillManager.SpawnSkill("Fort", Camp.Green, me.LogicPos, FixVector2.zero, me);
            var wall = Assert.Single(SkillShield.g_skillShields);
            Assert.Equal((Camp.Green, Camp.Green), (fort.camp, wall.camp));
            // A turn of 90 leads the x axis onto the y axis.
            Assert.True((wall.LogicRotation * new Vec3(1, 0)).XY.Near(Vec2.Up));
            // The wall moves along with the fort, from 300 to 310.
            fort.LogicPos += new FixVector2(10, 0);
            Assert.Equal(310f, (float)wall.LogicPos.x);
            stage.Step(17);
            Assert.Empty(SkillShield.g_skillShields);
            Assert.Empty(SkillManager.skills);
        }
    }

    [Fact]
    public void What_is_not_pooled_or_fails_at_the_start_gives_nothing_and_leaves_nothing()
    {
        using var stage = new SkillStage(("Beam", "components: [ { SkillLaser: { duration: 5 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        // Empties the log of what was written while the hero was set up, so that the errors
        // counted below come from the spawns.
        Log.Take();
        Assert.Null(stage.Spawn("../Beam", me));
        Assert.Contains("发动角色 [Hero_Torvin] 技能 [../Beam] 错误！", Assert.Single(Log.Take(LogLevel.Error)));
        // Without a holder the start fails. The fault is caught, logged and counted, and the
        // caller gets null.
        Assert.Null(SkillManager.SpawnSkill("Beam", Camp.Red, me.LogicPos, FixVector2.zero, null));
        Assert.Single(Log.Take(LogLevel.Error));
        Assert.Equal(1, StepFaults.Count);
        // The count is shared, so the fault provoked here is taken away again. The step then shows
        // that the half-started skill isn't listed.
        StepFaults.Clear();
        stage.Step();
        Assert.Empty(SkillManager.skills);
    }

    /// <summary>The pool has one free instance, so the skill that ends comes back as its own successor.</summary>
    [Fact]
    public void An_object_that_ends_and_returns_in_one_pass_takes_one_step_in_it()
    {
        using var stage = new SkillStage(("Again", "components: [ { SkillAOE: { duration: 0.1 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        SkillBase next = null;
        var first = SkillManager.SpawnSkill("Again", me.camp, me.LogicPos, FixVector2.zero, me);
        var killer = stage.Spawn("Again", me);
        stage.Step();
        // Frees the object and takes it again at once. If its old place in the list still counted,
        // the next step would step it twice and leave 548 instead of 274.
        SkillManager.DestorySkill(first);
        next = stage.Spawn("Again", me);
        Assert.Same(first, next);
        stage.Step();
        Assert.Equal(274, next.durationTickTime.RawValue);
        // The killer has had two steps and lives on; the object that came back stands behind it,
        // as a new skill would.
        Assert.Equal([killer, next], SkillManager.skills);
    }

    [Fact]
    public void The_casts_and_buffs_of_the_holder_break_a_skill()
    {
        using var stage = new SkillStage(
            ("Song", "components: [ { SkillAOE: { duration: 9, breakSkill: [Shout] } } ]"),
            ("Shout", Area));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var other = stage.Hero(Camp.Blue, 500, 300);
        var song = stage.Spawn("Song", me);
        // The event is the same, but the caster isn't the holder of Song, so Song goes on.
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_HERO_USE_SKILL, stage.Spawn("Shout", other));
        Assert.True(song.isAddSkillList);
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_HERO_USE_SKILL, stage.Spawn("Shout", me));
        // Song ends while the event is sent, without a step, and takes its listener with it.
        Assert.False(song.isAddSkillList);
        Assert.False(BattleEventSystem.HasEventListen(ZyQEvent.EVENT_HERO_USE_SKILL));
    }

    /// <summary>
    /// The highest step of the charge that was reached decides: 0.7 passes 0.6 but not 1, and 1
    /// itself counts as reached. Below the lowest, 0.3, nothing follows.
    /// </summary>
    [Theory]
    [InlineData(0.2f, null)]
    [InlineData(0.7f, "Half")]
    [InlineData(1f, "Full")]
    public void The_charge_decides_which_skill_follows(float rate, string follows)
    {
        using var stage = new SkillStage(("Bow", """
            components:
              - SkillAOE: { chargeRateSkillList: { chargeRateSkills: [ { chargeRate: 0.3, skillRes: Low }, { chargeRate: 0.6, skillRes: Half }, { chargeRate: 1, skillRes: Full } ] } }
            """));
        var bow = SkillManager.GetSkillPrefab("Bow");
        Assert.Equal(follows, bow.GetChargeSkill((Fix64)rate));
    }
}
