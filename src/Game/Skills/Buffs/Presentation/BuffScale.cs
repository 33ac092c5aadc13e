using ZyQBase;

namespace ZyQ;

/// <summary>Draws the host larger or smaller.</summary>
public class BuffScale : BuffBase
{
    [Authored] public BuffScaleEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffScaleEntity : BuffBaseEntity
{
    [Authored] public float scaleValue = 1.0f;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void CancelImpl() { /*shape*/ }
}
