namespace ZyQ;

/// <summary>The way into the lobby town and out of it, and who comes and goes meanwhile.</summary>
public static class Lobby
{
    /// <summary>The last notice of where the town's avatars stand; null until one arrives.</summary>
    public static game.LobbyPlayerPosNtf lobbyPlayerPosNtf;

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
        ActorManager.DestroyPlayer(user.userId);
        root.PreloadHero(user, () =>
        {
            if (ReferenceEquals(GameManager.Ins.Alive()?.gameMode, town) && ActorManager.mapActor.Alive() is { } map)
                ActorManager.AddLobbyPlayer(user, map.LogicPos);
        });
    }
}
