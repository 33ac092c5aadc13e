/*
 * Steers a summoned unit along one of two ways: Follow keeps it near its master, March sends it
 * from tower to tower. Both look for enemies through OnSearching, which tries four kinds of target
 * in order. Battle events about the hero at the top of the chain, and hits on him, provoke the
 * unit by setting enableAutoAttackTarget, which opens every kind to the search until the next walk
 * to the master clears it. Distances are compared squared.
 */
namespace ZyQ;

/// <summary>Whom it follows, marches on and strikes.</summary>
public partial class NPC
{
    /// <summary>Farther than this from its master it follows him, unless it fights.</summary>
    [Authored] public float minFollowRange = 80;
    /// <summary>Farther than this it follows him even out of a fight.</summary>
    [Authored] public float maxFollowRange = 300;
    /// <summary>So near to him it stops.</summary>
    [Authored] public float minDistance = 10;
    /// <summary>Seconds between two looks at where he is.</summary>
    [Authored] public float followDuration = 0.3f;
    /// <summary>How far it sees enemies.</summary>
    [Authored] public float searchRange = 100;
    /// <summary>Whom it goes for, in this order.</summary>
    [Authored] public AttackTarget attackTarget1 = AttackTarget.AT_Player;
    [Authored] public AttackTarget attackTarget2 = AttackTarget.AT_Tower;
    [Authored] public AttackTarget attackTarget3 = AttackTarget.AT_NPC;
    [Authored] public AttackTarget attackTarget4 = AttackTarget.AT_Monster;

    /// <summary>Whether that kind is searched without provocation.</summary>
    [Authored] public bool autoAttackTarget2 = true, autoAttackTarget3 = true, autoAttackTarget4 = true;
    /// <summary>Which of several of one kind.</summary>
    [Authored] public AttackStrategy sameLevelAttackStrategy = AttackStrategy.AS_Distance;

    protected float sqrMinFollowRange, sqrMaxFollowRange;
    protected Fix64 lastFollowTime;

    /// <summary>Walks back to its master and looks for nothing meanwhile.</summary>
    protected bool maxRangeFollowing;

    /// <summary>Provoked: every kind of target is searched.</summary>
    protected bool enableAutoAttackTarget;

    protected bool searched;
    protected AnimActorBase tower;

    public override void OnSearching()
    {
        // The first kind that yields a usable target ends the chain; Alive() turns a vanished one
        // into null, so that ?? goes on to the next kind. Kind 1 needs no provocation.
        var found = Search(attackTarget1, true).Alive()
            ?? Search(attackTarget2, autoAttackTarget2).Alive()
            ?? Search(attackTarget3, autoAttackTarget3).Alive()
            ?? Search(attackTarget4, autoAttackTarget4);
        if (found.Alive() is not null && !IsLockedOn(found))
            LockAttackTarget(found, true);
    }

    public void FollowMasterPlayer()
    {
        Fix64 apart = (master.LogicPos - LogicPos).sqrMagnitude;
        if (IsPathFinding() && !IsLockedAttackTarget() && apart <= (Fix64)minDistance * (Fix64)minDistance)
        {
            maxRangeFollowing = false;
            StopPathFinding();
            Idle();
        }
        // lastFollowTime moves only when a walk begins, so followDuration spaces out new paths,
        // while a unit that stays near enough is checked in every step.
        if (GameTime.time - lastFollowTime >= (Fix64)followDuration)
        {
            // Once maxRangeFollowing is set, it stays until the stop above or the next spawn. With
            // the default ranges, a unit pulled 301 away comes back past 80 without searching, and
            // looks for enemies again only after stopping within 10.
            bool isFar = apart > (Fix64)sqrMaxFollowRange;
            if (!maxRangeFollowing)
                maxRangeFollowing = isFar;
            // Prey that has fallen or hides keeps nobody.
            if (IsLockedAttackTarget() ? isFar : apart > (Fix64)sqrMinFollowRange)
            {
                // Unlocked, 100 away is too far (10000 > 6400); with a locked target it is not, as
                // that takes more than 90000. The lock is dropped before the walk, so the unit
                // leaves its prey.
                enableAutoAttackTarget = false;
                ClearLockedAttackTarget();
                StartPathFinding(master.LogicPos, true, null);
                lastFollowTime = GameTime.time;
            }
        }
        AutoUseSkill();
    }

    public void LockTower(AnimActorBase target)
    {
        FixVector2 way = target.LogicPos - LogicPos;
        Fix64 reach = (Fix64)attackRange;
        if (way.sqrMagnitude <= reach * reach)
            return;
        // Aims at the point attackRange short of the tower: 100 away with a range of 30, it walks
        // 70. On arrival the callback locks whatever the tower field holds by then, so the
        // assignment below must follow a successful start.
        FixVector2 goal = target.LogicPos - way.normalized * reach;
        if (!StartPathFinding(goal, true, () => LockAttackTarget(tower, true)))
            return;
        // A path whose last node is no nearer to the tower than the unit stands now would gain
        // nothing, so it stays and locks the tower at once.
        if (agent is { } own && (target.LogicPos - own.GetLastPathNode()).sqrMagnitude >= way.sqrMagnitude)
        {
            Idle();
            LockAttackTarget(target, true);
        }
        tower = target;
    }

    public void HeroUseSkill_EventCallback(object[] p)
    {
        if (p[0] is SkillBase skill && skill.holder == masterPlayer)
            enableAutoAttackTarget = true;
    }

    public void SpawnCommonAttack_EventCallback(object[] p)
    {
        if (ReferenceEquals(p[0], masterPlayer))
            enableAutoAttackTarget = true;
    }

    private AnimActorBase Search(AttackTarget kind, bool unprovoked) =>
        unprovoked || enableAutoAttackTarget ? SearchAttackTarget((Fix64)searchRange, kind, sameLevelAttackStrategy) : null;

    private void Follow()
    {
        if (masterPlayer.Alive() is { isBehitDecreaseHP: true })
            enableAutoAttackTarget = true;
        if (IsSkillUsing())
            return;
        if (!maxRangeFollowing && CanSearchEnemy)
        {
            OnSearching();
            if (IsIdle())
                preLockedAttackTargetPos = FixVector2.zero;
        }
        FollowMasterPlayer();
    }

    /// <summary>Defence towers first, the main tower when none is left.</summary>
    private void March()
    {
        // One look around for each spawn; after that the march goes by towers.
        if (!searched)
        {
            searched = true;
            OnSearching();
        }
        bool open = ActorManager.AllEnemyDefenseTowerDestroyed(camp);
        AnimActorBase mainTower = GameManager.Ins.GetTower(camp, false);
        // The main tower is let go while a defence tower still stands, which leaves the unit free
        // for the choice below.
        if (!open && CurAttackTarget.Alive() is { } target && target == mainTower)
            ClearLockedAttackTarget();
        bool isFree = !IsLockedAttackTarget();
        if (isFree && tower.Alive() is not { IsAlive: true })
        {
            var next = sameLevelAttackStrategy == AttackStrategy.AS_HP
                ? ActorManager.GetMinHPDefenseTower(this, true)
                : ActorManager.GetClosestDefenseTower(this, true);
            if ((next.Alive() ?? mainTower).Alive() is { } chosen)
                LockTower(chosen);
        }
        else if (isFree && IsIdle())
        {
            // Neither fighting nor walking though its tower still stands: it heads there again.
            LockTower(tower);
        }
        if (!IsPathFinding() && !IsSkillUsing() && IsAttackInCD())
            AutoUseSkill();
    }
}
