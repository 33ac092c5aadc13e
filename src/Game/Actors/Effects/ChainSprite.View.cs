namespace ZyQ;

/// <summary>A beam stretched between two points.</summary>
public class ChainSprite : Component
{
    protected SpriteRenderer MagicChain;

    public Transform Target { get; set; }
    public Transform Origin { get; set; }

    protected override void OnStart() => MagicChain = Get<SpriteRenderer>();

    protected override void OnUpdate()
    {
        if (Target.Alive() is not { } target || Origin.Alive() is not { } origin || MagicChain.Alive() is not { } beam)
            return;
        Transform.Position = origin.Position;
        Vec2 way = (target.Position - origin.Position).XY;
        float height = beam.Size.Y != 0 ? beam.Size.Y : beam.Sprite.Alive()?.Size.Y ?? 1;
        beam.Size = new Vec2(way.Length, height);
        Transform.Rotation = CommonHelper.RotateToDir(way);
    }
}
