using ZyQBase;

namespace ZyQ;

/// <summary>Changes how fast the host moves.</summary>
public class BuffSetMoveSpeed : BuffBase
{
    [Authored] public BuffSetMoveSpeedEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffSetMoveSpeedEntity : BuffBaseEntity
{
    [Authored] public bool isRate = true;
    [Authored] public float speedRate;
    [Authored] public bool isLinear;
    /// <summary>Growth a second.</summary>
    [Authored] public float linearRate;
    [Authored] public float linearMax;
    public Fix64 curLinearRate = Fix64.One;
    public GhostShadowEffect ghostShadowEffect;

    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
