namespace ZyQ;

/// <summary>A guard that walks between its posts. It moves like a hero and counts as a building.</summary>
public partial class Defender : PlayerBase
{
    /// <summary>Its posts; fewer than two: it stands.</summary>
    [Authored] public List<Vec2> targetList = new();

    /// <summary>Drawn away from here it drops its target.</summary>
    [Authored] public Vec2 centerPoint;
    /// <summary>So far from there.</summary>
    [Authored] public float maxTraceRange;
    /// <summary>How far it sees enemies.</summary>
    [Authored] public float searchRange;

    /// <summary>Hit since its last step.</summary>
    public bool isBeHit;

    protected float sqrMaxTraceRange;
    protected int index;

    /// <summary>A patrol walk or a fight is under way.</summary>
    protected bool patroling;

    private Action endLeg;

    public Defender() => actorType = ActorType.Building;

    /// <summary>One leg to the next post; at the end of the list the way turns round.</summary>
    public void Patrol()
    {
        if (targetList.Count < 2)
            return;
        patroling = true;
        index++;
        if (index >= targetList.Count - 1)
        {
            targetList.Reverse();
            index = 0;
        }
        StartPathFinding((FixVector2)targetList[index], false, endLeg ??= EndLeg);
    }

    public void SearchAttackTarget()
    {
        CurAttackTarget = FindNPC().Alive() ?? SeachOneActorInRange((Fix64)searchRange, AttackTarget.AT_Player, true);
        if (CurAttackTarget.Alive() is null && IsIdle())
            patroling = false;
    }

    /// <summary>The leash: long for a locked target, while any other is chosen anew with every step off the centre.</summary>
    public void TickImpl()
    {
        if (CurAttackTarget.Alive() is null)
            return;
        float near = agent?.stoppingDistance ?? 0;
        Fix64 leash = (Fix64)(IsLockedAttackTarget() && sqrMaxTraceRange > 0 ? sqrMaxTraceRange : near * near);
        if (((FixVector2)centerPoint - LogicPos).sqrMagnitude <= leash)
            return;
        CurAttackTarget = null;
        patroling = false;
        SearchAttackTarget();
    }

    public void Behit_EventCallback(object[] p) => NoticeHit(p, ref isBeHit);

    public override void InitImpl()
    {
        base.InitImpl();
        sqrMaxTraceRange = maxTraceRange * maxTraceRange;
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
    }

    public override void SpawnImpl()
    {
        LoadHPBar("HP_Bar_Tower", "HP_Bar_Enemy_Tower");
        base.SpawnImpl();
        InitMiniMapIcon(true);
    }

    public override void Tick()
    {
        isBeHit = false;
        if (IsAlive)
        {
            if (!patroling)
                Patrol();
            Guard();
            ShowWarning();
        }
        ShowMiniMapHP();
        base.Tick();
    }

    public override void DeathImpl()
    {
        UIBattle.Ins.Alive()?.PlayDestroyDefenseUIAnim(GameManager.Ins.IsMainPlayerCamp(camp));
        warning?.Recycle();
        base.DeathImpl();
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_DEFENSE_TOWER_DEAD, this);
    }

    public override void OnRecycle()
    {
        warning?.Recycle();
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        base.OnRecycle();
    }

    private void EndLeg()
    {
        patroling = false;
        index++;
    }

    private AnimActorBase FindNPC() => SeachOneActorInRange((Fix64)searchRange, AttackTarget.AT_NPC, true);

    /// <summary>Followers are fought before heroes.</summary>
    private void Guard()
    {
        if (CurAttackTarget.Alive() is not { CanBeSearched: true } target)
        {
            SearchAttackTarget();
            return;
        }
        if (target.actorType == ActorType.Player && FindNPC().Alive() is { } npc)
            CurAttackTarget = npc;
        TickImpl();
        Fix64 range = (Fix64)searchRange;
        if (CurAttackTarget.Alive() is { CanBeSearched: true } enemy && (enemy.LogicPos - LogicPos).sqrMagnitude < range * range)
        {
            InnerAttack(LogicPos, GetTowardAttactTargetDir(out _));
            patroling = true;
            return;
        }
        CurAttackTarget = null;
        patroling = false;
        SearchAttackTarget();
    }
}
