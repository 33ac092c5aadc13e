using ZyQBase;

namespace ZyQ;

/// <summary>Taunts the host into attacking the holder of the skill.</summary>
public class BuffScoff : BuffBase
{
    [Authored] public BuffScoffEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffScoffEntity : BuffBaseEntity
{
    public AnimActorBase skillHolder;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
