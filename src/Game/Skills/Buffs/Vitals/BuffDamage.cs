using ZyQBase;

namespace ZyQ;

/// <summary>Damages the host.</summary>
public class BuffDamage : BuffBase
{
    [Authored] public BuffDamageEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDamageEntity : BuffBaseEntity
{
    public enum DamageType
    {
        DT_Absolute = 0,
        DT_MaxHp = 1,
        DT_CurHp = 2,
        DT_LostHp = 3,
    }

    [Authored] public DamageType damageType;
    [Authored] public float damage;
    /// <summary>No rate, shield or dodge changes it.</summary>
    [Authored] public bool anywayDamage;
    [Authored] public bool isDamageEffectPlayOnce;
    public bool hasPlayEffect;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
}
