namespace ZyQ;

/// <summary>How far the player has come with the guide. Stage 0 is the practice battle, which no settlement follows.</summary>
public static partial class Login
{
    [ServerNotice]
    public static void OnGuideInfoNtf(game.GuideInfoNtf ntf)
    {
        int forced = GameManager.Ins.forceCurTutorialStage;
        curTutorialStage = forced == -1 ? ntf.guideStep : forced;
        curFightCount = ntf.fightCount;
        curDungeonGameCount = ntf.gankCount;
    }

    [ScreenEvent(ZyQUIEvent.FinishCurTutorialStage)]
    public static partial void OnGuideStepReq()
    {
        if (IsConnectedGameServer())
        {
            ReportGuideStep();
            return;
        }
        tutorialReconnectGameServer = true;
        Log.Info("OnGuideStepReq 教程中 GameServer 断开连接则调用重连流程");
        GameManager.Ins.StartConnectGameServerCoroutine();
    }

    internal static partial void CountFight() => curFightCount++;

    internal static partial void CountDungeonGame() => curDungeonGameCount++;

    private static void ReportGuideStep()
    {
        curTutorialStage++;
        var report = new game.GuideStepReq { guideStep = curTutorialStage, spendTime = BettleField.GetIntValue((int)StatField.BattleTime) };
        Ask<game.GuideStepAck>(report, 0, static _ =>
        {
            lastFinishGuideStepTime = gameServerNet?.ServerSeconds ?? 0;
            UIEventSystem.DispachEvent(ZyQUIEvent.GuideStepFinishedSuccess);
            if (!tutorialReconnectGameServer)
                return;
            tutorialReconnectGameServer = false;
            if (GameManager.Ins.CanGotoMainUI())
                GotoMainUI();
        });
    }
}
