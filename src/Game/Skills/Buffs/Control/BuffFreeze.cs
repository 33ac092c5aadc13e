using ZyQBase;

namespace ZyQ;

/// <summary>Freezes the host.</summary>
public class BuffFreeze : BuffBase
{
    [Authored] public BuffFreezeEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffFreezeEntity : BuffBaseEntity
{
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
