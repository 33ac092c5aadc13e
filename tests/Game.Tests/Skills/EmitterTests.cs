using ZyQ;

namespace Game.Tests.Skills;

public class EmitterTests
{
    private const string Shot = "components: [ { SkillBullet: { atkPower: 100, duration: 0.5, flyDuration: 0.5, speed: 30 } }, { CircleCollider: { radius: 5 } } ]";

    private static string Launcher(string fields) =>
        $"components: [ {{ SkillAOE: {{ duration: 3 }} }}, {{ SkillEmmiter: {{ bulletSkillRes: Shot, {fields} }} }} ]";

    private static List<SkillBase> Shots => SkillManager.skills.Where(s => s.skillResId == "Shot" && s.isAddSkillList).ToList();

    [Theory]
    [InlineData("duration: 1, intervalEmmit: 0.5, atOnceEmmit: true", new[] { 1, 9 })]
    [InlineData("duration: 1, intervalEmmit: 0.5", new[] { 9 })]
    [InlineData("intervalEmmit: 0.5", new[] { 1 })]
    public void Shots_leave_at_their_times(string fields, int[] expected)
    {
        using var stage = new SkillStage(("Bow", Launcher(fields)), ("Shot", Shot));
        stage.Spawn("Bow", stage.Hero(Camp.Blue, 300, 300), 300, 300, 1);
        var steps = new List<int>();
        for (int step = 1, seen = 0; step <= 25; step++)
        {
            stage.Step();
            int launched = Shots.Count(s => s.durationTickTime.RawValue == 274);
            if (launched > 0)
                steps.Add(step);
            seen += launched;
        }
        Assert.Equal(expected, steps);
    }

    [Theory]
    [InlineData(3, 30, false, new[] { -30f, 0, 30 })]
    [InlineData(4, 20, false, new[] { -30f, -10, 10, 30 })]
    [InlineData(2, 30, true, new[] { -195f, -165 })]
    public void A_fan_is_centred_on_the_direction(int count, int between, bool inverse, float[] angles)
    {
        using var stage = new SkillStage(
            ("Bow", Launcher($"lanuchType: Angle, launchCount: {count}, bulletIntervalAngle: {between}, inverseDir: {(inverse ? "true" : "false")}")), ("Shot", Shot));
        stage.Spawn("Bow", stage.Hero(Camp.Blue, 300, 300), 300, 300, 0, 1);
        stage.Step();
        Assert.Equal(count, Shots.Count);
        foreach (var (shot, angle) in Shots.Zip(angles))
            Assert.InRange(Vec2.Distance(shot.initDir, (Rot.AboutZ(angle) * new Vec3(0, 1)).XY), 0, 0.001f);
    }

    [Fact]
    public void Homing_shots_go_to_the_nearest_of_the_first_kind_found()
    {
        using var stage = new SkillStage(
            ("Bow", Launcher("isTrack: true, traceSearchRange: 200, maxTraceTargetCount: 2, launchCount: 3, bulletDurationHasFollowTarget: 2, bulletDurationNoFollowTarget: 1")), ("Shot", Shot));
        var me = stage.Hero(Camp.Blue, 300, 300);
        var far = stage.Hero(Camp.Red, 420, 300);
        var near = stage.Hero(Camp.Red, 380, 300);
        var middle = stage.Hero(Camp.Red, 300, 400);
        stage.Spawn("Bow", me, 300, 300, 1);
        stage.Step();
        Assert.Equal([near, near, near, middle, middle, middle], Shots.Select(s => (Player)((SkillBullet)s).FollowTarget));
        Assert.All(Shots, s => Assert.Equal(2f, s.duration));
        Assert.Equal(1000, far.hp);
    }

    [Fact]
    public void A_homing_shot_without_anyone_near_flies_ahead()
    {
        using var stage = new SkillStage(("Bow", Launcher("isTrack: true, traceSearchRange: 20, bulletDurationNoFollowTarget: 1")), ("Shot", Shot));
        stage.Spawn("Bow", stage.Hero(Camp.Blue, 300, 300), 300, 300, 0, -1);
        stage.Step();
        var shot = Assert.Single(Shots);
        Assert.Equal((-1f, 1f), (shot.initDir.Y, shot.duration));
    }

    [Fact]
    public void Shots_of_a_common_attack_are_common_attacks_too()
    {
        using var stage = new SkillStage(("Bow", Launcher("intervalEmmit: 0")), ("Shot", Shot));
        var bow = stage.Spawn("Bow", stage.Hero(Camp.Blue, 300, 300), 300, 300, 1);
        bow.SkillAttackType = AttackType.Common;
        bow.curAtkPower = 42;
        stage.Step();
        Assert.Equal((AttackType.Common, 42), (Shots[0].SkillAttackType, Shots[0].curAtkPower));
    }
}
