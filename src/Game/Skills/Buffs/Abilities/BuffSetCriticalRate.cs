namespace ZyQ;

/// <summary>Changes the chance of critical hits.</summary>
public class BuffSetCriticalRate : BuffBase
{
    [Authored] public BuffSetCriticalRateEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffSetCriticalRateEntity : BuffBaseEntity
{
    /// <summary>Multiplies the chance; off, adds to it.</summary>
    [Authored] public bool isRate = true;
    [Authored] public float criticalRateRate;

    protected override void TickImpl() =>
        hostActorBase.CurCriticalRate = isRate ? criticalRateRate * hostActorBase.CurCriticalRate : hostActorBase.CurCriticalRate + criticalRateRate;
}
