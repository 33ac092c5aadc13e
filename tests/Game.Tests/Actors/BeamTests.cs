using Game.Tests.Modes;
using Game.Tests.Skills;
using ZyQ;

namespace Game.Tests.Actors;

/// <summary>Who holds a beam turns it with the stick and can't walk.</summary>
public sealed class BeamTests
{
    private static readonly FixVector2 up = new(0, 1), right = new(1, 0);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_beam_cast_on_the_run_obeys_the_stick_and_so_do_the_feet_behind_it(bool isHeld)
    {
        using var match = new TestMatch(GameModeType.MOBA, bots: false, hero: "Hero_Cindra").Load();
        var me = match.Root.mainPlayer;
        me.ChangeXP(me.maxXP);
        GameLogicProcess.AutoMoveStart(new Vec2(0, 1));
        Assert.True(match.PlayUntil(me.IsWalking, 1));
        Assert.True(me.UseSkill("Cindra_Sunray", FixVector2.zero, right, null));
        match.Play(0.2);
        var place = me.LogicPos;
        Assert.True(match.PlayUntil(() => me.skillLaser is not null, 1));
        if (!isHeld)
            GameLogicProcess.AutoMoveStop();
        match.Play(2);
        Assert.Equal(isHeld ? 1f : 0f, (float)me.skillLaser.curDir.y, 0.3f);

        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        match.Play(0.3);
        if (!isHeld)
            GameLogicProcess.AutoMoveStop();
        match.Play(2);
        Assert.Null(me.skillLaser);
        Assert.Equal(place.y, me.LogicPos.y);
        Assert.Equal(isHeld, me.LogicPos.x > place.x);
    }

    [Fact]
    public void Whoever_turned_his_beam_at_rest_lets_his_arms_sink_behind_it()
    {
        using var match = new TestMatch(GameModeType.MOBA, bots: false, hero: "Hero_Cindra").Load();
        // As everybody but the main player is drawn.
        match.Root.playWalkAnimOnSmoothRenderPos = false;
        var me = match.Root.mainPlayer;
        me.ChangeXP(me.maxXP);
        Assert.True(me.UseSkill("Cindra_Sunray", FixVector2.zero, right, null));
        Assert.True(match.PlayUntil(() => me.skillLaser is not null, 1));
        Assert.True(me.fsm.ChangeState("Dizzy", [0.1f]));
        match.Play(0.3);
        me.Walk(up);
        match.Play(0.6);
        Assert.StartsWith("attack", me.BoneAnim.Current.Name);
        Assert.True(match.PlayUntil(() => me.skillLaser is null, 5));
        match.Play(0.1);
        Assert.StartsWith("Hero_Cindra_I", me.BoneAnim.Current.Name);
    }

    /// <summary>Without a wind-up and a clip the cast is over before the beam begins to shine.</summary>
    [Fact]
    public void Nobody_is_kept_from_dying_by_his_beam()
    {
        using var stage = new SkillStage(("Ray", "components: [ { SkillLaser: { costMP: 0, duration: 3, followType: Caster } }, { CircleCollider: { radius: 5 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        stage.Step();
        me.Walk(up);
        Assert.True(me.UseSkill("Ray", FixVector2.zero, right, null));
        stage.Step();
        me.DecreaseHP(stage.Hero(Camp.Red, 600, 300), 5000, AttackType.Skill);
        Assert.True(me.fsm.IsCurState("Death"));
    }
}
