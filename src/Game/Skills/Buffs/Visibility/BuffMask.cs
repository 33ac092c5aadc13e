namespace ZyQ;

/// <summary>Narrows the sight of the local player.</summary>
public class BuffMask : BuffBase
{
    [Authored] public BuffMaskEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffMaskEntity : BuffBaseEntity
{
    /// <summary>How far one sees through the mask at its own size.</summary>
    private const float RangeOfMask = 15;

    /// <summary>How far he still sees.</summary>
    [Authored] public float maskRange;

    private static SceneObject Mask => UIBattle.Ins.Alive()?.skillMask;

    public override void UpdateRender()
    {
        if (isApplied && !isPendingDelete && hostActorBase.Alive() is { IsAlive: true } actor && actor.IsMe()
            && Mask.Alive() is { } mask && Camera.Main.Alive() is { } camera)
        {
            mask.Transform.LocalScale = new Vec3(maskRange / RangeOfMask, maskRange / RangeOfMask, 1);
            mask.Transform.Position = camera.WorldToScreen(actor.Transform.Position).XY;
            mask.SetActive(true);
        }
        base.UpdateRender();
    }

    protected override void CancelImpl()
    {
        if (hostActorBase.IsMe())
            Mask.Alive()?.SetActive(false);
    }
}
