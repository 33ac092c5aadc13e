using ZyQ;

namespace Game.Tests.Skills;

public class AreaSkillTests
{
    private const string Grass = "components: [ { SkillGrass: { duration: 60, atkPower: 0, castTargetType: CAST } }, { CircleCollider: { radius: 60 } } ]";

    [Theory]
    [InlineData("Enemy", Camp.Gold)]
    [InlineData("Enemy", Camp.Red)]
    [InlineData("Ally", Camp.Red)]
    [InlineData("Ally", Camp.Blue)]
    public void A_patch_of_grass_hides_one_side_and_nobody_else(string target, Camp owner)
    {
        using var stage = new SkillStage(("Thicket", Grass.Replace("CAST", target, StringComparison.Ordinal)));
        var me = stage.Hero(owner, 100, 100);
        var red = stage.Hero(Camp.Red, 300, 300);
        var friend = stage.Hero(Camp.Red, 320, 300);
        var blue = stage.Hero(Camp.Blue, 600, 300);
        var patch = stage.Spawn("Thicket", me, 300, 300);
        stage.Step(2);
        Assert.Equal((false, false, true), (red.CanBeSearched, friend.CanBeSearched, blue.CanBeSearched));
        blue.Pos = new FixVector2(300, 320);
        stage.Step(2);
        Assert.Equal((true, true, true), (red.CanBeSearched, friend.CanBeSearched, blue.CanBeSearched));
        blue.Pos = new FixVector2(600, 300);
        stage.Step(2);
        Assert.Equal((false, false, true), (red.CanBeSearched, friend.CanBeSearched, blue.CanBeSearched));
        patch.Break();
        Assert.False(BattleEventSystem.HasEventListen(ZyQEvent.EVENT_DEAD));
    }

    /// <summary>Its object is somebody else's halo next, and must not hide with this hero.</summary>
    [Fact]
    public void A_hero_forgets_a_halo_that_has_ended()
    {
        using var stage = new SkillStage(("Hymn", "components: [ { SkillHaloBuff: { duration: 1, followType: Caster } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        stage.Spawn("Hymn", me);
        Assert.Single(me.haloList);
        stage.Step(20);
        Assert.Empty(me.haloList);
    }

    [Theory]
    [InlineData(5, 15, 5)]
    [InlineData(10, 10, 0)]
    [InlineData(25, 0, 0)]
    public void The_safe_zone_shrinks_to_nothing(int seconds, float width, float height)
    {
        using var stage = new SkillStage(("Circle", "components: [ { SkillPosionCircle: { duration: 60, initSafeRange: [20, 10], posionSpeed: 1 } } ]"));
        var circle = (SkillPosionCircle)stage.Spawn("Circle", stage.Hero(Camp.Blue, 300, 300));
        stage.Step(seconds * 15);
        Assert.Equal(width, circle.curSafeRange.X, 0.1f);
        Assert.Equal(height, circle.curSafeRange.Y, 0.1f);
    }

    [Fact]
    public void A_hero_takes_the_altar_in_80_steps_and_it_opens_again()
    {
        using var stage = new SkillStage(
            ("Altar", """
                components:
                  - SkillAltar:
                      duration: 900
                      atkPower: 0
                      rangeRadius: 60
                      attackDefenseTowerPoints: 100
                      perSecondIncreaseAttackDefenseTowerPoints: 10
                      attackDefenseTowerDuration: 2
                      coldDownDuration: 3
                      attackRedDefenseTowerSkill: Strike
                  - CircleCollider: { radius: 60 }
                """),
            ("Strike", "components: [ { SkillAOE: { duration: 1 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        ActorManager.mapActor = new SceneObject("map").Add<MapActor>();
        ActorManager.mapActor.Init();
        ActorManager.mapActor.OnSpawn(FixVector2.zero);
        var altar = (SkillAltar)SkillManager.SpawnSkill("Altar", Camp.Yellow, me.LogicPos, FixVector2.zero, ActorManager.mapActor);
        stage.Step();
        Assert.True(altar.IsOpen(Camp.Red));
        stage.Step(79);
        Assert.Equal((SkillAltar.AltarStat.Contention, 90), (altar.stat, altar.CurAllySummonPoints));
        Assert.Equal(0.9f, BettleField.GetFloatValue((int)StatField.AltarRedSummonPoints), 1e-5f);
        stage.Step();
        Assert.Equal((SkillAltar.AltarStat.Hold, 0), (altar.stat, altar.CurAllySummonPoints));
        Assert.Equal(("Strike", Camp.Blue), (SkillManager.skills[^1].skillResId, SkillManager.skills[^1].camp));
        me.Pos = new FixVector2(600, 600);
        stage.Step(40);
        Assert.Equal(SkillAltar.AltarStat.ColdDown, altar.stat);
        stage.Step(50);
        Assert.Equal(SkillAltar.AltarStat.Contention, altar.stat);
    }
}
