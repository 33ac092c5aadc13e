/*
 * Carries a battle actor through its life: Init sets up skeleton and logic body once, OnSpawn
 * places it and resets its state, Tick runs each step, DeathImpl takes it out of the fight and
 * OnRecycle gives up its icons and hit point bar. Several fighting values exist as a base and a
 * current one. SpawnImpl and Tick copy bases to current values, and buffs then change only the
 * current ones. Subclasses hook in through the virtual methods.
 */
namespace ZyQ;

/// <summary>Every battle actor that has hit points and a skeletal animation.</summary>
public abstract partial class AnimActorBase : ActorBase
{
    /// <summary>
    /// Kept here as well as in the logic body, because the id may be set before that body exists;
    /// InitImpl hands it over later.
    /// </summary>
    private ushort _serverID;

    public ActorType actorType { get; protected set; }
    public bool isInited { get; protected set; }

    /// <summary>Also the sort key of the logic body, so that skill contacts come in the same order on every client.</summary>
    public ushort serverID
    {
        get => _serverID;
        set
        {
            _serverID = value;
            if (HasLogicObject())
                logicObject.SortKey = value;
        }
    }

    public int userID { get; set; }

    /// <summary>Names the art; the first part of its clip names.</summary>
    [Authored] public string resId;

    /// <summary>
    /// False while there is no game manager, so callers need no check of their own.
    /// </summary>
    public bool IsMe() => GameManager.Ins.Alive()?.IsMe(userID) ?? false;

    /// <summary>Runs <see cref="InitImpl"/> once per object.</summary>
    public void Init()
    {
        if (isInited)
            return;
        InitImpl();
        // Set only after InitImpl has returned; if that throws, the next Init runs it again.
        isInited = true;
    }

    public virtual void InitImpl()
    {
        BoneAnim = Object.GetInChildren<SkeletonAnimation>(inactive: true);
        mCurAnimName = "";
        // The body has to be requested before its sort key can be set, and it may still be absent
        // afterwards, hence the check.
        InitLogicObject(false, this);
        if (HasLogicObject())
            logicObject.SortKey = _serverID;
    }

    public void OnSpawn(FixVector2 pos)
    {
        ActiveLogicObject(true);
        EnableLogicCollision(true);
        Pos = pos;
        Enabled = true;
        IsAttackValid = true;
        // Comes last, so overrides find the actor already placed, enabled and with an active logic
        // body.
        SpawnImpl();
    }

    public virtual void SpawnImpl()
    {
        // Starts from zero so that the hit points are filled through IncreaseHP. With maxHP 100
        // and maxHPAdditive 20, the amount asked for is 120.
        hp = 0;
        curMaxHP = maxHP + maxHPAdditive;
        IncreaseHP(curMaxHP, false);
        curCriticalPower = criticalPower;
        curPyAtk = pyAtk;
        CurAttackRange = (Fix64)attackRange;
        ForgetHitter();
        IsBehitValid = true;
        // Worked out once per spawn, so a later change of beAttackRadius has no effect on it until
        // the next one. Both factors are converted first, which keeps the product in fixed point.
        SqrBeAttackRadius = (Fix64)beAttackRadius * (Fix64)beAttackRadius;
        HideLook(false);
        forceInvisible = false;
        IsHideInGrass = false;
        hitFlashTickTime = Fix64.Zero;
        immuneBuffType = ClearBuffType.CBT_None;
        // The setter also drops a lock left over from the former life.
        CurAttackTarget = null;
        EndRecoil();
        ApplyMeshColor();
    }

    /// <summary>The rates go back to their bases; the buffs, which tick next, set them anew for as long as they last.</summary>
    public override void Tick()
    {
        // Everything a buff may change for a time is reset before the buffs tick. A value reset
        // after them would lose their effect for the step, and one not reset would keep it after
        // the buff has ended.
        IsDisableUseSkill = false;
        IsAttackValid = IsBehitValid = CanSearchEnemy = true;
        curCriticalPower = criticalPower;
        curPyAtk = pyAtk;
        CurCriticalRate = criticalRate;
        RetaliationType = VampireAttackType = AttackType.None;
        RateMissAllDamage = BuffBaseEntity.rateMissAllDamageDefault;
        RetaliationDamageRate = BuffBaseEntity.retaliationDamageRateDefault;
        IncreaseHPRate = BuffBaseEntity.increaseHPRateDefault;
        DamageRate = BuffBaseEntity.damageRateDefault;
        DamageAvoidRate = BuffBaseEntity.damageAvoidRateDefault;
        VampireRate = BuffBaseEntity.vampireRateDefault;
        CurAttackRange = (Fix64)attackRange;

        // Dead actors and those hidden in grass keep the visibility they have. For the others it
        // is switched on before the buffs tick, so a buff can still take it away in the same step.
        if (hp > 0 && !IsHideInGrass)
        {
            Visible = true;
            CanBeSearched = true;
            ShowHPBar(true);
        }
        meshColor.A = 1;
        _buffMgr?.Tick();
        // The last subtraction may take the time slightly below zero, so test for greater than
        // zero, not for equality.
        if (hitFlashTickTime > 0)
            hitFlashTickTime -= GameTime.deltaTime;
        // Follows the buffs, so that it works with the mesh colour as they have left it.
        ShowBody();
        UpdateMiniMapPos();
    }

    public virtual void DeathImpl()
    {
        BuffDefenses.Clear();
        VampireAttackType = RetaliationType = AttackType.None;
        RateMissAllDamage = BuffBaseEntity.rateMissAllDamageDefault;
        // Must precede the plain reset below: that one lowers the lock flag, and without the flag
        // this call would return early and leave the own player's lock effect on screen. The reset
        // is still needed for a target that was not locked.
        ClearLockedAttackTarget();
        CurAttackTarget = null;
        ActiveLogicObject(false);
        _buffMgr?.Clear();
        hitFlashTickTime = Fix64.Zero;
        ApplyMeshColor();
        HasInvisibleBuff = false;
        ShowHPBar(false);
        VisibleMinimapIcon(false);
        VisibleForcesMaxIcon(false);
        GameLogicProcess.ClearActorLockEffect(this);
    }

    public override void OnRecycle()
    {
        // Cleared here too, so recycling does not depend on DeathImpl having run.
        _buffMgr?.Clear();
        Enabled = false;
        DestroyMiniMapIcons();
        RecycleHPBar();
        base.OnRecycle();
    }

    public override void WriteLogicLog()
    {
        buffMgr.WriteLogicLog(this);
        GameLogicProcess.WriteLogicLog(
            "AnimActorBase->attackPowerRate:" + AttackPowerRate + ",_userID:" + userID + ",_serverID:" + _serverID
            + ",canBeSearched:" + canBeSearched + ",canSearcheEnemy:" + CanSearchEnemy + ",curAttackRange:" + CurAttackRange
            + ",curCriticalRate:" + Text(CurCriticalRate) + ",hp:" + hp + ",damageAvoidRate:" + DamageAvoidRate + ",damageRate:" + DamageRate
            + ",defenseRate:" + DefenseRate + ",HasInvisibleBuff:" + HasInvisibleBuff + ",increaseHPRate:" + IncreaseHPRate
            + ",isBehitByMainTower:" + IsBehitByMainTower + ",isBehitValid:" + IsBehitValid + ",isDisableUseSkill:" + IsDisableUseSkill
            + ",isHideInGrass:" + IsHideInGrass + ",rateMissAllDamage:" + RateMissAllDamage + ",retaliationDamageRate:" + RetaliationDamageRate
            + ",retaliationType:" + RetaliationType + ",vampireAttackType:" + VampireAttackType + ",vampireRate:" + VampireRate
            + ",isVisible:" + Visible + ",_curAttackActorPos:" + FormattableString.Invariant($"({curAttackActorPos.X:0.0}, {curAttackActorPos.Y:0.0})")
            + ",curCriticalPower:" + curCriticalPower + ",curMaxHP:" + curMaxHP + ",curPyAtk:" + curPyAtk + ",immuneBuffType:" + immuneBuffType
            + ",lockAttackTarget:" + lockAttackTarget + ",maxHPAdditive:" + maxHPAdditive + ",preLockedAttackTargetPos:" + preLockedAttackTargetPos);
        base.WriteLogicLog();
    }

    public virtual bool InMapDisplayRange(ActorBase actor) => true;

    /// <summary>
    /// Writes one half as 0.5 on every machine, where the local culture might give 0,5.
    /// </summary>
    protected static string Text(float value) => value.ToString(System.Globalization.CultureInfo.InvariantCulture);
}
