using ZyQBase;

namespace ZyQ;

public partial class Defender
{
    /// <summary>Distance from the main player within which the warning shows.</summary>
    [Authored] public float alertDistanse;
    [Authored] public float firePointHeight;
    [Authored] public string alertEffectId, safeEffectId, attackEffectId, chainLineId;

    protected AttackWarning warning;
    protected Image miniMapHPIcon;
    protected Animator miniMapAttackAnim;

    public override void UpdateRender() { /*shape*/ }

    public override bool InMapDisplayRange(ActorBase actor) => default /*shape*/;
}
