namespace ZyQ;

/// <summary>Takes a share off the damage that the host suffers.</summary>
public class BuffDamageAvoidRate : BuffBase
{
    [Authored] public BuffDamageAvoidRateEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDamageAvoidRateEntity : BuffBaseEntity
{
    /// <summary>0.3 takes 30 % off; several add up.</summary>
    [Authored, Share] public float damageAvoidRate = 1.0f;
    /// <summary>Only while the host is weak.</summary>
    [Authored] public bool isActiveByHp;
    /// <summary>Active at this fraction of the maximum or below.</summary>
    [Authored, Share] public float activeHpPercent;

    protected override void TickImpl()
    {
        if (!isActiveByHp || hostActorBase.CurHPPercent <= (Fix64)activeHpPercent)
            hostActorBase.DamageAvoidRate += (Fix64)damageAvoidRate;
    }
}
