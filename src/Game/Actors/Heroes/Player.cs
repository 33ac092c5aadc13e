namespace ZyQ;

/// <summary>The hero of one participant, a person or a bot.</summary>
public partial class Player : PlayerBase
{
    /// <summary>Seconds taken off the respawn wait.</summary>
    [Authored] public int reliveReduces;

    /// <summary>Skill ids of the fixed skill buttons, in button order.</summary>
    [Authored, TemplateName] public string[] skills = [];

    /// <summary>Logic seconds of the last damage taken or dealt, and the regeneration counter kept by the modes.</summary>
    public int decreaseHPTime, autoRecoverHPAccumTime;

    /// <summary>Skills that add buffs to this hero's common attacks.</summary>
    public readonly List<SkillBase> commonAttackBuffSkills = new();

    /// <summary>Halo skills that follow this hero.</summary>
    public readonly List<SkillBase> haloList = new();

    private int _force;
    private int growPropertyCount;

    /// <summary>Force count of the force modes; its badge follows.</summary>
    public int Force
    {
        get => _force;
        set
        {
            _force = value;
            ShowHPBarCurLevel(value);
        }
    }

    /// <summary>Grow items held in the abyss dungeon; their badge follows.</summary>
    public int GrowPropertyCount
    {
        get => growPropertyCount;
        set
        {
            growPropertyCount = value;
            ShowHPBarCurGrowCount(value);
        }
    }

    public Player() => actorType = ActorType.Player;

    public bool IsHuman() => Common.IsHuman(userID);
    public bool IsRobot() => !IsHuman();

    private static bool IsAbyss => GameManager.Ins.Alive()?.IsAbysmDungeonBattleGameMode ?? false;

    public override void InitImpl()
    {
        BuildSkillAccumulates();
        base.InitImpl();
        CurXP = 0;
        skillCards = new string[2];
        isAutoAttackCurTarget = false;
        fAutoIncreaseXPTime = Fix64.Zero;
    }

    public override void SpawnImpl()
    {
        CreateHPBar();
        base.SpawnImpl();
        GenerateHpGridGroup();
        ForgetHits();
        enableAfterPathFindingPosFixed = true;
        statHP = true;
        PlayAppearEffect();
        if (IsMe())
            TakeView();
        InitMainPlayerMiniMapIcon();
        weaponEffect.Alive()?.SetActive(true);
        forceEffect.Alive()?.SetActive(true);
        lastOperationTime = GameTime.time;
        BreakAutoRecoverHP();
        if (!IsAbyss)
            Force = 0;
        playerEffect.Alive()?.SetActive(true);
        if (AIComp.Alive() is { Enabled: false } tree)
            tree.Enabled = true;
    }

    public override void Tick()
    {
        base.Tick();
        if (IsAlive && fAutoIncreaseXPTime >= Fix64.One)
        {
            ChangeXP(recoverXP);
            fAutoIncreaseXPTime -= Fix64.One;
        }
        fAutoIncreaseXPTime += GameTime.deltaTime;
        ShowOnHeadIcon();
        if (!IsNotOperationLongtime() || string.IsNullOrEmpty(GameManager.managedAIAsset) || hasAIComp)
            return;
        if (GameManager.Ins.AddAIComponent(this, GameManager.managedAIAsset).Alive() is { } tree)
            tree.Enabled = true;
    }

    public override void OnRecycle()
    {
        appearHeroEffect.Alive()?.Object.SetParent(null);
        base.OnRecycle();
    }

    /// <summary>A person's hero picks no targets by itself.</summary>
    public override void OnSearching()
    {
        if (IsLockedAttackTarget())
            preLockedAttackTargetPos = FixVector2.zero;
        else if (enableAI)
            SearchAndLockAttackTarget();
    }

    public void BreakAutoRecoverHP()
    {
        autoRecoverHPAccumTime = 0;
        decreaseHPTime = (int)GameTime.time;
    }

    public void ChangeDirection(FixVector2 position) => FaceDir(position - LogicPos);

    public void ChangeDirection(AnimActorBase target) => ChangeDirection(target.LogicPos);

    public bool AddHaloBuff(SkillBase haloSkill)
    {
        haloList.Add(haloSkill);
        return true;
    }

    /// <summary>Casts the grow skill once per item held.</summary>
    public void AddPlaySoulAttribute()
    {
        for (int i = 0; i < growPropertyCount; i++)
            SpawnCommonAttackSkill(DataManager.Constant.ADGrowItemSkill, LogicPos, LogicPos, true);
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            "Payer->autoRecoverHPAccumTime:" + autoRecoverHPAccumTime + ",curAttackTime:" + curAttackTime + ",curAttackUserId:" + curAttackUserId
            + ",decreaseHPTime:" + decreaseHPTime + ",CurXP:" + CurXP + ",fAutoIncreaseXPTime :" + fAutoIncreaseXPTime + ",_force:" + _force
            + ",haloList:" + nameof(haloList) + ",hasAIComp:" + hasAIComp + ",lastOperationTime:" + lastOperationTime
            + ",playerAttackTimes:" + nameof(playerAttackTimes) + ",preAttackTime:" + preAttackTime + ",preAttackUserId:" + preAttackUserId
            + ",reliveReduces:" + reliveReduces + ",skillCards:" + nameof(skillCards) + ",AILastTime:" + AILastTime
            + ",AILastRetreatTime:" + AILastRetreatTime);
        base.WriteLogicLog();
    }
}
