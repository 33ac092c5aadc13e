namespace ZyQ;

/// <summary>Adds to the damage that the host deals.</summary>
public class BuffDamageRate : BuffBase
{
    [Authored] public BuffDamageRateEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDamageRateEntity : BuffBaseEntity
{
    /// <summary>0.3 adds 30 %.</summary>
    [Authored] public float damageRate = 1.0f;

    protected override void TickImpl() => hostActorBase.DamageRate += (Fix64)damageRate;
}
