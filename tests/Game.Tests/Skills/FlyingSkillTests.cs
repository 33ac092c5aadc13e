using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.Skills;

public class FlyingSkillTests
{
    private static string Shot(string fields, float radius = 5) =>
        $"components: [ {{ SkillBullet: {{ atkPower: 100, duration: 3, flyDuration: 1, speed: 150, {fields} }} }}, {{ CircleCollider: {{ radius: {radius} }} }} ]";

    [Fact]
    public void A_shot_flies_its_time_from_its_offset_and_then_stands()
    {
        using var stage = new SkillStage(("Arrow", Shot("offset: [10, 6]")));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var arrow = stage.Spawn("Arrow", me, 300, 300, 0, 1);
        Assert.Equal(316f, (float)arrow.LogicPos.y, 0.01f);
        stage.Step(15);
        Assert.Equal(466.5f, (float)arrow.LogicPos.y, 0.6f);
        var rests = arrow.LogicPos;
        stage.Step(5);
        Assert.Equal(rests, arrow.LogicPos);
    }

    [Fact]
    public void Homing_begins_when_its_time_has_come_and_hits_nobody_else()
    {
        using var stage = new SkillStage(("Hawk", Shot("traceStartTime: 0.2, isOnlyAttackFollowTarget: true, flyDuration: 3, isAttackDestroy: true").Replace("flyDuration: 1, ", "", StringComparison.Ordinal)));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var between = stage.Hero(Camp.Red, 330, 350);
        var prey = stage.Hero(Camp.Red, 330, 450);
        var hawk = (SkillBullet)stage.Spawn("Hawk", me, 300, 300, 1, 0);
        hawk.FollowTarget = prey;
        stage.Step(2);
        Assert.Equal(Vec2.Right, hawk.initDir);
        stage.Step();
        Assert.True(hawk.initDir.Y > 0.9f);
        stage.Step(25);
        Assert.Equal((1000, 900), (between.hp, prey.hp));
    }

    /// <summary>The squares of the radii are added, not the radii.</summary>
    [Theory]
    [InlineData(Camp.Red, 22, true)]
    [InlineData(Camp.Red, 23, false)]
    [InlineData(Camp.Blue, 0, false)]
    public void Shields_swallow_the_shots_of_others_near_them(Camp side, int distance, bool stopped)
    {
        using var stage = new SkillStage(
            ("Shield", "components: [ { SkillShield: { duration: 9, rangeRadius: 20 } } ]"),
            ("Arrow", Shot("rangeRadius: 10").Replace("speed: 150", "speed: 0", StringComparison.Ordinal)));
        stage.Spawn("Shield", stage.Hero(Camp.Blue, 300, 300));
        var arrow = stage.Spawn("Arrow", stage.Hero(side, 600, 600), 300 + distance, 300, 1);
        stage.Step();
        Assert.Equal(!stopped, arrow.isAddSkillList);
    }

    [Fact]
    public void A_bounce_hits_each_hero_as_often_as_it_may_and_then_ends()
    {
        using var stage = new SkillStage(("Ember", """
            components:
              - SkillBounce: { atkPower: 100, duration: 2, flyDuration: 2, speed: 300, bounceRange: 200, maxAmountBounceCount: 3, maxTargetBounceCount: 1, bounceSpeed: 400, bounceDuration: 2 }
              - CircleCollider: { radius: 6 }
            """));
        var me = stage.Hero(Camp.Blue, 100, 300);
        var foes = Enumerable.Range(0, 6).Select(i => stage.Hero(Camp.Red, 200 + i * 60, 300)).ToArray();
        var ember = (SkillBounce)stage.Spawn("Ember", me, 100, 300, 1);
        stage.Step(60);
        Assert.Equal([900, 900, 900, 900, 1000, 1000], foes.Select(f => f.hp));
        Assert.False(ember.isAddSkillList);
        Assert.Equal((300f, 2f), (ember.speed, ember.duration));
    }

    [Theory]
    [InlineData(0, 1, 90)]
    [InlineData(0, -1, -90)]
    [InlineData(-1, 0, 180)]
    public void A_laser_turns_towards_the_stick_and_stops_there(int x, int y, float angle)
    {
        using var stage = new SkillStage(("Ray", "components: [ { SkillLaser: { duration: 9, laserRotateSpeed: 180, followType: Caster } }, { BoxCollider: { size: [200, 10], offset: [100, 0] } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var ray = (SkillLaser)stage.Spawn("Ray", me, 300, 300, 1);
        Assert.Same(ray, me.skillLaser);
        ray.StartRotation(new FixVector2(x, y));
        stage.Step(20);
        float turned = CommonHelper.CalcAngle((ray.LogicRotation * new Vec3(1, 0)).XY);
        float over = angle > 0 ? (turned < 0 ? turned + 360 : turned) - angle : angle - turned;
        Assert.InRange(over, -0.1f, 180 * 0.067f);
        ray.Break();
        Assert.Null(me.skillLaser);
    }

    [Fact]
    public void A_patrol_rests_between_its_legs()
    {
        using var stage = new SkillStage(("Wisp", Shot("patrol: true, patrolStayDuration: 0.2").Replace("flyDuration: 1", "flyDuration: 0.2", StringComparison.Ordinal)));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var wisp = stage.Spawn("Wisp", me, 300, 300, 1);
        var moved = new List<bool>();
        for (int i = 0; i < 10; i++)
        {
            var at = wisp.LogicPos;
            stage.Step();
            moved.Add(wisp.LogicPos != at);
        }
        Assert.Equal([true, true, true, false, false, false, false, true, true, true], moved);
    }
    [Fact]
    public void A_shot_is_seen_where_it_flies_and_a_thrown_card_where_it_lies()
    {
        using var match = new TestMatch(GameModeType.MOBA, bots: false).Load();
        var me = match.Root.mainPlayer;
        static float Off(SkillBase skill) => Vec2.Distance(skill.Transform.Position.XY, skill.LogicPos.ToVector2);
        var javelin = (SkillBullet)SkillManager.SpawnSkill("Card_DarkJavelin_Shot", me.camp, me.LogicPos, new FixVector2(1, 0), me);
        float worst = 0;
        for (int frame = 0; frame < 30; frame++)
        {
            match.Host.Frame(1 / 60f);
            worst = Math.Max(worst, Off(javelin));
        }
        Assert.InRange(worst, 1, javelin.speed * 0.08f);
        var card = PickupScatter.Drop("Item_Rush", new FixVector2(1050, 750));
        match.Play(1);
        Assert.InRange(Off(card), 0, 0.1f);
    }
}
