using ZyQBase;

namespace ZyQ;

/// <summary>A shot that jumps from hero to hero.</summary>
public class SkillBounce : SkillBullet
{
    [Authored] public float bounceRange;
    [Authored] public int maxAmountBounceCount;
    /// <summary>Most bounces onto one hero.</summary>
    [Authored] public int maxTargetBounceCount;
    [Authored] public float bounceSpeed;
    [Authored] public float bounceDuration;
    public int curAmountBounceCount;
    public float origSpeed;
    public float origDuration;
    public float origFlyDuration;
    public float origAttackDuration;
    public Dictionary<AnimActorBase, int> actorBounceCounts = new();

    public override void WriteLogicLog() { /*shape*/ }
    protected override void OnPreTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
