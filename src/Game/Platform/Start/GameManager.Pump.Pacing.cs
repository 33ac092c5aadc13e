/*
 * Runs the battle's root object: OnCreated chooses the resource source, then sets up the static
 * subsystems and the camera, and OnStart applies loaded data and the language. OnUpdate ticks
 * login, logic and game mode, and spaces out slower work with counters and clock readings kept in
 * fields. OnDestroyed stops the connection and the logic and takes the camera back from
 * GameLogicProcess.
 */
namespace ZyQ;

/// <summary>Start-up, the work of each drawn frame, and the end.</summary>
public partial class GameManager
{
    private const string CameraTemplate = "Prefab/Cammera/Camera_Map_001";
    private const float BatteryInterval = 60;
    private const double ReleaseInterval = 30;
    private const int MostFps = 60;

    protected override void OnCreated()
    {
        _ins = this;
        ResourceMgr.Instance.SetResType(resSystem.Alive()?.rt ?? ResourceType.RT_RESOURCES);
        RunScript("GameManagerAwake.lua", "Load GameManagerAwake Lua Error");
        Screen.NeverSleep = true;
        Pointers.Multi = false;
        CrashReports.Start();
        SetLandscapAutoRotation();
        deviceWidth = Screen.Width;
        deviceHeight = Screen.Height;
        isBattleRunning = false;
        ghost = new SceneObject("ghost");

        NetworkPacket.Init();
        Login.Init();
        Match.Init();

        // Comes after SetResType, because the template is loaded through ResourceMgr, and before
        // the shake camera, the sound source and OnStart, which all use it.
        mainCamera = CreateCamera();
        ObjectPool.Init();
        GameLogicProcess.SetCameraShakeCamera(mainCamera);
        EngineRandom.Seed(0);

        // Three entries give 2 and an empty list gives -1; only a missing GameData makes the sum
        // null and so 0.
        Login.curTutorialStage = DataManager.GameData?.TutorialRewardInfo.Count - 1 ?? 0;
        Login.curFightCount = 10000;
        Login.isNormalLogin = true;
        SkillManager.soundEffectAudioSource = mainCamera.Get<AudioSource>();
        forceLanguage = Language();
    }

    protected override void OnStart()
    {
        screenIsPortrait = false;
        DataManager.Init();
        ResetSpawnPlayerID();
        npcId = "";
        if (!string.IsNullOrEmpty(forceLanguage))
            Lang.CurLanguage = forceLanguage;
        language = Lang.CurLanguage;
        mainCamera.Size = DataManager.Constant.GameCmera;
        MeasureView();
    }

    protected override void OnUpdate()
    {
        CountFps();
        batteryLevelTickTime += Clock.FrameTime;
        if (batteryLevelTickTime >= BatteryInterval)
            GetCurBatteryLevel();
        Login.Tick();
        GameLogicProcess.TickFoker();
        gameMode?.FrameUpdate();
        // Zero means nothing is pending; a value of 3 unloads on the third update from now.
        if (cleansIn > 0 && --cleansIn == 0)
            UnloadUnusedAssets();
        double now = Clock.RealTime;
        // Whatever is added below this return runs about every 30 seconds, not every frame.
        if (now - lastClearTime <= ReleaseInterval)
            return;
        lastClearTime = now;
        ResourceMgr.Instance.UnloadUnusedAssets();
    }

    protected override void OnDestroyed()
    {
        Login.StopGameServerConnect();
        GameLogicProcess.Stop();
        GameLogicProcess.SetCameraShakeCamera(null);
        RunScript("GameManagerDestory.lua", "Load GameManagerDestory Lua Error");
    }

    private void CountFps()
    {
        fpsTick++;
        double passed = Clock.RealTime - lastFPSUpdateTime;
        if (passed < 1)
            return;
        // 50 frames in 1.25 seconds give 40; 45 in 1.01 give 44.6, rounded up to 45.
        fps = Math.Min(MostFps, (int)Math.Ceiling(fpsTick / passed));
        BettleField.StatSetValue((int)StatField.FrameCount, fps);
        fpsTick = 0;
        lastFPSUpdateTime += passed;
    }

    /// <summary>Without its template, as in a bare test scene, the battle gets a plain camera.</summary>
    private static Camera CreateCamera()
    {
        var made = ResourceMgr.Instance.Instantiate(CameraTemplate, "Camera_Map_001", true).Alive();
        if (made?.GetInChildren<Camera>() is { } authored)
            return authored;
        // The AudioSource is needed here too, since OnCreated hands it to SkillManager.
        var plain = new SceneObject("Camera_Map_001");
        plain.Add<AudioSource>();
        return plain.Add<Camera>();
    }
}
