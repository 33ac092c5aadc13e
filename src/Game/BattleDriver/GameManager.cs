using ZyQBase;

namespace ZyQ;

/// <summary>The application root: one scene object that pumps the account, the battle and its mode once per drawn frame.</summary>
[UpdateOrder(-100)]
public partial class GameManager : Component
{
    private const string ObjectName = "GameManager";

    private static GameManager _ins;

    /// <summary>None when the scene holds no such object.</summary>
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
    public int loginServerID;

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

    protected override void OnCreated() { /*shape*/ }

    protected override void OnStart() { /*shape*/ }

    protected override void OnUpdate() { /*shape*/ }

    protected override void OnPhysicsStep() { /*shape*/ }

    protected override void OnLateUpdate() { /*shape*/ }

    protected override void OnDestroyed() { /*shape*/ }

    public void ResetSpawnPlayerID() { /*shape*/ }

    public void GetCurBatteryLevel() { /*shape*/ }

    public void UnloadUnusedAssets() { /*shape*/ }

    /// <summary>Puts all static state back to that of a fresh process.</summary>
    public static void Reset() { /*shape*/ }
}
