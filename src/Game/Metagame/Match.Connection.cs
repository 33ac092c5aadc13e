using ZyQBase;

namespace ZyQ;

/// <summary>Logging in to the battle server and coming back to it.</summary>
public static partial class Match
{
    public static string battleIP;
    public static int battlePort;

    /// <summary>Proves the client's place in the battle. Never log it.</summary>
    public static string token;

    /// <summary>When the current battle login began; the largest int while none is under way.</summary>
    public static int startBattleConnectTime = int.MaxValue;

    public static bool hasReciveBattleFailedNtf;

    private static readonly EventSystem.Callback startReplay = static args => GameLogicProcess.StartBattleReplay((string)args[0]);
    private static readonly EventSystem.Callback saveRecord = static args => GameLogicProcess.SaveBattleRecord((string)args[0]);

    public static void Init()
    {
        Listen(ZyQUIEvent.StartReplay, startReplay);
        Listen(ZyQUIEvent.SaveBattleRecord, saveRecord);
    }

    public static void OnMatchOkNtf(game.MatchOkNtf msg) { /*shape*/ }

    public static void OnLoginBattleServer(object[] args, bool kcp) { /*shape*/ }

    public static bool IsReconnectBattleServerInConnectTimeout() => default /*shape*/;

    /// <summary>For a client that still holds the battle; false when no attempt could be started.</summary>
    public static bool ReConnectBattleServer() => default /*shape*/;

    /// <summary>For a client that has to load the battle anew.</summary>
    public static void ReConnectBattleServer(string ip, int port, string token, bool kcp) { /*shape*/ }

    public static void OnLoadingNtf(game.LoadingNtf msg) { /*shape*/ }

    public static void OnBattleFailedNtf(game.BattleFailedNtf msg) { /*shape*/ }

    public static void OnExitFromBattleGotoLogin() { /*shape*/ }

    public static void OnExitFromBattleGotoMainUI() { /*shape*/ }

    private static void Listen(ZyQUIEvent key, EventSystem.Callback callback)
    {
        // The root can be made again in one process.
        UIEventSystem.RemoveEventListen(key, callback);
        UIEventSystem.AddEventListen(key, callback);
    }
}
