using Protocol;

namespace ZyQ;

/// <summary>
/// Where the servers' notices go: those of a battle stand here, those of the account beside what they change, marked as
/// <see cref="ServerNoticeAttribute"/>. Answers to requests are entered when the request is sent.
/// </summary>
public partial class GameProtocHandler
{
    public override void RegisterMessage()
    {
        RouteOfBattle<game.GameFrameNtf>(GameFrame);
        RouteOfBattle<game.StartRoomNtf>(StartRoomNtf);
        RouteOfBattle<game.GameNoticeNtf>(GameLogicProcess.GameNoticeNtf);
        RouteOfBattle<game.LoadingNtf>(Match.OnLoadingNtf);
        RouteOfBattle<game.GameOverNtf>(GameLogicProcess.OnGameOverNtf);
        RouteOfBattle<game.BattleServerKickNtf>(GameLogicProcess.OnBattleServerKick);
        Route<game.MatchOkNtf>(Match.OnMatchOkNtf);
        Route<game.BattleFailedNtf>(Match.OnBattleFailedNtf);
        Route<game.LobbyUserEnterNtf>(static ntf => Lobby.OnUserEnter(ntf.userInfo));
        Route<game.LobbyUserLeaveNtf>(static ntf => Lobby.OnUserLeave(ntf.userId));
        Route<game.LobbyPlayerPosNtf>(static ntf => Lobby.lobbyPlayerPosNtf = ntf);
        Route<game.ModuleControlNtf>(static _ => UIManager.Ins.Alive()?.SendEvent(UIManager.TipsMachine, "ShowHintModuleControlUIEvent"));
        Route<game.LuaCallNtf>(static ntf => GameManager.RunServerScript(ntf.callname, ntf.param));
        ServerNotices.Register(this);
    }

    private static void GameFrame(game.GameFrameNtf ntf)
    {
        GameLogicProcess.RecvFrame(ntf);
        if (ntf.frameCount == 1)
            Match.AllMatchPlayersLoadDone();
    }

    private static void StartRoomNtf(game.StartRoomNtf ntf) => GameManager.Ins.Alive()?.OnStartRoomNtf(ntf);

    /// <summary>For what a battle's own connection says, or the town's.</summary>
    private void RouteOfBattle<T>(Action<T> target) where T : class, IMessage, new() => Route<T>(message =>
    {
        if (GameLogicProcess.IsHeard)
            target(message);
    });

    private void Route<T>(Action<T> target) where T : class, IMessage, new()
    {
        Register(new T().FullName, message =>
        {
            if (message is T known)
                target(known);
        });
    }
}
