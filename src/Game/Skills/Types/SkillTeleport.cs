using ZyQBase;

namespace ZyQ;

public enum TeleportType
{
    /// <summary>Onto the first actor that the skill reaches.</summary>
    Target = 0,
    Position = 1,
    /// <summary>Onto the actor behind the next hit that the hero takes.</summary>
    Counter = 2,
    Exchange = 3,
    /// <summary>The reached actors are scattered around the hero.</summary>
    ExchangeMulti = 4,
}

/// <summary>Moves its hero at a stroke, or swaps it with others.</summary>
public partial class SkillTeleport : SkillAOE
{
    [Authored] public TeleportType teleportType;
    [Authored] public string targetSkillID;
    public bool hasTeleport;
    [Authored] public string firstSkillID;
    [Authored] public string secondSkillID;
    [Authored] public bool isTeleportSelectedRangeEdge;
    [Authored] public string selfEffectName;
    [Authored] public string targetEffectName;
    /// <summary>0 for any number.</summary>
    [Authored] public int maxExchangeCount;
    public int curExchangeCount;
    public ParticleSystem selfEffect;
    public ParticleSystem targetEffect;
    public PlayerBase player;
    public MoveableAnimActor maActor;

    public override void WriteLogicLog() { /*shape*/ }
    protected override void OnTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void LaunchImpl() { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
