/*
 * Drives a building that shoots at intervals. Tick counts the time and calls Fire, which keeps or
 * finds a target and hands its position to Attack; this spawns the shot and ties it to
 * CurAttackTarget. Hits and death are passed on to the display of damage, and an enemy building
 * also refreshes its warning in Tick. The listener added in InitImpl is removed in OnRecycle.
 */
namespace ZyQ;

/// <summary>A building that shoots.</summary>
public abstract partial class TowerBase : AnimActorBase
{
    /// <summary>Seconds between shots.</summary>
    [Authored] public float attackInterval = 2;

    /// <summary>The skill of the shot.</summary>
    [Authored, TemplateName] public string fireballID;

    /// <summary>Hit since its last step.</summary>
    public bool isBeHit;

    protected Fix64 curAttackTime;

    protected TowerBase() => actorType = ActorType.Building;

    /// <summary>Followers draw the fire away from heroes, and keep it for as long as they live in range.</summary>
    public void Fire()
    {
        if (IsDead || GameManager.Ins.Alive() is not { isMainTowerAttack: true })
            return;
        Fix64 best = Fix64.Zero;
        if (CurAttackTarget.Alive() is { IsAlive: true } target && IsCurAttackTargetInAttackRange())
        {
            // The search works on CurAttackTarget, so the hero is written back when no follower
            // turns up.
            if (target.actorType == ActorType.Player && !SearchAttackNPCTarget(ref best, AttackStrategy.AS_Distance, true))
                CurAttackTarget = target;
            // The type tested is that of the former target, but the shot goes to CurAttackTarget,
            // which may be a follower by now. A target of another type falls through to a new
            // search.
            if (target.actorType is ActorType.Player or ActorType.NPC)
            {
                Attack(CurAttackTarget.LogicPos);
                return;
            }
        }
        // Players are searched only when the first search finds no follower.
        if (SearchAttackNPCTarget(ref best, AttackStrategy.AS_Distance, true) || SearchAttackPlayerTarget(ref best, AttackStrategy.AS_Distance, true))
            Attack(CurAttackTarget.LogicPos);
    }

    /// <summary>The shot homes in on the target and hits nobody else.</summary>
    public void Attack(FixVector2 targetPos)
    {
        // Null and skills that are not bullets also end here, since only a bullet can be given a
        // target to follow.
        if (SpawnCommonAttackSkill(fireballID, LogicPos, targetPos, false) is not SkillBullet bullet)
            return;
        bullet.FollowTarget = CurAttackTarget;
        bullet.isOnlyAttackFollowTarget = true;
    }

    public void Behit_EventCallback(object[] args) => NoticeHit(args, ref isBeHit);

    public override void InitImpl()
    {
        base.InitImpl();
        statHP = true;
        RemoveColliderRigidbodyComponent();
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
    }

    public override void SpawnImpl()
    {
        base.SpawnImpl();
        curAttackTime = Fix64.Zero;
        ShowIntact();
    }

    public override void Tick()
    {
        if (IsAlive && !GameManager.Ins.IsMainPlayerCamp(camp))
            Warning.Refresh(this, alertDistanse);
        isBeHit = false;
        ShowMiniMapHP();
        // Tested before this step's time is added: with an interval of 2 and steps of 0.5, the sum
        // reaches 2 in the fourth step after spawning and the fifth one fires. Time beyond the
        // interval is dropped, and the count restarts even if Fire found nobody.
        if (curAttackTime >= (Fix64)attackInterval)
        {
            Fire();
            curAttackTime = Fix64.Zero;
        }
        curAttackTime += GameTime.deltaTime;
        PlayDamagedIdle();
        base.Tick();
    }

    public override void BehitImpl(SkillBase skill)
    {
        base.BehitImpl(skill);
        ShowDamaged();
    }

    public override void DeathImpl()
    {
        // The field is null for a building that has never warned, such as one of the main player's
        // camp.
        warning?.Recycle();
        PlayDeathAnimEffect();
        base.DeathImpl();
    }

    public override void OnRecycle()
    {
        warning?.Recycle();
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        base.OnRecycle();
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog("TowerBase->: curAttackTime" + curAttackTime);
        base.WriteLogicLog();
    }
}
