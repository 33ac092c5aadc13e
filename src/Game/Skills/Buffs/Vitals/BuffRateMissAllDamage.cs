namespace ZyQ;

/// <summary>A chance to take no damage at all.</summary>
public class BuffRateMissAllDamage : BuffBase
{
    [Authored] public BuffRateMissAllDamageEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffRateMissAllDamageEntity : BuffBaseEntity
{
    /// <summary>The chance for each hit.</summary>
    [Authored, Share] public float rate;

    protected override void TickImpl() => hostActorBase.RateMissAllDamage = (Fix64)rate;
}
