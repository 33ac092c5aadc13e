namespace ZyQ;

/// <summary>The battle's heads-up display: what a player sees and touches during a round. Nothing here changes the battle.</summary>
public partial class UIBattle : Component
{
    /// <summary>The folder of the aiming marks.</summary>
    public const string indicatorPath = "Prefab/Skill_Indicator/";

    private const string WalkMark = "SI_Direction_Arrow";

    protected static UIBattle _ins;

    [Authored] public MyJoystick joystick;
    [Authored] public MiniMap miniMap;

    /// <summary>The parent of the actors' bars and of the damage numbers.</summary>
    [Authored] public UiRect HPMP_UI_Root;

    [Authored] public UiRect HPMP_UI_Root_MainPlayer;

    protected bool isCreated;

    /// <summary>None before the display is in the scene. Asked many times a step, so it never searches.</summary>
    public static UIBattle Ins => _ins.Alive();

    private static Player Me => GameManager.Ins.Alive()?.mainPlayer.Alive();

    protected override void OnCreated()
    {
        _ins = this;
        SkillSlotOffset = SKILL_Slot.LocalPosition.X;
        OnChangeSkillSlotOffset();
        if (blueTowerSpr.Alive() is null && redTowerSpr.Alive() is null)
        {
            blueTowerSpr = blueTowerIcon.Sprite;
            redTowerSpr = redTowerIcon.Sprite;
        }
        ShowHP(false);
    }

    protected override void OnPhysicsStep() => EaseTowerBars();

    public void Create()
    {
        if (isCreated)
            return;
        isCreated = true;
        UI_Resurrect_Info = Child("UI_Resurrect_Info");
        countDown = UI_Resurrect_Info.Child("Text_CountDown").Get<Text>();
        playerResurrectAni = UI_Resurrect_Info.Get<Animator>();
        UI_Resurrect_Info.SetActive(false);
        skillSlot = Child("Battle_Skill_Slot").Get<SkillSlot>();
        skillSlot.SetActive(false);
        Screen_Overlay_Info = Child("Screen_Overlay_Info").Get<Animator>();
        FindDungeonUI(Child("DungeonBattle_Group"));
        FindReliveUI();
        skillSlot.Create();
        playerIndicator = ResourceMgr.Instance.Instantiate(indicatorPath + WalkMark, WalkMark, true);
        joystick.onClick += OnClick;
        joystick.onMove += (direction, delta) => UIManager.Ins.Alive()?.ActorWalk(direction, delta);
        joystick.onMoveEnd += () => UIManager.Ins.Alive()?.ActorIdle();
    }

    /// <summary>Sets everything up for a round, or takes it down. Showing doesn't activate the object.</summary>
    public void Show(bool isShow)
    {
        HurtTextManager.Init();
        Pointers.Multi = isShow;
        skillMask.SetActive(false);
        EndMoments();
        if (isShow)
            SetUp();
        else
            TakeDown();
        summonBarProcess = 0;
    }

    /// <summary>Once for each logic step.</summary>
    public void Tick()
    {
        PlayNextBanner();
        // All of the rest shows what is now; the step that catches up with it is soon enough.
        if (GameLogicProcess.IsFillUpFrame)
            return;
        foreach (var button in fixedSkillButtons)
            button.Tick();
        foreach (var button in skillCardButtons)
            button.Tick();
        HurtTextManager.Tick();
        if (GameLogicProcess.CanOperate() && playerIndicator.Alive() is { } mark)
            mark.SetActive(Me.Alive() is { IsAlive: true } me && me.IsWalking());
        if (miniMap.Alive() is { } map && signalPlayer.Alive() is { } sender && map.signalAnimator.Active)
            SetMiniMapPos(map.signalAnimator.Object, sender.Transform.LocalPosition);
    }

    /// <summary>Once for each drawn frame.</summary>
    public void UpdateRender()
    {
        EndGoalHint();
        MoveButtons(Scalar.Clamp01(Clock.FrameTime / StepTime));
        if (Me.Alive() is not { } me || playerIndicator.Alive() is not { Active: true } mark)
            return;
        mark.Transform.Position = me.Transform.Position + (Vec3)me.LogicColliderOffset;
        var direction = joystick.curDir;
        if (GameLogicProcess.isMirror)
            direction.X = -direction.X;
        float share = Scalar.Clamp01(Clock.FrameTime * mainPlayerDirIndicatorRotationSpeed);
        mark.Transform.Rotation = Rot.Slerp(mark.Transform.Rotation, CommonHelper.RotateToDir(direction), share);
    }

    public void ShowHP(bool isShow)
    {
        if (HPMP_UI_Root.Active && HPMP_UI_Root_MainPlayer.Active)
            return;
        HPMP_UI_Root.SetActive(isShow);
        HPMP_UI_Root_MainPlayer.SetActive(isShow);
    }

    /// <summary>Zero when there is no such child.</summary>
    public Vec2 GetElementPos(string childPath) => Child(childPath).Alive()?.Transform.Position.XY ?? Vec2.Zero;

    public void ShowElement(string childPath, bool isShow) => Child(childPath).Alive()?.SetActive(isShow);

    private void SetUp()
    {
        Create();
        miniMap.SetActive(true);
        if (GameManager.Ins.gameMode is { } mode)
            miniMap.ShowMap(mode.smallMapRes);
        GameLogicProcess.MirrorTransform(miniMap.Transform);
        ShowPartsOfMode();
        ShowGoalLine();
        SetUpButtons();
        UI_Resurrect_Info.SetActive(false);
        // Bound anew: before the first round there was no main player to follow.
        DataBindManager.UnitDataBind();
        DataBindManager.InitDataBind();
        isShowUnavailable(false);
        ResetSkillSlotLayout();
        skillSlot.Init();
        ClearBanners();
        NameAltar(GameManager.Ins);
        CanMoveSkillIndicator = true;
        Screen_Overlay_Info.SetActive(false);
        ResetTowerBars();
        SetBossDeathEffect(Camp.Yellow);
        ClearHeadIcons();
        dungeonPlayerDeadAni.SetActive(false);
        InitSkillButtons();
        homeWay.SetActive(false);
        ResetSignals();
        if (UIManager.Ins.Alive()?.canvas.Alive() is { } canvas)
        {
            canvas.Mode = CanvasMode.Overlay;
            canvas.Camera = null;
        }
        ChangeTowerIconPos();
    }

    /// <summary>Whatever stands in the middle, as a hint or as somebody's words is there for a moment, and never outlives its match.</summary>
    private void EndMoments()
    {
        foreach (var place in (ReadOnlySpan<SceneObject>)[Child("Centre"), Child("Hints")])
        {
            foreach (var shown in place.Children)
                shown.SetActive(false);
        }
        foreach (var bubble in SignalLayout.Children)
            bubble.Destroy();
    }

    private void ShowPartsOfMode()
    {
        var root = GameManager.Ins;
        ShowElement("Top/Towers", root.IsMOBAMode);
        ShowElement("Top/Scores", root.IsForceRiteMode);
        ShowElement("Top/Ranks", root.IsAbysmDungeonBattleGameMode);
        ShowElement("Top/Boss", root.IsAbysmDungeonBattleGameMode);
        ShowElement("DungeonBattle_Group/Alive_BG", root.IsDungeonBattleGameMode);
        // Only there the end has a time.
        ShowElement("Top/Plate/Clock", !root.IsAbysmDungeonBattleGameMode);
        ShowElement("Top/Plate/TimeLeft", root.IsAbysmDungeonBattleGameMode);
        ShowElement("Line", !root.isPracticeMode);
        // Nobody to talk to, or nothing to tell him.
        bool speaks = !root.IsLobbyMode && !GameLogicProcess.IsReplaying;
        ShowElement("Map_Corner/Signs", speaks && !root.IsDungeonBattleGameMode);
        ShowElement("Map_Corner/Faces", speaks);
        ShowElement("Top", !root.IsLobbyMode);
        ShowElement("OwnScore", !root.IsLobbyMode);
    }

    private void TakeDown()
    {
        DataBindManager.UnitDataBind();
        miniMap.SetActive(false);
        if (skillSlot.Alive() is { } slot)
        {
            slot.ClearSkillIndicators();
            slot.SetActive(false);
        }
        dungeonPlayerDeadAni.Alive()?.SetActive(false);
        Object.SetActive(false);
        playerIndicator.Alive()?.SetActive(false);
        foreach (var icon in playerDic.Values)
            icon.Alive()?.Object.Destroy();
        playerDic.Clear();
    }

    /// <summary>Off and on again: its animations begin anew.</summary>
    private static void Replay(SceneObject obj)
    {
        obj.SetActive(false);
        obj.SetActive(true);
    }

    private static void Replay(Animator animator)
    {
        animator.SetActive(true);
        animator.Restart();
    }
}
