/*
 * Gives the host a chance to send back a share of one kind of blow. Each execution rolls for it,
 * and once a roll has won, each tick writes the kind and the share to the host. The listener set
 * up on apply only shows effects on host and attacker, whether a roll has won or not.
 */
namespace ZyQ;

/// <summary>Throws part of the damage back at the attacker.</summary>
public class BuffRetaliationDamage : BuffBase
{
    [Authored] public BuffRetaliationDamageEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffRetaliationDamageEntity : BuffBaseEntity
{
    /// <summary>Which kind of blow it answers.</summary>
    [Authored] public AttackType retaliationDamageType;
    /// <summary>The chance.</summary>
    [Authored, Share] public float retaliationRate;
    /// <summary>The share that comes back.</summary>
    [Authored] public float retaliationDamageRate = 1.0f;
    public bool canRetaliation;
    /// <summary>Plays on the host.</summary>
    [Authored, TemplateName] public string behitEffectName;
    public ParticleSystem behitEffect;
    /// <summary>Plays on the attacker.</summary>
    [Authored, TemplateName] public string attackEffectResId;

    public override void UpdateRender()
    {
        hostActorBase.Alive()?.EffectFollowActor(behitEffect);
        base.UpdateRender();
    }

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog("BuffRetaliationDamageEntity->,canRetaliation:" + canRetaliation);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(canRetaliation);
    }

    protected override bool ApplyImpl()
    {
        Listen(ZyQEvent.EVENT_BEHIT, Behit_Activate_EventCallback);
        return true;
    }

    /// <summary>Once won it lasts, so a repeated buff only gets more chances.</summary>
    protected override void ExecuteImpl() =>
        canRetaliation |= GameLogicProcess.RandomProbability((Fix64)retaliationRate, lessThan: true, equal: false);

    protected override void TickImpl()
    {
        // Until a roll has won, the host's values stay untouched by this buff.
        if (!canRetaliation)
            return;
        hostActorBase.RetaliationType = retaliationDamageType;
        hostActorBase.RetaliationDamageRate = (Fix64)retaliationDamageRate;
    }

    protected override void CancelImpl() => Recycle(ref behitEffect);

    private void Behit_Activate_EventCallback(object[] p)
    {
        // The event isn't bound to one actor, so blows against others are dropped here.
        if (!IsAboutHost(p))
            return;
        ShowBehit(ref behitEffect, behitEffectName);
        // The third argument counts as the attacker. If it is null, of another type or no longer
        // there, only the host's effect plays.
        if (p[2] is AnimActorBase attacker && attacker.Alive() is not null)
            ObjectPool.CreateParticleEffectInMainPlayerView(attackEffectResId, attacker.Transform.Position.XY);
    }
}
