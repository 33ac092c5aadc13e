namespace ZyQ;

/// <summary>The way into the lobby town and out of it.</summary>
public static partial class Lobby
{
    [ScreenEvent(ZyQUIEvent.EnterLobby)]
    public static void OnLobbyEnterReq(int wait) => Login.Ask<game.LobbyEnterAck>(new game.LobbyEnterReq(), wait, static _ =>
    {
        GameLogicProcess.StartLobby();
        UIEventSystem.DispachEvent(ZyQUIEvent.EnterLobbySuccess);
    });

    [ScreenEvent(ZyQUIEvent.LeaveLobby)]
    public static void OnLobbyLeaveReq(int wait = 10) => Login.Ask<game.LobbyLeaveAck>(new game.LobbyLeaveReq(), wait, static _ =>
    {
        // The town's source would stand in the way of the next battle.
        GameManager.Ins.StopBattle();
        lobbyPlayerPosNtf = null;
        Login.GotoMainUI();
        UIEventSystem.DispachEvent(ZyQUIEvent.LeaveLobbySuccess);
    });
}
