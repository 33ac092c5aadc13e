using ZyQBase;

namespace ZyQ;

/// <summary>Narrows the sight of the local player.</summary>
public class BuffMask : BuffBase
{
    [Authored] public BuffMaskEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffMaskEntity : BuffBaseEntity
{
    [Authored] public float maskRange;

    public override void UpdateRender() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
