/*
 * Keeps a store of absorbable damage on the host. Applying fills it and enters the entity in the
 * host's BuffDefenses, each tick checks whether it is used up, and cancelling takes the entry out
 * again and gives the hit effect back.
 */
namespace ZyQ;

/// <summary>A shield that absorbs damage until it is used up.</summary>
public class BuffDefense : BuffBase
{
    [Authored] public BuffDefenseEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDefenseEntity : BuffBaseEntity
{
    /// <summary>Damage that it takes.</summary>
    [Authored] public int defenseHP;
    [Authored, TemplateName] public string behitEffectName;
    public ParticleSystem behitEffect;
    public int curDefenseHP;

    public override void UpdateRender()
    {
        hostActorBase.Alive()?.EffectFollowActor(behitEffect);
        base.UpdateRender();
    }

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog("BuffDefenseEntity->:curDefenseHP:" + curDefenseHP);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(curDefenseHP);
    }

    protected override bool ApplyImpl()
    {
        // Nothing in this class lowers the store afterwards; that is left to whoever works with
        // the host's list.
        curDefenseHP = defenseHP;
        hostActorBase.BuffDefenses.Add(this);
        Listen(ZyQEvent.EVENT_BEHIT, Behit_Activate_EventCallback);
        return true;
    }

    protected override void TickImpl()
    {
        // Checked only here, so a used-up shield stays in the list until its next tick. With a
        // defenseHP of 0 it goes at the first one.
        if (curDefenseHP <= 0)
            RemoveSelf();
    }

    protected override void CancelImpl()
    {
        hostActorBase.BuffDefenses.Remove(this);
        Recycle(ref behitEffect);
    }

    private void Behit_Activate_EventCallback(object[] p)
    {
        if (IsAboutHost(p))
            ShowBehit(ref behitEffect, behitEffectName);
    }
}
