namespace ZyQ;

/// <summary>Binds an effect to a bone of the host.</summary>
public class BuffBoneEffect : BuffBase
{
    [Authored] public BuffBoneEffectEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffBoneEffectEntity : BuffBaseEntity
{
    [Authored] public ParticleSystem sourceEffect;
    /// <summary>Where on the host it hangs.</summary>
    [Authored, BoneName] public string boneName;
    public ParticleSystem weaponEffect;

    protected override bool ApplyImpl()
    {
        weaponEffect = BindToBone(sourceEffect, boneName);
        return weaponEffect.Alive() is not null;
    }

    protected override void TickImpl() => HideInGrass(weaponEffect);
    protected override void CancelImpl() => weaponEffect.Alive()?.Object.Destroy();
}
