using ZyQBase;

namespace ZyQ;

/// <summary>A building that shoots.</summary>
public abstract partial class TowerBase : AnimActorBase
{
    /// <summary>Seconds between shots.</summary>
    [Authored] public float attackInterval = 2;

    /// <summary>The skill of the shot.</summary>
    [Authored] public string fireballID;

    /// <summary>Hit since its last step.</summary>
    public bool isBeHit;

    protected Fix64 curAttackTime;

    protected TowerBase() => actorType = ActorType.Building;

    public void Fire() { /*shape*/ }

    public void Attack(FixVector2 targetPos) { /*shape*/ }

    public void Behit_EventCallback(object[] args) { /*shape*/ }

    public override void InitImpl() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override void BehitImpl(SkillBase skill) { /*shape*/ }

    public override void DeathImpl() { /*shape*/ }

    public override void OnRecycle() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }
}
