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

    /// <summary>Opens again some time after it was destroyed.</summary>
    [Authored] public bool respawn = true;
    /// <summary>What it leaves.</summary>
    [Authored, TemplateName] public string dropSkillCardId;

    /// <summary>Seconds between destruction and drop.</summary>
    [Authored] public float dropSkillDelayTime = 3f;

    /// <summary>Seconds that a destroyed altar stays held before the cool-down.</summary>
    [Authored] public float attackTowerDuration;

    /// <summary>How far it sees enemies.</summary>
    [Authored] public float searchRange;
    /// <summary>Seconds between two small attacks.</summary>
    [Authored] public float commonAttackInterval = 2f;

    /// <summary>How long a common attack's animation takes.</summary>
    [Authored] public float commonAttackIntervalTime;

    /// <summary>Seconds between two great ones.</summary>
    [Authored] public float attackInterval = 2f;

    /// <summary>How long a main attack's animation takes.</summary>
    [Authored] public float attackIntervalAnimTime;

    /// <summary>Played with the small attacks: by turns in the arena, in the abyss one for each skill.</summary>
    [Authored, ClipName] public List<string> commonHoldAnim = new();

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

    /// <summary>Kept apart from the skill, which may be gone when the altar falls.</summary>
    private Camp lastHitCamp;

    protected AltarBase() => actorType = ActorType.Building;

    public bool IsOpen() => hp > 0 && IsLogicObjectActive();

    /// <summary>Whether it looks for targets now.</summary>
    protected abstract bool IsFighting { get; }

    public virtual void StartAltar()
    {
        ActiveLogicObject(true);
        Hide(false);
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        camp = Camp.Yellow;
        PlayThenIdle(startAnim);
        miniMapIcon.Alive()?.PlayOpenAnim();
        isRespawning = false;
        ShowHPBar(true);
    }

    public virtual void FirstStartAltar()
    {
        UIBattle.Ins.Alive()?.ShowAltarEnableColdDown(false, 0);
        StartAltar();
        miniMapIcon.Alive()?.HideCDText();
    }

    public override void InitImpl()
    {
        base.InitImpl();
        RemoveColliderRigidbodyComponent();
        ActiveLogicObject(false);
        curCountDown = enableTime;
    }

    public override void SpawnImpl()
    {
        base.SpawnImpl();
        miniMapIcon.Alive()?.Show(LogicPos.ToVector3);
        ActiveLogicObject(false);
        CreateHPBar();
        Hide(true);
        curCommonAttackTime = Fix64.Zero;
        curAttackTime = Fix64.Zero;
        enableAttack = false;
    }

    public override void Tick()
    {
        if (!firstEnable)
            CountToOpening();
        miniMapIcon.Alive()?.SetPos(LogicPos.ToVector3);
        if (hp < 1)
            TickDestroyed();
        if (hp > 0 && IsLogicObjectActive() && IsFighting)
            TickAttack();
        base.Tick();
    }

    public override void BehitImpl(SkillBase skill)
    {
        lastHitCamp = skill.camp;
        base.BehitImpl(skill);
    }

    public override void DeathImpl()
    {
        base.DeathImpl();
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        // A buff of the last skill can kill before the hit itself counts.
        holdCamp = CurAttackActor.Alive()?.camp ?? lastHitCamp;
        curAttackTickTime = Fix64.Zero;
    }

    public override void OnRecycle()
    {
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        miniMapIcon.Alive()?.DestroyTimeIcon();
        base.OnRecycle();
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            "Altar->: attackPlayAnim" + attackPlayAnim + "attacPlayAnimTime" + attacPlayAnimTime + "curAttackTickTime" + curAttackTickTime
            + "curAttackTime" + curAttackTime + "curCommonAttackTime " + curCommonAttackTime + "curCountDown" + curCountDown
            + "curCountDownTime" + curCountDownTime + "enableAttack" + enableAttack + "holdCamp" + holdCamp + "index" + index
            + "isRespawning" + isRespawning + "isSearchRange" + isSearchRange + "playAnim" + playAnim + "attackPlayAnim" + attackPlayAnim
            + "playedOverAnim" + playedOverAnim);
        base.WriteLogicLog();
    }

    public override bool InMapDisplayRange(ActorBase actor) => IsWithin(actor, DataManager.Constant.Moba_Altar_MapDisplayRange);

    /// <param name="args">The actor that was hit comes first; its health is still the one before the hit.</param>
    protected abstract void Behit_EventCallback(object[] args);

    /// <summary>One step of the cool-down behind its destruction.</summary>
    protected abstract void TickColdDown();

    /// <summary>False when there was nobody to attack.</summary>
    protected abstract bool CommonAttack(AnimActorBase target);

    /// <inheritdoc cref="CommonAttack"/>
    protected abstract bool MainAttack(AnimActorBase target);

    /// <summary>The nearest hero in range, else the nearest summoned unit.</summary>
    protected AnimActorBase SearchTarget() =>
        SearchAttackTarget((Fix64)searchRange, AttackTarget.AT_Player, AttackStrategy.AS_Distance).Alive()
            ?? SearchAttackTarget((Fix64)searchRange, AttackTarget.AT_NPC, AttackStrategy.AS_Distance).Alive();

    /// <summary>Counts battle time; true in the step that completes a second.</summary>
    protected bool CountSecond()
    {
        bool isFull = curCountDownTime >= Fix64.One;
        if (isFull)
            curCountDownTime = Fix64.Zero;
        curCountDownTime += GameTime.deltaTime;
        return isFull;
    }

    protected void DropSkillLater(AutoTickFinished drop) => AutoTick.DelayExecute(dropSkillDelayTime, drop);

    private void CountToOpening()
    {
        if (curCountDown < 1)
        {
            firstEnable = true;
            FirstStartAltar();
            return;
        }
        if (!CountSecond())
            return;
        if (curCountDown <= enableColdDownTime)
        {
            miniMapIcon.Alive()?.ShowCD(curCountDown);
            UIBattle.Ins.Alive()?.ShowAltarEnableColdDown(true, curCountDown);
        }
        curCountDown--;
    }

    private void TickDestroyed()
    {
        if (isRespawning)
        {
            TickColdDown();
            return;
        }
        if (curAttackTickTime >= (Fix64)attackTowerDuration && (respawn || !playedOverAnim))
        {
            miniMapIcon.Alive()?.ResetAll();
            playedOverAnim = !respawn;
            isRespawning = respawn;
            if (respawn)
            {
                curCountDown = coldDownDuration;
                curAttackTickTime = Fix64.Zero;
            }
        }
        curAttackTickTime += GameTime.deltaTime;
    }

    /// <summary>A main attack comes only at the end of a common one, once its own interval has passed.</summary>
    private void TickAttack()
    {
        var target = SearchTarget();
        if (curCommonAttackTime >= (Fix64)commonAttackInterval)
        {
            playAnim = Strike(CommonAttack(target)) || playAnim;
            curCommonAttackTime = Fix64.Zero;
        }
        if (playAnim)
            playAnimTime += GameTime.deltaTime;
        else
            curCommonAttackTime += GameTime.deltaTime;

        if (playAnimTime >= (Fix64)commonAttackIntervalTime)
        {
            if (curAttackTime >= (Fix64)attackInterval)
            {
                attackPlayAnim = Strike(MainAttack(target)) || attackPlayAnim;
                curAttackTime = Fix64.Zero;
            }
            playAnim = false;
            playAnimTime = Fix64.Zero;
        }
        if (attackPlayAnim)
            attacPlayAnimTime += GameTime.deltaTime;
        else
            curAttackTime += GameTime.deltaTime;
        if (attacPlayAnimTime < (Fix64)attackIntervalAnimTime)
            return;
        attackPlayAnim = false;
        attacPlayAnimTime = Fix64.Zero;
    }

    private bool Strike(bool hasTarget)
    {
        if (!hasTarget)
        {
            enableAttack = false;
            isSearchRange = true;
        }
        QueueIdle();
        return hasTarget;
    }
}
