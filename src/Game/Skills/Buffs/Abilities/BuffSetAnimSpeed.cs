namespace ZyQ;

/// <summary>Changes how fast the host is animated.</summary>
public class BuffSetAnimSpeed : BuffBase
{
    [Authored] public BuffSetAnimSpeedEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffSetAnimSpeedEntity : BuffBaseEntity
{
    /// <summary>1 is as usual.</summary>
    [Authored] public float speed = 1.0f;

    protected override void ExecuteImpl() => hostActorBase.SetAnimSpeed(speed);
    protected override void CancelImpl() => hostActorBase.SetAnimSpeed(FindLatest<BuffSetAnimSpeedEntity>()?.speed ?? 1);
}
