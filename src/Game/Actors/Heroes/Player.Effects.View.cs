using ZyQBase;

namespace ZyQ;

/// <summary>Marks, dust and arrows around the hero.</summary>
public partial class Player
{
    [Authored] public string goHomeEffectResId;
    [Authored] public Template walkEffect, walkStopEffect;

    /// <summary>Real seconds of walking before the stop dust plays.</summary>
    [Authored] public float walkStopEffectTime = 1;

    protected double walkStartTime;
    protected ParticleSystem walkEffectIns, walkStopEffectIns;
    protected ParticleSystem appearHeroEffect;

    /// <summary>The camp's mark under the hero's feet.</summary>
    public SceneObject playerEffect;
    protected SceneObject forceEffect;
    protected RotateToTarget rotateToTarget;

    public override void OnRecycle() { /*shape*/ }

    public override void OnHide(bool hide) { /*shape*/ }

    public void HideHalo(bool isHide) { /*shape*/ }

    public void InitEffect() { /*shape*/ }

    public void PlayAppearEffect() { /*shape*/ }

    public void PlayWalkEffect() { /*shape*/ }

    public void PlayWalkStopEffect() { /*shape*/ }

    public void CreateRotateToTarget() { /*shape*/ }

    public void SetRotateToTarget(Vec2 pos) { /*shape*/ }

    public void SetRotateToTarget(AnimActorBase actor) { /*shape*/ }

    public void ShowRotateToTarget(bool show) { /*shape*/ }
}
