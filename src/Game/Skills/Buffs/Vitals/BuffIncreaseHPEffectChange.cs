namespace ZyQ;

/// <summary>Changes how much healing does to the host.</summary>
public class BuffIncreaseHPEffectChange : BuffBase
{
    [Authored] public BuffIncreaseHPEffectChangeEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffIncreaseHPEffectChangeEntity : BuffBaseEntity
{
    /// <summary>0.5 halves it.</summary>
    [Authored] public float increaseHPRate = 1.0f;

    protected override void TickImpl() => hostActorBase.IncreaseHPRate = (Fix64)increaseHPRate;
}
