using ZyQBase;

namespace ZyQ;

/// <summary>A chain between caster and host that breaks when they drift apart.</summary>
public class BuffLinkEffect : BuffBase
{
    [Authored] public BuffLinkEffectEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffLinkEffectEntity : BuffBaseEntity
{
    /// <summary>From the caster, not from the skill.</summary>
    [Authored] public bool isChainLinkHolder;
    [Authored] public float minLinkRange;
    [Authored] public float maxLinkRange = 1000;
    public Transform target;
    public Transform origin;
    [Authored] public float chainWidth = 1.0f;
    [Authored] public Vec2 sourceOffset;
    [Authored] public Vec2 targetOffset;
    public AnimActorBase originActor;
    public Vec2 sqrMinMaxRange;

    public override void UpdateRender() { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
}
