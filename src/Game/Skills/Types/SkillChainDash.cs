using ZyQBase;

namespace ZyQ;

/// <summary>A shot that pulls its hero to the point it reaches.</summary>
public class SkillChainDash : SkillBullet
{
    [Authored] public string stopEffectResId;
    [Authored] public float dashInitSpeed;
    [Authored] public float dashFinishedStayDuration;
    [Authored] public bool isThroughObstacle = true;
    [Authored] public float dashDelayTime;
    [Authored] public string dashAnim;
    [Authored] public float maxSpawnGhostShadowOffset;
    [Authored] public bool isDashNoHitTarget = true;
    public PlayerBase player;
    public GhostShadowEffect ghostShadowEffectConfig;
    public GhostShadowEffect ghostShadowEffect;
    public bool isBeginDashed;

    public void StopFlyAndBeginDash() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }
    protected override bool OnCollideActor(AnimActorBase actor) => default /*shape*/;
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
