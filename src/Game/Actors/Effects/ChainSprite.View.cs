using ZyQBase;

namespace ZyQ;

/// <summary>A beam stretched between two points.</summary>
public class ChainSprite : Component
{
    protected SpriteRenderer MagicChain;

    public Transform Target { get; set; }
    public Transform Origin { get; set; }

    protected override void OnStart() { /*shape*/ }

    protected override void OnUpdate() { /*shape*/ }
}
