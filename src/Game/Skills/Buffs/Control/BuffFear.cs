using ZyQBase;

namespace ZyQ;

/// <summary>Drives the host about in fear.</summary>
public class BuffFear : BuffBase
{
    [Authored] public BuffFearEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffFearEntity : BuffBaseEntity
{
    [Authored] public float fearRange;
    /// <summary>Where the host stood at the activation.</summary>
    public FixVector2 targetPos;

    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
