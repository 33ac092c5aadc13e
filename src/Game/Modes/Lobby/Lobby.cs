using ZyQBase;

namespace ZyQ;

/// <summary>The way into the lobby town and out of it.</summary>
public static class Lobby
{
    /// <summary>The last notice of where the town's avatars stand; null until one arrives.</summary>
    public static game.LobbyPlayerPosNtf lobbyPlayerPosNtf;

    public static void Init() { /*shape*/ }

    /// <param name="args">The wait in seconds, an int.</param>
    public static void OnLobbyEnterReq(object[] args) { /*shape*/ }

    /// <inheritdoc cref="OnLobbyEnterReq"/>
    public static void OnLobbyLeaveReq(object[] args) { /*shape*/ }
}
