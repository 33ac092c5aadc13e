/*
 * Keeps whom an actor fights and tells whether that target is within reach. The public searches
 * here pass their result to Choose, which stores it through CurAttackTarget, while
 * LockAttackTarget writes the field and raises the lock flag itself. Target, lock flag and chase
 * position change together, so a new target of either kind also zeroes the position. Targets are
 * read through Alive, because an actor can go away while others still refer to it.
 */
namespace ZyQ;

public partial class AnimActorBase
{
    /// <summary>
    /// Can stay set after the target has died or can no longer be searched, so it proves no lock by
    /// itself; IsLockedAttackTarget checks all three.
    /// </summary>
    protected bool lockAttackTarget;

    /// <summary>Where the locked target was when the chase last started; zero starts it anew.</summary>
    protected FixVector2 preLockedAttackTargetPos;

    private AnimActorBase curAttackTarget;

    /// <summary>Writing it drops the lock, even for the same target.</summary>
    public AnimActorBase CurAttackTarget
    {
        get => curAttackTarget.Alive();
        set
        {
            curAttackTarget = value;
            lockAttackTarget = false;
            preLockedAttackTargetPos = FixVector2.zero;
        }
    }

    /// <summary>
    /// The lock holds for any actor, but the effect is shown only for the own player and only on
    /// request. The old effect is cleared before the new one is shown.
    /// </summary>
    public void LockAttackTarget(AnimActorBase attackTarget, bool replayLockEffect)
    {
        curAttackTarget = attackTarget;
        lockAttackTarget = true;
        preLockedAttackTargetPos = FixVector2.zero;
        if (!replayLockEffect || !IsMe())
            return;
        GameLogicProcess.ClearLockEffect();
        GameLogicProcess.ShowLockEffect(attackTarget);
    }

    public bool IsLockedAttackTarget() => lockAttackTarget && curAttackTarget.Alive() is { CanBeSearched: true };

    /// <summary>False for whom it only had to strike, as after a taunt.</summary>
    protected bool IsLockedOn(AnimActorBase target) => IsLockedAttackTarget() && curAttackTarget == target;

    /// <summary>
    /// Leaves a target that was merely chosen by a search in place, since only a locked one is
    /// dropped here.
    /// </summary>
    public void ClearLockedAttackTarget()
    {
        if (!lockAttackTarget)
            return;
        CurAttackTarget = null;
        if (IsMe())
            GameLogicProcess.ClearLockEffect();
    }

    public bool SearchAttackTarget(AttackTarget attackTarget, AttackStrategy strategy) =>
        Choose(SearchAttackTarget(CurAttackRange, attackTarget, strategy));

    public bool SearchAttackPlayerTarget(ref Fix64 sqrMinDist, AttackStrategy strategy, bool ignoreCanBeSearchFlag) =>
        Choose(SearchAttackPlayer(curAttackSqrRange, ref sqrMinDist, strategy, ignoreCanBeSearchFlag, false));

    public bool SearchAttackTowerTarget(ref Fix64 minValue, AttackStrategy strategy) =>
        Choose(SearchAttackTower(curAttackSqrRange, ref minValue, strategy, false));

    public bool SearchAttackNPCTarget(ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag) =>
        Choose(SearchAttackNPC(curAttackSqrRange, ref minValue, strategy, ignoreCanBeSearchFlag));

    public bool SearchAttackWildMonsterTarget(ref Fix64 minValue, AttackStrategy strategy) =>
        Choose(SearchAttackWildMonster(curAttackSqrRange, ref minValue, strategy, false));

    /// <summary>Inclusive, unlike the searches.</summary>
    public bool IsInAttackRange(Fix64 sqrTargetDistance) =>
        sqrTargetDistance <= curAttackSqrRange + (CurAttackTarget.Alive()?.SqrBeAttackRadius ?? Fix64.Zero);

    /// <summary>
    /// False without a living target. With a squared range of 25 and a squared target radius of 1,
    /// a squared distance of 26 still counts and 27 does not.
    /// </summary>
    public bool IsCurAttackTargetInAttackRange() =>
        CurAttackTarget.Alive() is { } target && IsInAttackRange((target.LogicPos - LogicPos).sqrMagnitude);

    /// <summary>
    /// A distance of zero means either that there is no target or that the actor stands right on
    /// it, so callers who care must check the target themselves.
    /// </summary>
    public FixVector2 GetTowardAttactTargetDir(out Fix64 sqrDistance)
    {
        FixVector2 way = CurAttackTarget.Alive() is { } target ? target.LogicPos - LogicPos : FixVector2.zero;
        sqrDistance = way.sqrMagnitude;
        return way.normalized;
    }

    /// <summary>The common attack of actors that stand still; none when the skill can't be spawned.</summary>
    public SkillBase SpawnCommonAttackSkill(string skillID, FixVector2 skillPos, FixVector2 targetPos, bool isUserSkiiAttack)
    {
        var skill = SkillManager.SpawnSkill(skillID, camp, skillPos, FixVector2.zero, this);
        if (skill.Alive() is null)
            return null;
        skill.SkillAttackType = AttackType.Common;
        // A user's skill keeps the attack power it was spawned with; otherwise the actor's current
        // power, buffs included, replaces it.
        if (!isUserSkiiAttack)
            skill.curAtkPower = curPyAtk;
        if (skill.IsProjectile)
        {
            // Aims from the actor's own position plus the skill's offset, not from skillPos. A
            // target on that very point gives no direction, and a walker then shoots where it
            // faces.
            FixVector2 direction = (targetPos - (LogicPos + (FixVector2)skill.offset)).normalized;
            if (direction == FixVector2.zero && this is MoveableAnimActor walker)
                direction = walker.GetDirVector();
            skill.Rotate(direction);
        }
        Raise(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, this);
        return skill;
    }

    /// <summary>
    /// An empty search result is stored as well, so a failed search forgets the former target and
    /// its lock.
    /// </summary>
    private bool Choose(AnimActorBase target)
    {
        CurAttackTarget = target;
        return target.Alive() is not null;
    }
}
