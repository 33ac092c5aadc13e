namespace ZyQ;

/// <summary>The way into the lobby town and out of it, and who comes and goes meanwhile.</summary>
public static class Lobby
{
    /// <summary>The last notice of where the town's avatars stand; null until one arrives.</summary>
    public static game.LobbyPlayerPosNtf lobbyPlayerPosNtf;

    /// <summary>Who has come, but whose hero still loads.</summary>
    private static readonly Dictionary<int, game.UserGameInfo> arrivals = new();

    private static readonly EventSystem.Callback enter = OnLobbyEnterReq;
    private static readonly EventSystem.Callback leave = OnLobbyLeaveReq;

    public static void Init()
    {
        // The root can be made again in one process.
        UIEventSystem.RemoveEventListen(ZyQUIEvent.EnterLobby, enter);
        UIEventSystem.RemoveEventListen(ZyQUIEvent.LeaveLobby, leave);
        UIEventSystem.AddEventListen(ZyQUIEvent.EnterLobby, enter);
        UIEventSystem.AddEventListen(ZyQUIEvent.LeaveLobby, leave);
    }

    /// <param name="args">The wait in seconds, an int.</param>
    public static void OnLobbyEnterReq(object[] args) => Login.SendGameServerMsg(new game.LobbyEnterReq(), "game.LobbyEnterAck", static ack =>
    {
        if (!UIManager.ProcessProtoErrorCode(((game.LobbyEnterAck)ack).ec, "LobbyEnterAck"))
            return;
        GameLogicProcess.StartLobby();
        UIEventSystem.DispachEvent(ZyQUIEvent.EnterLobbySuccess);
    }, (int)args[0]);

    /// <inheritdoc cref="OnLobbyEnterReq"/>
    public static void OnLobbyLeaveReq(object[] args) => Login.SendGameServerMsg(new game.LobbyLeaveReq(), "game.LobbyLeaveAck", static ack =>
    {
        if (!UIManager.ProcessProtoErrorCode(((game.LobbyLeaveAck)ack).ec, "LobbyLeaveAck"))
            return;
        // The town's source would stand in the way of the next battle.
        GameManager.Ins.StopBattle();
        lobbyPlayerPosNtf = null;
        Login.GotoMainUI();
        UIEventSystem.DispachEvent(ZyQUIEvent.LeaveLobbySuccess);
    }, (int)args[0]);

    /// <summary>Adds the avatar of someone who comes while the town runs, as soon as his hero has loaded.</summary>
    public static void OnUserEnter(game.UserGameInfo user)
    {
        var root = GameManager.Ins.Alive();
        if (user is null || root?.gameMode is not LobbyGameMode town)
            return;
        OnUserLeave(user.userId);
        arrivals[user.userId] = user;
        root.PreloadHero(user, () =>
        {
            if (!ReferenceEquals(GameManager.Ins.Alive()?.gameMode, town) || ActorManager.mapActor.Alive() is not { } map)
                return;
            // Meanwhile he may have left, or left and come again.
            if (ReferenceEquals(arrivals.GetValueOrDefault(user.userId), user))
            {
                arrivals.Remove(user.userId);
                ActorManager.AddLobbyPlayer(user, map.LogicPos);
            }
            else if (!arrivals.ContainsKey(user.userId) && ActorManager.playerMap.Remove(user.userId, out var prepared))
            {
                prepared.Object.DestroyNow();
            }
        });
    }

    public static void OnUserLeave(int userId)
    {
        arrivals.Remove(userId);
        ActorManager.DestroyPlayer(userId);
    }
}
