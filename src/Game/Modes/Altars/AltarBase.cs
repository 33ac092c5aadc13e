using ZyQBase;

namespace ZyQ;

/// <summary>A neutral building that opens some time after the start and then fights for itself.</summary>
public abstract partial class AltarBase : AnimActorBase
{
    /// <summary>Battle seconds before the altar first opens.</summary>
    [Authored] public int enableTime;

    /// <summary>The last seconds of a countdown, in which the hint is shown.</summary>
    [Authored] public int enableColdDownTime;

    /// <summary>Seconds before a destroyed altar opens again.</summary>
    [Authored] public int coldDownDuration;

    [Authored] public bool respawn = true;
    [Authored] public string dropSkillCardId;

    /// <summary>Seconds between destruction and drop.</summary>
    [Authored] public float dropSkillDelayTime = 3f;

    /// <summary>Seconds that a destroyed altar stays held before the cool-down.</summary>
    [Authored] public float attackTowerDuration;

    [Authored] public float searchRange;
    [Authored] public float commonAttackInterval = 2f;

    /// <summary>How long a common attack's animation takes.</summary>
    [Authored] public float commonAttackIntervalTime;

    [Authored] public float attackInterval = 2f;

    /// <summary>How long a main attack's animation takes.</summary>
    [Authored] public float attackIntervalAnimTime;

    [Authored] public List<string> commonHoldAnim = new();

    public bool firstEnable;
    public int curCountDown;

    /// <summary>Battle time gathered towards the next counted second.</summary>
    public Fix64 curCountDownTime;

    public bool isRespawning;
    public bool playedOverAnim;

    /// <summary>Battle time since destruction.</summary>
    public Fix64 curAttackTickTime;

    /// <summary>The camp whose skill destroyed the altar.</summary>
    public Camp holdCamp;

    public bool enableAttack;

    /// <summary>The next hit is answered at once.</summary>
    public bool isSearchRange = true;

    /// <summary>The last common-attack animation played.</summary>
    public int index = 1;

    public Fix64 curCommonAttackTime;
    public Fix64 curAttackTime;
    public bool playAnim;
    public Fix64 playAnimTime;
    public bool attackPlayAnim;
    public Fix64 attacPlayAnimTime;

    public bool IsOpen() => default /*shape*/;
    public virtual void StartAltar() { /*shape*/ }
    public virtual void FirstStartAltar() { /*shape*/ }

    public override void OnRecycle() { /*shape*/ }
    public override void WriteLogicLog() { /*shape*/ }
    public override void InitImpl() { /*shape*/ }
    public override void SpawnImpl() { /*shape*/ }
    public override bool InMapDisplayRange(ActorBase actor) => default /*shape*/;

    /// <param name="args">The actor that was hit comes first; its health is still the one before the hit.</param>
    protected abstract void Behit_EventCallback(object[] args);

    /// <summary>The nearest hero in range, else the nearest summoned unit.</summary>
    protected AnimActorBase SearchTarget() => default /*shape*/;

    /// <summary>Counts battle time; true in the step that completes a second.</summary>
    protected bool CountSecond() => default /*shape*/;
}
