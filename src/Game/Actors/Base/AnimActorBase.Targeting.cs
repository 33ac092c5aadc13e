using ZyQBase;

namespace ZyQ;

public partial class AnimActorBase
{
    protected bool lockAttackTarget;

    /// <summary>Where the locked target was when the chase last started; zero starts it anew.</summary>
    protected FixVector2 preLockedAttackTargetPos;

    /// <summary>Writing it drops the lock, even for the same target.</summary>
    public AnimActorBase CurAttackTarget { get; set; /*shape*/ }

    public void LockAttackTarget(AnimActorBase attackTarget, bool replayLockEffect) { /*shape*/ }

    public bool IsLockedAttackTarget() => default /*shape*/;

    public void ClearLockedAttackTarget() { /*shape*/ }

    public bool SearchAttackTarget(AttackTarget attackTarget, AttackStrategy strategy) => default /*shape*/;

    public bool SearchAttackPlayerTarget(ref Fix64 sqrMinDist, AttackStrategy strategy, bool ignoreCanBeSearchFlag) => default /*shape*/;

    public bool SearchAttackTowerTarget(ref Fix64 minValue, AttackStrategy strategy) => default /*shape*/;

    public bool SearchAttackNPCTarget(ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag) => default /*shape*/;

    public bool SearchAttackWildMonsterTarget(ref Fix64 minValue, AttackStrategy strategy) => default /*shape*/;

    /// <summary>Inclusive, unlike the searches.</summary>
    public bool IsInAttackRange(Fix64 sqrTargetDistance) => default /*shape*/;

    public bool IsCurAttackTargetInAttackRange() => default /*shape*/;

    public FixVector2 GetTowardAttactTargetDir(out Fix64 sqrDistance)
    {
        sqrDistance = default;
        return default /*shape*/;
    }

    /// <summary>The common attack of actors that stand still; none when the skill can't be spawned.</summary>
    public SkillBase SpawnCommonAttackSkill(string skillID, FixVector2 skillPos, FixVector2 targetPos, bool isUserSkiiAttack) => default /*shape*/;
}
