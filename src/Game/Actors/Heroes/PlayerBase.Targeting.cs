namespace ZyQ;

/// <summary>Finds an enemy, walks into range, and strikes with the common attack.</summary>
public partial class PlayerBase
{
    public float sqrAttackSearchRange;

    /// <summary>The idle state looks for enemies.</summary>
    public bool enableAISeaching = true;

    /// <summary>Chase and strike the locked target without further orders; a move command clears it.</summary>
    public bool isAutoAttackCurTarget = true;

    public AttackStrategy AttackStrategy { get; set; } = AttackStrategy.AS_HP;

    public bool SearchAndLockAttackTarget()
    {
        var before = CurAttackTarget;
        Fix64 sqrRange = (Fix64)sqrAttackSearchRange;
        Fix64 best = Fix64.Zero;
        CurAttackTarget = SearchAttackPlayer(sqrRange, ref best, AttackStrategy, false, false).Alive()
            ?? SearchAttackNPC(sqrRange, ref best, AttackStrategy, false).Alive()
            ?? SearchAttackTower(sqrRange, ref best, AttackStrategy, false).Alive()
            ?? (AnimActorBase)SearchAttackWildMonster(sqrRange, ref best, AttackStrategy, false);
        if (CurAttackTarget.Alive() is not { } target)
            return false;
        LockAttackTarget(target, target != before);
        AttackOrGotoLockTarget();
        return true;
    }

    public void AttackOrGotoLockTarget()
    {
        if (!isAutoAttackCurTarget || !IsLockedAttackTarget())
            return;
        var target = CurAttackTarget;
        if (IsCurAttackTargetInAttackRange())
        {
            InnerAttack(AimedPos(target), GetTowardAttactTargetDir(out _));
            return;
        }
        if (FixVector2.Distance(preLockedAttackTargetPos, target.LogicPos) <= CurAttackRange + beAttackRadius)
            return;
        preLockedAttackTargetPos = target.LogicPos;
        StartPathFinding(target.LogicPos, false, null);
    }

    public bool InnerAttack(FixVector2 pos, FixVector2 dir)
    {
        if (commonAttackSkills.Length == 0 || IsAttackInCD() || skillLaser.Alive() is not null || IsInUnusualState)
            return false;
        order.pos = pos;
        order.dir = dir;
        return order.Send(fsm, HeroState.Attack);
    }

    public virtual void OnSearching()
    {
    }

    public virtual void OnLostLockedTarget()
    {
    }

    /// <summary>Where a common attack at this target starts: on it when its skill is placed, else from the own place.</summary>
    internal FixVector2 AimedPos(AnimActorBase target) =>
        commonAttackSkills.Length > 0 && SkillManager.GetSkillPrefab(commonAttackSkills[0]).Alive() is { castType: SkillBase.CastType.SelectPosition }
            ? target.LogicPos
            : LogicPos;
}
