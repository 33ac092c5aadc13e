using ZyQ;

namespace ZyQBase;

public abstract partial class SkillBase
{
    public override void UpdateRender() { /*shape*/ }
    protected void UpdateRenderTransform(float deltaTime) { /*shape*/ }
    protected virtual void UpdateRenderTransformImpl(float deltaTime) { }

    /// <summary>Moves the drawn object off the screen. A following skill that is shown again returns in the next drawn frame.</summary>
    public void Hide(bool hide) { /*shape*/ }

    public void ActiveEffect() { /*shape*/ }
    public void DeActiveEffect() { /*shape*/ }
    protected void PlayAttackEffect(AnimActorBase actor) { /*shape*/ }

    /// <summary>What the HUD aims at for that actor: its position or the direction to it.</summary>
    public FixVector2 CastTypeGetPosOrDir(AnimActorBase animActor) => default /*shape*/;

    /// <summary>The automatic aim among these actors; zero when none fits.</summary>
    public FixVector2 SkillAutoSearchTargetPos(List<AnimActorBase> actors) => default /*shape*/;
}
