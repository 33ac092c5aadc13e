using ZyQBase;

namespace ZyQ;

/// <summary>Lost connections, reconnects and kicks.</summary>
public static partial class GameLogicProcess
{
    public static int reconnectCount;
    public static bool inReconnect;

    /// <summary>A loss that no attempt has answered yet.</summary>
    public static bool reconnectLost;

    public static void OnStartError(object sender, SocketError ex) { /*shape*/ }

    public static void OnConnectLost(bool reconnImmediately) { /*shape*/ }

    public static bool Reconnect(NetEventHandler handler) => default /*shape*/;

    public static void OnBattleServerKick(game.BattleServerKickNtf msgObj) { /*shape*/ }
}
