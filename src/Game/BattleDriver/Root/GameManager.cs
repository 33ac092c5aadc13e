namespace ZyQ;

/// <summary>The application root: one scene object that pumps the account, the battle and its mode once per drawn frame.</summary>
[UpdateOrder(-100)]
public partial class GameManager : Component
{
    public const string ObjectName = "GameManager";

    private static GameManager _ins;

    private readonly StaticState state;

    public GameManager() => state = StaticState.OfObject(this);

    /// <summary>None when the scene holds no such object.</summary>
    [Scripted]
    public static GameManager Ins
    {
        get
        {
            if (_ins.Alive() is null)
                _ins = Scene.Find(ObjectName).Alive()?.Get<GameManager>();
            return _ins;
        }
    }

    /// <summary>The local player's user id; in a replay that of the player who recorded it.</summary>
    [Scripted] public int loginServerID;
    public string npcId = "";
    public string language = "English";
    public string forceLanguage;
    public int deviceWidth;
    public int deviceHeight;

    public int fpsTick;
    public double lastFPSUpdateTime;
    public float batteryLevelTickTime;

    /// <summary>Drawn frames of the last second, at most 60.</summary>
    public int fps;
    public double lastClearTime;

    /// <summary>Last loading percentage reported to the battle server.</summary>
    public int lastProcess;

    protected override void OnPhysicsStep() => gameMode?.PhysicsStep();

    protected override void OnLateUpdate() => ReportLoading();

    public void ResetSpawnPlayerID()
    {
        var offered = DataManager.EnableSelectHeros;
        spawnPlayerID = offered.Count > 0 ? offered[0].ResId : "";
        spawnPlayerSkinResID = "";
        spawnPlayerWeaponResID = "";
        spawnPlayerHeadWearResID = "";
        spawnPlayerForceResID = "";
        Login.country = RandomCountry();
        Login.roleIcon = 100;
        Login.roleIconFrame = 200;
    }

    [Scripted]
    public void GetCurBatteryLevel()
    {
        BettleField.StatSetValue((int)StatField.BatteryLevel, Device.Battery);
        BettleField.StatSetValue((int)StatField.BatteryLevelInt, (int)(Device.Battery * 100));
        batteryLevelTickTime = 0;
    }

    [Scripted]
    public void UnloadUnusedAssets()
    {
        ResourceMgr.Instance.UnloadUnusedAssets();
        GC.Collect();
    }

    /// <summary>Puts all static state back to that of a fresh process.</summary>
    public static void Reset()
    {
        _ins = null;
        logicObjectRoot = null;
        bts = new List<TreeRunner>();
        managedAIAsset = null;
        GameLoading.Hold(0);
        cameraRect = new Box2(0, 0, 1, 1);
    }

    private void ReportLoading()
    {
        if (gameMode is not null && IsAllLoadingDone())
            return;
        int percent = (int)((gameMode?.gLoading?.GetOwnProcess() ?? GetLoadingProcess()) * 100);
        if (percent <= lastProcess + 1)
            return;
        if (Match.GetMatchInfo(loginServerID) is { } me)
            me.loadingProcess = percent;
        lastProcess = percent;
        // The loading flow itself reports the end.
        if (percent <= 99)
            GameLogicProcess.SendMsg(new game.LoadProcessReq { process = percent });
    }
}
