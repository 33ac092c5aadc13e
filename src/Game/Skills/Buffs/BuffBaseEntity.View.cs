using ZyQBase;

namespace ZyQ;

public partial class BuffBaseEntity
{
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

    /// <summary>A passing effect. None while missed frames are caught up, out of view, or without a name.</summary>
    protected static ParticleSystem PlayInView(string effectName, Vec2 pos)
    {
        if (string.IsNullOrEmpty(effectName) || GameLogicProcess.IsFillUpFrame || GameManager.Ins.Alive() is null)
            return null;
        return ObjectPool.CreateParticleEffectInMainPlayerView(effectName, pos);
    }

    protected static void Recycle(ref ParticleSystem shown)
    {
        ObjectPool.RecycleParticleSystem(shown);
        shown = null;
    }

    private void CreateEffect()
    {
        if (!string.IsNullOrEmpty(effectName))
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
