namespace ZyQ;

/// <summary>What the game server says of a match before and while it loads.</summary>
public static partial class Match
{
    public static void OnMatchOkNtf(game.MatchOkNtf msg)
    {
        // He is on his way there already, but had asked once more before he heard of it.
        if (msg.token == token && GameLogicProcess.foker is OnlineNetFoker)
            return;
        var root = GameManager.Ins;
        // The server has dropped all marks. Kept here, they would be turned the wrong way round behind the battle.
        Login.ResetRoomAllMemberReadyState();
        root.MakeRoomForMatch();
        if (!GameLogicProcess.CanStart && root.Stage == BattleStage.Playing)
        {
            // Its roster, address and token are those of the battle that runs.
            Log.Warn("a match was found while another is being played: ignored");
            return;
        }
        Reset();
        BeginLogin();
        bool isAbyss = root.IsAbysmDungeonBattleGameMode;
        Log.Info($"msg.rcRed{msg.rcRed.Count} GameManager.Ins().IsAbysmDungeonBattleGameMode:{isAbyss}");
        Log.Info($"{(isAbyss ? "msg.rcBlue 深渊模式" : "msg.rcBlue")}{msg.rcBlue.Count}");
        var (red, blue) = InClientColours(msg.rcRed, msg.rcBlue);
        Fill(RedPlayerMatchInfoList, red, 0);
        Fill(BluePlayerMatchInfoList, blue, 0);
        Log.Info($"msg.rcPink.Count{msg.rcPink.Count}");
        Fill(PinkPlayerMatchInfoList, msg.rcPink, 0);
        Log.Info($"msg.rcGreen.Count{msg.rcGreen.Count}");
        Fill(GreenPlayerMatchInfoList, msg.rcGreen, 0);

        battleIP = msg.battleIP;
        battlePort = msg.battlePort;
        token = msg.token;
        Log.Info($"battleIP: {battleIP}, battlePort: {battlePort}");
        UIManager.Ins.Alive()?.BroadcastEvent("ShowMatchSuccessUIEvent");
        OnLoginBattleServer(null, root.isBattleUseKcp);
    }

    public static void OnLoadingNtf(game.LoadingNtf msg)
    {
        if (GetMatchInfo(msg.userId) is { } info)
            info.loadingProcess = msg.process;
    }

    public static partial void OnBattleFailedNtf(game.BattleFailedNtf msg)
    {
        Log.Info("收到 无法开启战斗通知协议：BattleFailedNtf！");
        if (GameManager.Ins.Stage == BattleStage.Playing)
        {
            Log.Warn("the battle that could not begin is being played: ignored");
            return;
        }
        hasReciveBattleFailedNtf = true;
        Login.ResetRoomAllMemberReadyState();
        UIManager.Ins.Alive()?.BroadcastEvent("BattleFailedEvent");
    }
}
