using ZyQBase;

namespace ZyQ;

/// <summary>Stuns the host by chance.</summary>
public class BuffStun : BuffBase
{
    [Authored] public BuffStunEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffStunEntity : BuffBaseEntity
{
    [Authored] public float hitStunRate = 0.5f;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
}
