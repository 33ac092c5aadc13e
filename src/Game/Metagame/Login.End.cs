namespace ZyQ;

/// <summary>The last notice of a login: the account is whole, and the player goes on where he was.</summary>
public static partial class Login
{
    [ServerNotice]
    public static void OnLoginEnd(game.LoginEndNtf end)
    {
        if (gameServerNet is not null)
            FinishLogin(end);
        GameManager.Ins.CheckResourceVersion();
    }

    private static void FinishLogin(game.LoginEndNtf end)
    {
        CanCreateRole = true;
        gameServerNet.serverTime.Init(end.svrTime);
        ResumeQuests();
        SetFriendClocks();
        var screens = UIManager.Ins.Alive();
        screens?.BroadcastEvent("LoginFinishedEvent");
        lastFinishGuideStepTime = GameServerSeconds;
        GameManager.Lua().SetGlobal("LoginBannerState", true);
        EnterRoom(end);
        screens?.SetGlobalVariableValue("g_isSingleMatch", roomId == "0");
        screens?.SetGlobalVariableValue("g_gameMode", end.gameMode);
        GoOn(end);
        EnterGuild(end.guildId, end.guildName, end.guildPosition);
        if (end.battleList.Count == 0)
            Log.Error("Battle list is null！！！");
        else
            BattlePings.Report(end.battleList);
    }

    private static void EnterRoom(game.LoginEndNtf end)
    {
        roomId = end.roomId.ToString(System.Globalization.CultureInfo.InvariantCulture);
        foreach (var member in end.members)
            AddMatchRoomInfo(member);
        if (NotInRoom())
            return;
        PlayIn(end.gameMode);
        if (Prefs.GetText(TeamRoomKey) == roomId)
            roomType = game.RoomType.rt_match;
        RememberRoom();
    }

    private static void GoOn(game.LoginEndNtf end)
    {
        var root = GameManager.Ins;
        if (end.battleRun && !root.IsLoading() && !GameLogicProcess.IsConnected() && !GameLogicProcess.inReconnect)
            Match.ReConnectBattleServer(end.battleIP, end.battlePort, end.battleToken, root.isBattleUseKcp);
        else if (tutorialReconnectGameServer && loginAckCallback is { } callback)
        {
            loginAckCallback = null;
            callback();
        }
        else if (root.CanGotoMainUI())
            GotoMainUI();
    }
}
