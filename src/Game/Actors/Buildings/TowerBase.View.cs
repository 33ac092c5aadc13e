using ZyQBase;

namespace ZyQ;

public partial class TowerBase
{
    /// <summary>Effects at half of the hit points and more, below it, and at the end.</summary>
    [Authored] public string effect50Up, effect50, effectDie;

    /// <summary>Distance from the main player within which the warning shows.</summary>
    [Authored] public float alertDistanse;
    [Authored] public float firePointHeight;
    [Authored] public string alertEffectId, safeEffectId, attackEffectId, chainLineId;

    protected AttackWarning warning;
    protected Image miniMapHPIcon;
    protected Animator miniMapAttackAnim;
    protected ParticleSystem towerHPEffectObj;

    /// <summary>0 intact, 1 damaged, 2 destroyed.</summary>
    protected byte towerState;

    public override void UpdateRender() { /*shape*/ }

    public override bool InMapDisplayRange(ActorBase actor) => default /*shape*/;

    public void PlayDeathAnimEffect() { /*shape*/ }
}
