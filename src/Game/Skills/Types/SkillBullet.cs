using ZyQBase;

namespace ZyQ;

/// <summary>A skill that flies in a direction or homes on a target.</summary>
public partial class SkillBullet : SkillAOE
{
    /// <summary>After it the shot stands still, or patrols, until its duration ends.</summary>
    [Authored] public float flyDuration;
    [Authored] public float speed;
    public float curSpeed;
    public float curAbsSpeed;
    [Authored] public bool curveSpeed;
    public float curCurveSpeed;
    [Authored] public Curve speedCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));
    [Authored] public bool patrol;
    [Authored] public float patrolStayDuration;
    [Authored] public bool curveMotion;
    [Authored] public Curve angleCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));
    /// <summary>Degrees.</summary>
    [Authored] public float maxAngle;
    [Authored] public float traceStartTime;
    [Authored] public bool traceSelf;
    [Authored] public bool canBeShield = true;
    [Authored] public bool isOnlyAttackFollowTarget;
    public float flyTickTime;
    public float patrolStayTickTime;
    public float sqrRangeRadius;
    public AnimActorBase followTarget;
    public Vec2 renderTargetPos;

    public AnimActorBase FollowTarget
    {
        get => followTarget;
        set => followTarget = value;
    }

    public override Fix64 RangeRadius
    {
        set { /*shape*/ }
    }

    public override void RestoreTemplateValues(SkillBase template) { /*shape*/ }
    public override void SetDuration(Fix64 newDuration) { /*shape*/ }
    public override void WriteLogicLog() { /*shape*/ }

    protected override bool OnCollideActor(AnimActorBase actor) => default /*shape*/;
    protected override void LaunchImpl() { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
