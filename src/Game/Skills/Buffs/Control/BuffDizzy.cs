using ZyQBase;

namespace ZyQ;

/// <summary>Dazes the host.</summary>
public class BuffDizzy : BuffBase
{
    [Authored] public BuffDizzyEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDizzyEntity : BuffBaseEntity
{
    [Authored] public float dizzyDuration;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
