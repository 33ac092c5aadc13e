using ZyQBase;

namespace ZyQ;

/// <summary>A summoned unit: a follower that guards its master, or a pusher that marches on the enemy's towers.</summary>
public partial class NPC : PlayerBase
{
    [Authored] public bool isFollowMaster;

    /// <summary>Seconds to live; the summoning skill writes its own.</summary>
    [Authored] public float duration;

    /// <summary>The id under which a wild monster summoned it.</summary>
    public string npcId;

    protected Fix64 tickTime;
    protected Player masterPlayer;

    public PlayerBase Master { get; set; /*shape*/ }

    /// <summary>The hero at the top of the chain of masters, or none.</summary>
    public Player MasterPlayer => masterPlayer;

    public NPC() => actorType = ActorType.NPC;

    public Player GetMasterPlayer() => default /*shape*/;

    public override void InitImpl() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override void OnAttackDecreaseHP(int deltaHP, AnimActorBase behiter, AttackType attackType) { /*shape*/ }

    public override void DecreaseHPIgonreBuff(int deltaHP, AnimActorBase attacker, AttackType attackType, bool dispatchBehitEvent) { /*shape*/ }

    public override void OnDeath() { /*shape*/ }

    public override void InitMapDisplayRange() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }
}
