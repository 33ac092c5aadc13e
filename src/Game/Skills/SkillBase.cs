using ZyQ;

namespace ZyQBase;

/// <summary>A skill in the battle: a shot, an area, a dash, a trap, a pickup. It lives on a pooled template.</summary>
public abstract partial class SkillBase : ActorBase
{
    /// <summary>The template's path, written at every spawn.</summary>
    [Authored] public string skillResId;

    /// <summary>How the player aims it.</summary>
    [Authored] public CastType castType = CastType.HolderTransform;
    /// <summary>The aim's line: how long and how wide.</summary>
    [Authored] public Vec2 selectDirectionRangeSize = new(200, 100);
    /// <summary>The mark on the ground while aiming; without one the kind of aim picks it.</summary>
    [Authored, TemplateName] public string indicatorRes;
    /// <summary>Lifts that mark.</summary>
    [Authored, Signed] public float indicatorResOffsetY;
    /// <summary>Whom it touches. Whom the aim looks for says <see cref="campType"/>.</summary>
    [Authored] public CastTargetType castTargetType = CastTargetType.Enemy;
    /// <summary>Ends with its wielder's life.</summary>
    [Authored] public bool destroyByHolderDeath = true;
    /// <summary>The skill that follows comes also when the wielder's death ends this one.</summary>
    [Authored] public bool castEndSkillByHolderDeath = true;
    /// <summary>Tells the battle of each hit, for buffs that wait for one.</summary>
    [Authored] public bool dispatchAttackEnemyEvent;

    /// <summary>Summoned creatures can be hit.</summary>
    [Authored] public bool isApplyNPC = true;
    [Authored] public bool isApplyWildMonster = true;
    /// <summary>Guards, towers and bases can be hit.</summary>
    [Authored] public bool isApplyTown = true;
    /// <summary>Nothing but them.</summary>
    [Authored] public bool isOnlyApplyTown;
    /// <summary>Breaks crates, barrels and the like.</summary>
    [Authored] public bool isApplyBrokenObstacle = true;
    /// <summary>Cuts down bushes.</summary>
    [Authored] public bool isApplyGrass;

    /// <summary>Seconds that it lives, counted from the end of the delay.</summary>
    [Authored] public float duration = 1;
    /// <summary>The area's size for those that have one. What is hit is decided by the collider.</summary>
    [Authored] public float rangeRadius = 100;
    /// <summary>Actors closer than this are not hit.</summary>
    [Authored] public float rangeInnerRadius;
    public float sqrRangeInnerRadius;
    /// <summary>How far away it can be aimed.</summary>
    [Authored] public float selectedRadius = 200;
    /// <summary>A row in the tables goes before it, as with the cool-down.</summary>
    [Authored] public int costMP = 10;
    /// <summary>What a hit takes away before armour.</summary>
    [Authored] public int atkPower = 70;
    /// <summary>The attack power of this use.</summary>
    public int curAtkPower;
    /// <summary>Seconds until the next use.</summary>
    [Authored] public float CD = 2;

    /// <summary>Seconds between the order and the effect: time to see it coming.</summary>
    [Authored] public float delayTime;
    /// <summary>Seconds after the delay in which the wielder can't do anything else.</summary>
    [Authored] public float postDuration;
    /// <summary>The effects of the template play from the order on.</summary>
    [Authored] public bool playEffectInDelayDuraion;
    /// <summary>It starts from where the wielder is when the delay ends, not from where he gave the order.</summary>
    [Authored] public bool followHolderInDelayDuraion;
    /// <summary>Warns of it during the delay.</summary>
    [Authored, TemplateName] public string delayEffect;
    /// <summary>The warning lies under the wielder, not where the skill will strike.</summary>
    [Authored] public bool delayEffectUsePlayerPos;
    /// <summary>The warning points the way of the skill.</summary>
    [Authored] public bool delayEffectRotate = true;
    /// <summary>From that place.</summary>
    [Authored] public Vec2 delayEffectoffset;

    /// <summary>Follows when this one ends.</summary>
    [Authored, TemplateName] public string skillEndUseSkill;
    /// <summary>Uses that can be saved up; 0 for a plain cool-down.</summary>
    [Authored] public int maxAccumlateCount;
    /// <summary>Uses that are there after each return to life.</summary>
    [Authored] public int baseAccumlateCount;
    /// <summary>Seconds until one more use is saved.</summary>
    [Authored] public float accumCD;

    /// <summary>What a second press does while this one lives.</summary>
    [Authored, TemplateName] public string linkedSkill;
    /// <summary>It comes by itself when the time is up.</summary>
    [Authored] public bool autoCastLinkedSkillByDurationIsOver = true;
    /// <summary>It comes by itself when a hit ends this one.</summary>
    [Authored] public bool autoCastLinkedSkillByAttackDestroy;
    /// <summary>The wielder stands and charges until the second press.</summary>
    [Authored] public bool isChargeLinked;
    /// <summary>What he does meanwhile.</summary>
    [Authored, ClipName] public string chargeLinkedAnimName;
    /// <summary>An interrupted charge fires with what it has.</summary>
    [Authored] public bool anywayCastLinkedSkill;
    /// <summary>What grows with the charge.</summary>
    [Authored] public ChargeParamList chargeParamList;
    /// <summary>Another follow-up for each share of the charge, the smallest first.</summary>
    [Authored] public ChargeRateSkillList chargeRateSkillList;

    /// <summary>Takes this skill's button for a while, once its condition is met.</summary>
    [Authored, TemplateName] public string triggerSkillResId;
    /// <summary>What has to happen for it.</summary>
    [Authored] public ConditionTriggerType conditionTriggerType = ConditionTriggerType.Hit;
    /// <summary>Seconds until the button is itself again.</summary>
    [Authored] public float triggerSkillCD = 2;
    public bool alreadyTriggerSkill;

    /// <summary>What runs while the button is held; the skill itself goes off when it is let go.</summary>
    [Authored, TemplateName] public string pressChargeSkillResId;
    /// <summary>Seconds until the charge is full.</summary>
    [Authored] public float pressChargeDuration;
    /// <summary>What grows with it.</summary>
    [Authored] public ChargeParamList pressChargeParamList;

    /// <summary>Seconds after the delay before it begins to hit.</summary>
    [Authored] public float attackDelayTime;
    /// <summary>How long hits stay possible; 0 stands for the whole duration.</summary>
    [Authored] public float attackDuration;
    /// <summary>Hits everybody inside again and again.</summary>
    [Authored] public bool isContinuous;
    /// <summary>Seconds between those hits.</summary>
    [Authored] public float continuousDelayTime;
    /// <summary>The first of them comes at once.</summary>
    [Authored] public bool isImmediatelyExecute;
    /// <summary>The first hit ends it.</summary>
    [Authored] public bool isAttackDestroy;
    /// <summary>Whoever is hit lights up.</summary>
    [Authored] public bool hitFlash;
    /// <summary>Plays on whoever is hit.</summary>
    [Authored, TemplateName] public string attackEffect;
    /// <summary>Nothing reads it.</summary>
    [Authored] public bool isTraceTarget;
    /// <summary>That effect points the way of the blow.</summary>
    [Authored] public bool isAttackEffectRotate;
    /// <summary>What the wielder does.</summary>
    [Authored, ClipName] public string actorAnimName;

    /// <summary>Degrees per second.</summary>
    [Authored, Signed] public float rotateSpeed;
    /// <summary>What carries it along: nobody, the wielder, or the first one it hits.</summary>
    [Authored] public FollowType followType = FollowType.None;
    /// <summary>Ends when whoever carries it falls.</summary>
    [Authored] public bool destroyByFollowActorDeath;
    /// <summary>The skill that follows comes then, too.</summary>
    [Authored] public bool castEndSkillByFollowActorDeath;
    public AnimActorBase followActor;
    /// <summary>Turns the way its wielder looks.</summary>
    [Authored] public bool isUseHolderForwardDir;
    /// <summary>From whom it follows; for a shot, from where it starts.</summary>
    [Authored] public Vec2 offset;
    public Vec2 initDir;
    /// <summary>What hits are searched with; null for a skill that touches nobody.</summary>
    public Shape _collider;

    /// <summary>On its button and its card.</summary>
    [Authored] public Sprite icon;
    /// <summary>Heard as it begins.</summary>
    [Authored] public AudioClip clip;
    /// <summary>Is heard from everywhere on the map.</summary>
    [Authored] public bool forcePlayClip;
    [Authored] public MixerGroup mixerGroup;
    [Authored, Share] public float volume = 1;

    /// <summary>Flies from the wielder to the target before the effect.</summary>
    [Authored, TemplateName] public string orbitEffectRes;
    /// <summary>Seconds of that flight.</summary>
    [Authored] public float orbitTime;
    public OrbitEffect orbitEffect;

    /// <summary>The emitter on the same object, which enters itself here.</summary>
    public SkillEmmiter emmiter;

    public bool ignoreHolderDead;
    /// <summary>As which kind of blow it counts for buffs that answer only one kind.</summary>
    [Authored] public AttackType skillAttackType = AttackType.Skill;
    public AnimActorBase holder;

    // Null as long as the template has no buff of that kind.
    public List<BuffBaseEntity> selfBuffs;
    public List<BuffBaseEntity> enemyBuffs;
    public List<BuffBaseEntity> ourBuffs;
    public List<BuffBaseEntity> commonAttackBuffs;
    public List<BuffBaseEntity> ourMinHPBuffs;

    public bool isSkillAttackValid;
    /// <summary>Buffs on the wielder that end it.</summary>
    [Authored] public string[] breakSkillBuff;
    /// <summary>Other skills of his that end it.</summary>
    [Authored, TemplateName] public string[] breakSkill;
    public Action finishedCallback;
    /// <summary>The skill is live: the registry ticks it.</summary>
    public bool isAddSkillList;

    /// <summary>Whom the automatic aim looks for.</summary>
    [Authored] public CampType campType = CampType.Enemy;
    /// <summary>Which of them it takes.</summary>
    [Authored] public SelectTargetType rangeType = SelectTargetType.MinHp;
    /// <summary>Spawned by the emoji command, which names its template.</summary>
    [Authored] public bool isEmoji;
    /// <summary>Ordered during another skill, it waits for its turn.</summary>
    [Authored] public bool canBeCached = true;
    /// <summary>Others may wait for this one to end.</summary>
    [Authored] public bool canCacheSkill = true;
    /// <summary>What it is when it lies on the ground.</summary>
    [Authored] public SkillItemType itemType = SkillItemType.None;
    /// <summary>What the card does that it gives.</summary>
    [Authored, TemplateName] public string skillCardResID;

    /// <summary>Copies made while the match loads.</summary>
    [Authored] public int preloadAmount = 1;
    /// <summary>Idle copies kept; more are thrown away, a few at a time.</summary>
    [Authored] public int cullAbove = 1;
    /// <summary>Seconds between two times that copies are thrown away.</summary>
    [Authored] public int cullDelay = 5;
    /// <summary>Copies thrown away at once.</summary>
    [Authored] public int cullMaxPerPass = 1;

    /// <summary>The layers that hits search.</summary>
    public int contactFilter;
    public readonly bool isProjectile;
    public bool inMainPlayerView;

    public List<AnimActorBase> preColliderActors = new();
    public List<AnimActorBase> curColliderActors = new();

    public Fix64 continuousDelayTimeTick;
    public Fix64 attackDelayTickTime;
    public Fix64 attackDurationTickTime;
    public Fix64 durationTickTime;
    public Fix64 delayTickTime;
    /// <summary>The delay is over and the skill has emitted.</summary>
    public bool skillEffective = true;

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
