namespace ZyQ;

/// <summary>Draws the host larger or smaller.</summary>
public class BuffScale : BuffBase
{
    [Authored] public BuffScaleEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffScaleEntity : BuffBaseEntity
{
    /// <summary>2 shows him twice as large. Nothing else about him grows.</summary>
    [Authored] public float scaleValue = 1.0f;

    protected override bool ApplyImpl()
    {
        Draw(scaleValue);
        return true;
    }

    protected override void CancelImpl() => Draw(FindLatest<BuffScaleEntity>()?.scaleValue ?? 1);

    private void Draw(float scale)
    {
        if (hostActorBase.OwnBody.Alive() is { } body)
            body.Transform.LocalScale = new Vec3(scale, scale, scale);
    }
}
