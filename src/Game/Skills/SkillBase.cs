using ZyQ;

namespace ZyQBase;

/// <summary>A skill in the battle: a shot, an area, a dash, a trap, a pickup. It lives on a pooled template.</summary>
public abstract partial class SkillBase : ActorBase
{
    /// <summary>The template's path, written at every spawn.</summary>
    [Authored] public string skillResId;

    [Authored] public CastType castType = CastType.HolderTransform;
    [Authored] public Vec2 selectDirectionRangeSize = new(200, 100);
    [Authored, TemplateName] public string indicatorRes;
    [Authored] public float indicatorResOffsetY;
    [Authored] public CastTargetType castTargetType = CastTargetType.Enemy;
    [Authored] public bool destroyByHolderDeath = true;
    [Authored] public bool castEndSkillByHolderDeath = true;
    [Authored] public bool dispatchAttackEnemyEvent;

    [Authored] public bool isApplyNPC = true;
    [Authored] public bool isApplyWildMonster = true;
    [Authored] public bool isApplyTown = true;
    [Authored] public bool isOnlyApplyTown;
    [Authored] public bool isApplyBrokenObstacle = true;
    [Authored] public bool isApplyGrass;

    [Authored] public float duration = 1;
    [Authored] public float rangeRadius = 100;
    /// <summary>Actors closer than this are not hit.</summary>
    [Authored] public float rangeInnerRadius;
    public float sqrRangeInnerRadius;
    [Authored] public float selectedRadius = 200;
    [Authored] public int costMP = 10;
    [Authored] public int atkPower = 70;
    /// <summary>The attack power of this use.</summary>
    public int curAtkPower;
    [Authored] public float CD = 2;

    [Authored] public float delayTime;
    [Authored] public float postDuration;
    [Authored] public bool playEffectInDelayDuraion;
    [Authored] public bool followHolderInDelayDuraion;
    [Authored, TemplateName] public string delayEffect;
    [Authored] public bool delayEffectUsePlayerPos;
    [Authored] public bool delayEffectRotate = true;
    [Authored] public Vec2 delayEffectoffset;

    [Authored, TemplateName] public string skillEndUseSkill;
    [Authored] public int maxAccumlateCount;
    [Authored] public int baseAccumlateCount;
    [Authored] public float accumCD;

    [Authored, TemplateName] public string linkedSkill;
    [Authored] public bool autoCastLinkedSkillByDurationIsOver = true;
    [Authored] public bool autoCastLinkedSkillByAttackDestroy;
    [Authored] public bool isChargeLinked;
    [Authored] public string chargeLinkedAnimName;
    [Authored] public bool anywayCastLinkedSkill;
    [Authored] public ChargeParamList chargeParamList;
    [Authored] public ChargeRateSkillList chargeRateSkillList;

    [Authored, TemplateName] public string triggerSkillResId;
    [Authored] public ConditionTriggerType conditionTriggerType = ConditionTriggerType.Hit;
    [Authored] public float triggerSkillCD = 2;
    public bool alreadyTriggerSkill;

    [Authored, TemplateName] public string pressChargeSkillResId;
    [Authored] public float pressChargeDuration;
    [Authored] public ChargeParamList pressChargeParamList;

    [Authored] public float attackDelayTime;
    /// <summary>How long hits stay possible; 0 stands for the whole duration.</summary>
    [Authored] public float attackDuration;
    [Authored] public bool isContinuous;
    [Authored] public float continuousDelayTime;
    [Authored] public bool isImmediatelyExecute;
    [Authored] public bool isAttackDestroy;
    [Authored] public bool hitFlash;
    [Authored, TemplateName] public string attackEffect;
    [Authored] public bool isTraceTarget;
    [Authored] public bool isAttackEffectRotate;
    [Authored] public string actorAnimName;

    /// <summary>Degrees per second.</summary>
    [Authored] public float rotateSpeed;
    [Authored] public FollowType followType = FollowType.None;
    [Authored] public bool destroyByFollowActorDeath;
    [Authored] public bool castEndSkillByFollowActorDeath;
    public AnimActorBase followActor;
    [Authored] public bool isUseHolderForwardDir;
    [Authored] public Vec2 offset;
    public Vec2 initDir;
    /// <summary>What hits are searched with; null for a skill that touches nobody.</summary>
    public Shape _collider;

    [Authored] public Sprite icon;
    [Authored] public AudioClip clip;
    [Authored] public bool forcePlayClip;
    [Authored] public MixerGroup mixerGroup;
    [Authored] public float volume = 1;

    [Authored, TemplateName] public string allyPlayEffect;
    [Authored] public bool allyPlayEffectFollow;
    [Authored, TemplateName] public string enemyPlayEffect;
    [Authored] public bool enemyPlayEffectFollow;
    public ParticleSystem allyPlayEffectObj;
    public ParticleSystem enemyPlayEffectObj;
    [Authored, TemplateName] public string orbitEffectRes;
    [Authored] public float orbitTime;
    public OrbitEffect orbitEffect;

    /// <summary>The emitter on the same object, which enters itself here.</summary>
    public SkillEmmiter emmiter;

    public bool ignoreHolderDead;
    [Authored] public AttackType skillAttackType = AttackType.Skill;
    public AnimActorBase holder;

    // Null as long as the template has no buff of that kind.
    public List<BuffBaseEntity> selfBuffs;
    public List<BuffBaseEntity> enemyBuffs;
    public List<BuffBaseEntity> ourBuffs;
    public List<BuffBaseEntity> commonAttackBuffs;
    public List<BuffBaseEntity> ourMinHPBuffs;

    public bool isSkillAttackValid;
    public ParticleSystem delayEffectComp;
    [Authored] public string[] breakSkillBuff;
    [Authored, TemplateName] public string[] breakSkill;
    public Action finishedCallback;
    /// <summary>The skill is live: the registry ticks it.</summary>
    public bool isAddSkillList;

    [Authored] public CampType campType = CampType.Enemy;
    [Authored] public SelectTargetType rangeType = SelectTargetType.MinHp;
    /// <summary>Spawned by the emoji command, which names its template.</summary>
    [Authored] public bool isEmoji;
    [Authored] public bool canBeCached = true;
    [Authored] public bool canCacheSkill = true;
    [Authored] public SkillItemType itemType = SkillItemType.None;
    [Authored, TemplateName] public string skillCardResID;

    [Authored] public int preloadAmount = 1;
    [Authored] public int cullAbove = 1;
    [Authored] public int cullDelay = 5;
    [Authored] public int cullMaxPerPass = 1;

    /// <summary>The layers that hits search.</summary>
    public int contactFilter;
    public readonly bool isProjectile;
    public bool inMainPlayerView;
    public bool isHide;

    public List<AnimActorBase> preColliderActors = new();
    public List<AnimActorBase> curColliderActors = new();

    public Fix64 continuousDelayTimeTick;
    public Fix64 attackDelayTickTime;
    public Fix64 attackDurationTickTime;
    public Fix64 durationTickTime;
    public Fix64 delayTickTime;
    /// <summary>The delay is over and the skill has emitted.</summary>
    public bool skillEffective = true;
    public Vec2 delayEffectWorldOffset;

    /// <summary>Raised at every spawn, so that a reference kept from an earlier life of the pooled object is told apart.</summary>
    public int lifeNumber;

    // Here rather than at the creation, since templates are asked as well.
    protected SkillBase() => isProjectile = this is SkillBullet;

    public virtual Fix64 RangeRadius
    {
        get => (Fix64)rangeRadius;
        set => rangeRadius = (float)value;
    }

    public AttackType SkillAttackType
    {
        get => skillAttackType;
        set => skillAttackType = value;
    }

    public bool IsProjectile => isProjectile;
    public bool SkillEffective => skillEffective;
    public bool IsSkillAttackValid => Active && isSkillAttackValid;

    public bool isHaloBuff
    {
        get => itemType == SkillItemType.Halo;
        set => itemType = value ? SkillItemType.Halo : SkillItemType.None;
    }

    public bool isSkillCard
    {
        get => itemType == SkillItemType.SkillCard;
        set => itemType = value ? SkillItemType.SkillCard : SkillItemType.None;
    }

    public bool isTrap
    {
        get => itemType == SkillItemType.Trap;
        set => itemType = value ? SkillItemType.Trap : SkillItemType.None;
    }

    public bool IsDurationOver => durationTickTime >= (Fix64)duration;
    public Fix64 RemainDuration => Fix64Tools.Max(Fix64.Zero, (Fix64)duration - durationTickTime);
    public bool IsAccumulable => maxAccumlateCount > 0;
    public bool IsDirectionCastType =>
        castType is CastType.SelectDirection or CastType.SelectDirectionRange or CastType.SelectDirectionFan;
}
