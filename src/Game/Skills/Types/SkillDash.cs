using ZyQBase;

namespace ZyQ;

/// <summary>The hero dashes at once and hits what it passes through.</summary>
public class SkillDash : SkillAOE
{
    [Authored] public float dashInitSpeed;
    [Authored] public float maxDashDistance;
    [Authored] public float dashFinishedStayDuration;
    [Authored] public bool isThroughObstacle = true;
    [Authored] public float maxSpawnGhostShadowOffset;
    /// <summary>Touched actors are dragged along.</summary>
    [Authored] public bool canStick;
    public PlayerBase player;
    public GhostShadowEffect ghostShadowEffectConfig;
    public GhostShadowEffect ghostShadowEffect;
    public Vec2 holderPreFrameLogicPos;

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
