/*
 * Moves a jungle monster between its spawn point and its prey, and through death back to life. A
 * hit locks the attacker, and TickImpl decides in each step whether the monster must turn back;
 * forceGobackSpawnPoint remembers a lost target until a path home runs or the monster stands
 * there. GobackSpawnPoint walks, or closes a short gap by putting it in place. DeathImpl leads to
 * OnWildDeath, which derived classes may replace, and the timer started there ends in
 * RespawnAtHome.
 */
namespace ZyQ;

/// <summary>A jungle monster: answers hits, goes home when drawn too far, and comes back after its death.</summary>
public partial class WildMonster : PlayerBase
{
    /// <summary>0 or less: it never follows.</summary>
    [Authored] public float maxTraceRange;

    /// <summary>Cast for the killer's camp at death; empty for none.</summary>
    [Authored, TemplateName] public string buffSkillId;

    /// <summary>Seconds; set by the mode.</summary>
    public int respawnTime;

    protected float sqrMaxTraceRange;

    /// <summary>It has lost its target and must go home.</summary>
    protected bool forceGobackSpawnPoint;

    protected FixVector2 initDir;
    protected string functionName;

    /// <summary>The countdown on the minimap.</summary>
    protected MinimapCDIcon CD;

    private Action faceHome;

    public WildMonster() => actorType = ActorType.Monster;

    /// <summary>What is left of a chase leads elsewhere.</summary>
    private bool IsOnWayHome => agent is { hasPath: true } own && own.primeGoal == (FixVector2)spawnPoint;

    public void SetFunctionName(string v)
    {
        functionName = v;
        SetRoleName(v, "Text", "", "", false);
    }

    public void SetInitDir(FixVector2 dir)
    {
        initDir = dir;
        FaceDir(dir);
    }

    /// <summary>A place one or two cells away has no path: the monster is put there, and drawn going.</summary>
    public void GobackSpawnPoint()
    {
        // Beyond the range this is called step after step; a walk home under way must not be
        // started anew.
        if (IsOnWayHome)
            return;
        var home = (FixVector2)spawnPoint;
        // A true answer is not enough: without a path on the agent, the short gap is tried next.
        if (StartPathFinding(home, false, faceHome ??= FaceHome) && agent is { hasPath: true })
            return;
        if (IsBeside(home))
        {
            LogicPos = home;
            FaceHome();
        }
    }

    public void Behit_EventCallback(object[] p)
    {
        if (!ReferenceEquals(p[0], this))
            return;
        if (CommonHelper.GetActuralAttackActor(CurAttackActor).Alive() is { CanBeSearched: true } attacker && !IsLockedOn(attacker))
            LockAttackTarget(attacker, true);
    }

    public override void InitImpl()
    {
        sqrMaxTraceRange = maxTraceRange > 0 ? maxTraceRange * maxTraceRange : 0;
        // Without a trace range it does not listen, so Behit_EventCallback locks no attacker for
        // it.
        if (sqrMaxTraceRange > 0)
            BattleEventSystem.AddEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        base.InitImpl();
    }

    public override void SpawnImpl()
    {
        LoadHPBar("HP_Bar_Enemy_Mst", "HP_Bar_Enemy_Mst");
        // Summoned units use the same bar and switch these strips on; a wild monster has no life
        // time to show.
        tmHPBar.Alive()?.Child("Time_Bar").Alive()?.SetActive(false);
        tmHPBar.Alive()?.Child("Time_Bar_BG").Alive()?.SetActive(false);
        base.SpawnImpl();
        InitMiniMapIcon(true);
        // The bar has just been loaded, so the name is written again.
        SetFunctionName(functionName);
    }

    public override void Tick()
    {
        AutoUseSkill();
        TickImpl();
        base.Tick();
    }

    /// <summary>The rule by which it goes home.</summary>
    public virtual void TickImpl()
    {
        if (IsDead)
            return;
        Fix64 away = (LogicPos - (FixVector2)spawnPoint).sqrMagnitude;
        bool isLocked = IsLockedAttackTarget();
        if (!forceGobackSpawnPoint || isLocked)
        {
            if (sqrMaxTraceRange > 0)
            {
                // With a range of 200 it may chase while the square is at most 40000. Beyond that
                // it drops the target and turns back; coming inside again does not call off the
                // walk here.
                if (away <= (Fix64)sqrMaxTraceRange)
                    return;
                ClearLockedAttackTarget();
                GobackSpawnPoint();
                return;
            }
        }
        else if (IsOnWayHome)
        {
            // The walk itself leads home now, so the reminder can go before it arrives.
            forceGobackSpawnPoint = false;
            return;
        }
        // Reached by a monster that never follows, or by one with a lost target and no walk home
        // yet. Without an agent only the exact spot counts as home.
        Fix64 near = (Fix64)(agent?.stoppingDistance ?? 0);
        if (away > near * near)
            GobackSpawnPoint();
        else
            forceGobackSpawnPoint = false;
    }

    public override void OnSearching()
    {
        if (IsLockedAttackTarget())
        {
            preLockedAttackTargetPos = FixVector2.zero;
            return;
        }
        // Its prey hides, or has fallen.
        ClearLockedAttackTarget();
        forceGobackSpawnPoint = true;
    }

    public override void OnLostLockedTarget() => forceGobackSpawnPoint = true;

    public override void DeathImpl()
    {
        forceGobackSpawnPoint = false;
        base.DeathImpl();
        OnWildDeath();
    }

    public override void OnDeath()
    {
        if (CommonHelper.GetActuralAttackActor(CurAttackActor).Alive() is { } killer)
        {
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_KILL_MONSTER, killer);
            if (!string.IsNullOrEmpty(buffSkillId))
                SkillManager.SpawnSkill(buffSkillId, killer.camp, LogicPos, FixVector2.zero, killer);
        }
        base.OnDeath();
    }

    /// <summary>The reward, and the way back to life.</summary>
    public virtual void OnWildDeath()
    {
        // The icon is kept from one death to the next and destroyed in OnRecycle.
        if (CD.Alive() is null)
            CD = UIBattle.Ins.Alive()?.miniMap.Alive()?.CreateCDIcon((Vec3)spawnPoint);
        CD.Alive()?.SetActive(true);
        AutoTick.New(respawnTime, elapsed => CD.Alive()?.UpdateCD(elapsed / respawnTime), () =>
        {
            CD.Alive()?.SetActive(false);
            RespawnAtHome();
        });
    }

    public override void OnRecycle()
    {
        CD.Alive()?.Object.DestroyNow();
        CD = null;
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        base.OnRecycle();
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog("WildMonster->forceGobackSpawnPoint:" + forceGobackSpawnPoint + ",initDir:" + initDir);
        base.WriteLogicLog();
    }

    /// <summary>False when the round has ended meanwhile.</summary>
    protected bool RespawnAtHome()
    {
        // The timer may end after the monster or the round is gone.
        if (this.Alive() is null || GameManager.Ins.Alive() is not { isRoundProcessing: true })
            return false;
        Respawn(spawnPoint);
        FaceHome();
        return true;
    }

    private void FaceHome()
    {
        if (initDir != FixVector2.zero)
            FaceDir(initDir);
    }

    private bool IsBeside(FixVector2 place)
    {
        const int cells = 2;
        FixVector2 way = place - LogicPos;
        // Each axis is tested alone and the edge is excluded: with cells of 10 the reach is 30, so
        // (25, 20) counts as beside and (30, 0) does not.
        Fix64 reach = (Fix64)(NavMap.gridSize * (cells + 1));
        return Fix64.Abs(way.x) < reach && Fix64.Abs(way.y) < reach;
    }
}
