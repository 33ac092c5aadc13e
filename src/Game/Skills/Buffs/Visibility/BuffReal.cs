using ZyQBase;

namespace ZyQ;

/// <summary>Reveals enemies hidden in grass.</summary>
public class BuffReal : BuffBase
{
    [Authored] public BuffRealEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffRealEntity : BuffBaseEntity
{
    [Authored] public float range;

    protected override void TickImpl() { /*shape*/ }
}
