namespace ZyQ;

/// <summary>Takes a share off the damage that the host suffers.</summary>
public class BuffDamageAvoidRate : BuffBase
{
    [Authored] public BuffDamageAvoidRateEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDamageAvoidRateEntity : BuffBaseEntity
{
    [Authored] public float damageAvoidRate = 1.0f;
    [Authored] public bool isActiveByHp;
    /// <summary>Active at this fraction of the maximum or below.</summary>
    [Authored] public float activeHpPercent;

    protected override void TickImpl()
    {
        if (!isActiveByHp || hostActorBase.CurHPPercent <= (Fix64)activeHpPercent)
            hostActorBase.DamageAvoidRate += (Fix64)damageAvoidRate;
    }
}
