namespace ZyQ;

/// <summary>An effect that lives on an actor for a while. Types fill in the hooks; the rest is shared.</summary>
public partial class BuffBaseEntity : IDisposable
{
    // What the host starts every logic step with, before its buffs write these values again.
    public static readonly Fix64 rateMissAllDamageDefault = Fix64.Zero;
    public static readonly Fix64 increaseHPRateDefault = Fix64.One;
    public static readonly Fix64 damageRateDefault = Fix64.One;
    public static readonly Fix64 damageAvoidRateDefault = Fix64.Zero;
    public static readonly Fix64 vampireRateDefault = Fix64.Zero;
    public static readonly Fix64 retaliationDamageRateDefault = Fix64.One;

    /// <summary>Constructed less disposed buffs, for debugging.</summary>
    public static int aliveBuffEntities;

    [NoState] public bool disposed;
    /// <summary>The place of the component on its template, by which the meta buff is found again.</summary>
    public ushort id;
    /// <summary>What other buffs and skills know it by, and by which equal ones are counted.</summary>
    [Authored] public string name;
    /// <summary>A cleansing takes the highest first.</summary>
    [Authored] public int priority;
    /// <summary>Harm: can be cleansed, and kept away by immunity.</summary>
    [Authored] public bool isDebuff;
    /// <summary>The text shown at the activation; 0 for none.</summary>
    [Authored] public int tipsID;

    public SubBuffEntityConfig[] subBuffConfigs;
    public List<BuffBaseEntity> overSubBuffs;
    public SubBuffEntityIns[] subBuffIns;
    public bool applySubBuffs;
    /// <summary>Without these on him nobody gets it.</summary>
    [Authored] public DependBuff[] dependBuffs;
    /// <summary>Applied to the host at every execution.</summary>
    [Authored] public BuffBase[] spawnBuffs;

    /// <summary>May be put on heroes.</summary>
    [Authored] public bool playerValid = true;
    [Authored] public bool monsterValid = true;
    [Authored] public bool NPCValid = true;
    /// <summary>May be put on buildings.</summary>
    [Authored] public bool towerValid;
    /// <summary>May be put on crates, barrels and the like.</summary>
    [Authored] public bool isApplyBrokensObstacle;
    /// <summary>May be put on bushes.</summary>
    [Authored] public bool isApplysGrass;
    /// <summary>To whom the skill gives it.</summary>
    [Authored] public TargetType targetType = TargetType.EnemyInRange;
    /// <summary>The skill's wielder may get it, too.</summary>
    [Authored] public bool skillOwnerValid = true;
    /// <summary>Only to the friend who needs it most.</summary>
    [Authored] public bool isApplyMinHPAlly;

    /// <summary>Only with each so-many-th plain strike.</summary>
    [Authored] public int commonAttackTimes;
    public int curCommonAttackTimes;
    /// <summary>Seconds at least between two strikes that give it.</summary>
    [Authored] public float commonAttackInterval;
    public Fix64 preCommonAttackTime;
    /// <summary>Most live copies of this meta buff at once; 0 for any number.</summary>
    [Authored] public int maxApplyAmount;

    /// <summary>The chance that it works at all, up to 1.</summary>
    [Authored, Share] public float buffActivityRandom = 1.0f;
    /// <summary>What has to happen before it begins.</summary>
    [Authored] public BuffExecuteType activateType;
    /// <summary>How often that has to happen, for skills used and strikes.</summary>
    [Authored] public int userCount;
    /// <summary>How near the counted actors have to be.</summary>
    [Authored] public float targetCountRange;
    /// <summary>How many of them it takes.</summary>
    [Authored] public int targetCount;
    /// <summary>Counts enemies; off, friends.</summary>
    [Authored] public bool isEnemy = true;
    /// <summary>Which kinds of actors are counted.</summary>
    [Authored] public bool targetTypeHero = true;
    [Authored] public bool targetTypeNPC;
    [Authored] public bool targetTypeMonster;
    /// <summary>Compares shares of the hit points, not the points.</summary>
    [Authored] public bool isHPRate;
    /// <summary>How the count, or the hit points, have to compare.</summary>
    [Authored] public CompareType compareType = CompareType.GreaterThan;
    /// <summary>The share of the hit points that it is about; 0.3 is 30 %.</summary>
    [Authored, Share] public float hostHPPercent;
    /// <summary>The buff whose arrival sets it off.</summary>
    [Authored] public string specialActiveBuffName;

    /// <summary>What ends it.</summary>
    [Authored] public BuffCancelType cancelType = BuffCancelType.BCT_SkillFinished;
    /// <summary>Plain strikes end it as skills do.</summary>
    [Authored] public bool isCommonAttackCancel;
    /// <summary>How near an enemy hero may come before it ends.</summary>
    [Authored] public float enemyPlayerInRange;
    /// <summary>Hits that end it.</summary>
    [Authored] public int cancelBeHitTimes;
    public int curCancelBeHitTimes;
    /// <summary>Off, the time below ends nothing.</summary>
    [Authored] public bool isTimeOutDuration = true;
    /// <summary>Counted from the application, activated or not; 0 for none.</summary>
    [Authored] public float timeOutDuration;
    public Fix64 curTimeOutTime;

    /// <summary>The host when it can move, else null.</summary>
    public MoveableAnimActor host;
    public AnimActorBase hostActorBase;

    /// <summary>Seconds; for those that end by time.</summary>
    [Authored] public float duration;
    public Fix64 curTime;
    /// <summary>One skill may put several on the same host.</summary>
    [Authored] public bool isOverlap = true;
    /// <summary>Most buffs of this name on one host; 0 for any number.</summary>
    [Authored] public int maxOverlapCount;

    /// <summary>Works again and again; off, once.</summary>
    [Authored] public bool isExecContinuous;
    /// <summary>The first time at once.</summary>
    [Authored] public bool isImmediatelyExecute;
    /// <summary>Seconds between two times.</summary>
    [Authored] public float execContinuousInterval;
    public Fix64 curExeContinuousTime;
    /// <summary>Works with each so-many-th plain strike of the host.</summary>
    [Authored] public int execContinuousCommonAttackTimes;
    public int curExecCommonAttackTimes;
    /// <summary>Works with each so-many-th hit that he takes.</summary>
    [Authored] public int execContinuousBehitTimes;
    public int curBehitTimes;
    public int curUserCount;
    [NoState] public bool isBehitEventCallbackProcessed;
    /// <summary>Works when the host has beaten somebody, not at the start.</summary>
    [Authored] public bool isKillExec;
    /// <summary>Which kinds of the beaten count.</summary>
    [Authored] public bool killHero = true;
    [Authored] public bool killMonster = true;
    [Authored] public bool killNPC = true;

    /// <summary>The skill that applied the buff; may be null.</summary>
    public SkillBase skillOwner;
    /// <summary>The life of that skill in which it did so: skills are pooled and come back as others.</summary>
    [NoState] public int skillOwnerLife;
    /// <summary>What this copy was made from; null on a meta buff.</summary>
    public BuffBaseEntity metaBuff;
    public bool isPendingDelete;

    /// <summary>That effect goes where he goes.</summary>
    [Authored] public bool isExecEffectFollow = true;
    /// <summary>Tints the host.</summary>
    [Authored] public bool changeColor;
    [Authored] public Color color = new(0, 0, 0, 1);

    /// <summary>The live copies, on a meta buff.</summary>
    public int applyCount;
    /// <summary>Raised when the skill starts anew and counts from 0; copies from before no longer count.</summary>
    public int applyCountRound;
    public bool isApplied;

    public BuffBaseEntity()
    {
        aliveBuffEntities++;
    }

    public Fix64 CurTime
    {
        get => curTime;
        set => curTime = value;
    }

    public int ApplyCount
    {
        get => applyCount;
        set => applyCount = value;
    }

    public MoveableAnimActor Host => host;
    public AnimActorBase HostActorBase => hostActorBase;
}
