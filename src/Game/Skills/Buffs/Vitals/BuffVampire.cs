namespace ZyQ;

/// <summary>The host heals itself by its attacks.</summary>
public class BuffVampire : BuffBase
{
    [Authored] public BuffVampireEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffVampireEntity : BuffBaseEntity
{
    /// <summary>By which kind of blow.</summary>
    [Authored] public AttackType vampireType = AttackType.Common;
    /// <summary>The share of its damage that heals him.</summary>
    [Authored] public float vampireRate;
    [Authored, TemplateName] public string vampireEffectResId;

    protected override bool ApplyImpl()
    {
        Listen(ZyQEvent.EVENT_VAMPIRE_ATTACK, VampireAttack_EventCallback);
        return true;
    }

    protected override void TickImpl()
    {
        hostActorBase.VampireRate = (Fix64)vampireRate;
        hostActorBase.VampireAttackType = vampireType;
    }

    private void VampireAttack_EventCallback(object[] p)
    {
        if (IsAboutHost(p))
            ObjectPool.CreateParticleEffectInMainPlayerView(vampireEffectResId, hostActorBase.Transform.Position.XY);
    }
}
