using System.Collections;

namespace ZyQ;

/// <summary>When a lost connection is tried again.</summary>
public static partial class GameLogicProcess
{
    /// <summary>Seconds that one attempt may take.</summary>
    private const double LongestAttempt = 6;

    /// <summary>Not the routine's own: whoever stops a routine runs none of its finishing code.</summary>
    [Lasts(Until.Exit)] private static BattleServerKnock knock;

    /// <summary>Tries a bounded number of times, with a wait between two attempts.</summary>
    private static IEnumerator ReconnectSteps(bool reconnImmediately)
    {
        var root = GameManager.Ins;
        bool quitReconnect = false;
        bool bBattleNetExist = true;
        double attemptedAt = double.MaxValue;
        while (!IsConnected())
        {
            if (!reconnectLost)
            {
                // A line that swallows everything would hold a connection back for minutes.
                if (Clock.RealTime - attemptedAt > LongestAttempt)
                {
                    attemptedAt = double.MaxValue;
                    foker?.FireSocketError();
                }
                // Whoever ended the round took the running attempt's source away: no event will come from it.
                if (!root.isRoundProcessing)
                {
                    quitReconnect = true;
                    break;
                }
                yield return Wait.NextFrame;
                continue;
            }
            if (reconnectCount >= root.MaxReconnectBattleServerTimes)
                break;
            if (reconnectCount > 0 || !reconnImmediately)
                yield return WaitForAnswer(root.ReconnectBattleServerWaitTime);
            if (!root.isRoundProcessing)
            {
                Log.Info("战斗已结束，无需再次连接 BattleServer！！！");
                quitReconnect = true;
                // The root refuses the main screen while a reconnect runs, and this one is over.
                inReconnect = false;
                if (root.CanGotoMainUI())
                    Login.GotoMainUI();
                break;
            }
            attemptedAt = Clock.RealTime;
            reconnectLost = false;
            isBack = false;
            reconnectCount++;
            Log.Info("OnConnectLost reconnectCount:" + reconnectCount);
            bBattleNetExist = Match.ReConnectBattleServer();
            if (!bBattleNetExist)
                break;
        }
        if (!quitReconnect && (!bBattleNetExist || !IsConnected()))
        {
            Match.OnExitFromBattleGotoLogin();
            UIManager.Ins.Alive()?.ShowHintUI(HintCode.NetUnstable);
            Log.Info($"bBattleNetExist = {(bBattleNetExist ? "true" : "false")}，小退断线重连失败， 返回登陆界面!!");
        }
        inReconnect = false;
        Log.Info($"Reconnect count:{reconnectCount}, connected:{IsConnected()}");
    }

    /// <summary>As long as nobody answers. Once the line is free again, nobody has to sit the time out.</summary>
    private static IEnumerator WaitForAnswer(int longest)
    {
        UIManager.Ins.Alive()?.ShowWaitReconnectUI(longest);
        knock = Match.Knock();
        for (double end = Clock.GameTime + longest; Clock.GameTime < end && knock?.IsAnswered() == false;)
            yield return Wait.NextFrame;
        EndKnock();
        UIManager.Ins.Alive()?.CloseWaitReconnectEvent();
    }

    private static void EndKnock()
    {
        knock?.Dispose();
        knock = null;
    }
}
