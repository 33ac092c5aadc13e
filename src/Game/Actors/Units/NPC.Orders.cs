using ZyQBase;

namespace ZyQ;

/// <summary>Whom it follows, marches on and strikes.</summary>
public partial class NPC
{
    [Authored] public float minFollowRange = 80;
    [Authored] public float maxFollowRange = 300;
    [Authored] public float minDistance = 10;
    [Authored] public float followDuration = 0.3f;
    [Authored] public float searchRange = 100;

    [Authored] public AttackTarget attackTarget1 = AttackTarget.AT_Player;
    [Authored] public AttackTarget attackTarget2 = AttackTarget.AT_Tower;
    [Authored] public AttackTarget attackTarget3 = AttackTarget.AT_NPC;
    [Authored] public AttackTarget attackTarget4 = AttackTarget.AT_Monster;

    /// <summary>Whether that kind is searched without provocation.</summary>
    [Authored] public bool autoAttackTarget2 = true, autoAttackTarget3 = true, autoAttackTarget4 = true;
    [Authored] public AttackStrategy sameLevelAttackStrategy = AttackStrategy.AS_Distance;

    protected float sqrMinFollowRange, sqrMaxFollowRange;
    protected Fix64 lastFollowTime;

    /// <summary>Walks back to its master and looks for nothing meanwhile.</summary>
    protected bool maxRangeFollowing;

    /// <summary>Provoked: every kind of target is searched.</summary>
    protected bool enableAutoAttackTarget;
    protected bool searched;
    protected AnimActorBase tower;

    public override void OnSearching() { /*shape*/ }

    public void FollowMasterPlayer() { /*shape*/ }

    public void LockTower(AnimActorBase target) { /*shape*/ }

    public void HeroUseSkill_EventCallback(object[] p) { /*shape*/ }

    public void SpawnCommonAttack_EventCallback(object[] p) { /*shape*/ }
}
