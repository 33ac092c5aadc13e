using ZyQBase;

namespace ZyQ;

/// <summary>Disguises the host as a hero of the other side.</summary>
public class BuffSpy : BuffBase
{
    [Authored] public BuffSpyEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffSpyEntity : BuffBaseEntity
{
    public Player playerHost;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void CancelImpl() { /*shape*/ }
}
