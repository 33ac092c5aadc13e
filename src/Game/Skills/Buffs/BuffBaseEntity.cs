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
    [Authored] public string name;
    [Authored] public int priority;
    [Authored] public bool isDebuff;
    /// <summary>The text shown at the activation; 0 for none.</summary>
    [Authored] public int tipsID;

    public SubBuffEntityConfig[] subBuffConfigs;
    public List<BuffBaseEntity> overSubBuffs;
    public SubBuffEntityIns[] subBuffIns;
    public bool applySubBuffs;
    [Authored] public DependBuff[] dependBuffs;
    /// <summary>Applied to the host at every execution.</summary>
    [Authored] public BuffBase[] spawnBuffs;

    [Authored] public bool playerValid = true;
    [Authored] public bool monsterValid = true;
    [Authored] public bool NPCValid = true;
    [Authored] public bool towerValid;
    [Authored] public bool isApplyBrokensObstacle;
    [Authored] public bool isApplysGrass;
    [Authored] public TargetType targetType = TargetType.EnemyInRange;
    [Authored] public bool skillOwnerValid = true;
    [Authored] public bool isApplyMinHPAlly;

    [Authored] public int commonAttackTimes;
    public int curCommonAttackTimes;
    [Authored] public float commonAttackInterval;
    public Fix64 preCommonAttackTime;
    /// <summary>Most live copies of this meta buff at once; 0 for any number.</summary>
    [Authored] public int maxApplyAmount;

    [Authored] public float buffActivityRandom = 1.0f;
    [Authored] public BuffExecuteType activateType;
    [Authored] public int userCount;
    [Authored] public float targetCountRange;
    [Authored] public int targetCount;
    [Authored] public bool isEnemy = true;
    [Authored] public bool targetTypeHero = true;
    [Authored] public bool targetTypeNPC;
    [Authored] public bool targetTypeMonster;
    [Authored] public bool isHPRate;
    [Authored] public CompareType compareType = CompareType.GreaterThan;
    [Authored] public float hostHPPercent;
    [Authored] public string specialActiveBuffName;

    [Authored] public BuffCancelType cancelType = BuffCancelType.BCT_SkillFinished;
    [Authored] public bool isCommonAttackCancel;
    [Authored] public float enemyPlayerInRange;
    [Authored] public int cancelBeHitTimes;
    public int curCancelBeHitTimes;
    [Authored] public bool isTimeOutDuration = true;
    /// <summary>Counted from the application, activated or not; 0 for none.</summary>
    [Authored] public float timeOutDuration;
    public Fix64 curTimeOutTime;

    /// <summary>The host when it can move, else null.</summary>
    public MoveableAnimActor host;
    public AnimActorBase hostActorBase;

    [Authored] public float duration;
    public Fix64 curTime;
    [Authored] public bool isOverlap = true;
    /// <summary>Most buffs of this name on one host; 0 for any number.</summary>
    [Authored] public int maxOverlapCount;

    [Authored] public bool isExecContinuous;
    [Authored] public bool isImmediatelyExecute;
    [Authored] public float execContinuousInterval;
    public Fix64 curExeContinuousTime;
    [Authored] public int execContinuousCommonAttackTimes;
    public int curExecCommonAttackTimes;
    [Authored] public int execContinuousBehitTimes;
    public int curBehitTimes;
    public int curUserCount;
    [NoState] public bool isBehitEventCallbackProcessed;
    [Authored] public bool isKillExec;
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

    [Authored, TemplateName] public string effectName;
    public ParticleSystem effect;
    [Authored] public bool isFollow = true;
    [Authored, TemplateName] public string executeEffectName;
    public ParticleSystem executeEffect;
    [Authored] public bool isExecEffectFollow = true;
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
