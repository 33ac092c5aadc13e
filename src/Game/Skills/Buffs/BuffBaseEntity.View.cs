namespace ZyQ;

public partial class BuffBaseEntity
{
    /// <summary>Plays on the host as long as it lasts.</summary>
    [Authored, TemplateName] public string effectName;
    public ParticleSystem effect;

    /// <summary>That effect goes where he goes.</summary>
    [Authored] public bool isFollow = true;
    /// <summary>Plays each time that it works.</summary>
    [Authored, TemplateName] public string executeEffectName;
    public ParticleSystem executeEffect;

    public virtual void UpdateRender()
    {
        if (!isApplied || isPendingDelete || hostActorBase.Alive() is not { IsAlive: true } actor || actor.BoneAnim.Alive() is null)
            return;
        if (isFollow)
            actor.EffectFollowActor(effect);
        if (isExecEffectFollow)
            actor.EffectFollowActor(executeEffect);
    }

    public void DestroyExecuteEffect() => Recycle(ref executeEffect);

    protected static void Recycle(ref ParticleSystem shown)
    {
        ObjectPool.RecycleParticleSystem(shown);
        shown = null;
    }

    protected void ShowBehit(ref ParticleSystem shown, string effectName)
    {
        if (string.IsNullOrEmpty(effectName))
            return;
        Recycle(ref shown);
        shown = ObjectPool.CreateParticleEffectInMainPlayerView(effectName, hostActorBase.LogicPos.ToVector2);
    }

    /// <summary>A copy of the template's effect at a bone of the host; none when either is missing.</summary>
    protected ParticleSystem BindToBone(ParticleSystem pattern, string boneName)
    {
        if (pattern.Alive() is null || hostActorBase.BoneAnim.Alive()?.Bone(boneName).Alive() is not { } bone)
            return null;
        var bound = Scene.Clone(pattern.Object, bone);
        bound.SetActive(true);
        var particles = bound.Get<ParticleSystem>();
        particles.Play();
        return particles;
    }

    /// <summary>An effect on the body would give away enemies in grass.</summary>
    protected void HideInGrass(ParticleSystem bound)
    {
        if (bound.Alive() is not { } shown || GameManager.Ins.Alive()?.IsMainPlayerCamp(hostActorBase.camp) == true)
            return;
        shown.Transform.LocalPosition = hostActorBase.IsHideInGrass ? Common.InvisiblePos.ToVector3 : Vec3.Zero;
    }

    /// <summary>An effect that stays until the buff ends. Whatever acts again and again shows only passing ones anew.</summary>
    protected bool CarriesEffect => effect.Alive() is { Object.Active: true } shown && shown.Get<PoolConfig>().Alive() is { autoRecycle: false };

    private void CreateEffect()
    {
        if (!string.IsNullOrEmpty(effectName) && !CarriesEffect)
            effect = ObjectPool.CreateParticleEffect(effectName, hostActorBase.LogicPos.ToVector2);
    }

    private void DestroyEffect() => Recycle(ref effect);

    private void ShowExecuteEffect()
    {
        if (!string.IsNullOrEmpty(executeEffectName) && !GameLogicProcess.IsFillUpFrame)
            executeEffect = ObjectPool.CreateParticleEffect(executeEffectName, hostActorBase.LogicPos.ToVector2);
    }

    private void ShowTips()
    {
        if (tipsID != 0 && !GameLogicProcess.IsFillUpFrame)
            HurtTextManager.CreateBuffTips(tipsID, hostActorBase.Transform.Position, "UI_Buff_Tips");
    }
}
