using System.Collections;

namespace ZyQ;

/// <summary>When a lost connection is tried again.</summary>
public static partial class GameLogicProcess
{
    /// <summary>Seconds that one attempt may take.</summary>
    private const double LongestAttempt = 6;

    /// <summary>Seconds from one attempt to the next, though the server answers: it lets nobody come back twice in one.</summary>
    private const double ShortestPause = 1.5;

    private static double attemptedAt;

    /// <summary>Not the routine's own: whoever stops a routine runs none of its finishing code.</summary>
    [Lasts(Until.Exit)] private static BattleServerKnock knock;

    /// <summary>Tries a bounded number of times, with a wait between two attempts.</summary>
    private static IEnumerator ReconnectSteps(bool reconnImmediately)
    {
        var root = GameManager.Ins;
        while (!IsConnected() && reconnectCount < root.MaxReconnectBattleServerTimes)
        {
            if (reconnectCount > 0 || !reconnImmediately)
                yield return WaitForAnswer(root.ReconnectBattleServerWaitTime);
            if (!root.isRoundProcessing || !TryAgain())
                break;
            yield return WaitForOutcome(root);
        }
        inReconnect = false;
        Log.Info($"Reconnect count:{reconnectCount}, connected:{IsConnected()}");
        if (IsConnected())
            yield break;
        if (root.isRoundProcessing)
        {
            Log.Info("小退断线重连失败， 返回登陆界面!!");
            Match.OnExitFromBattleGotoLogin();
            UIManager.Ins.Alive()?.ShowHintUI(HintCode.NetUnstable);
        }
        else if (root.CanGotoMainUI())
        {
            Log.Info("战斗已结束，无需再次连接 BattleServer！！！");
            Login.GotoMainUI();
        }
    }

    /// <summary>False when there is nothing to connect any more.</summary>
    private static bool TryAgain()
    {
        attemptedAt = Clock.GameTime;
        reconnectLost = false;
        isBack = false;
        reconnectCount++;
        Log.Info("OnConnectLost reconnectCount:" + reconnectCount);
        return Match.ReConnectBattleServer();
    }

    /// <summary>Until the attempt has succeeded or failed. Whoever ended the round took its source away, and nothing will come from it.</summary>
    private static IEnumerator WaitForOutcome(GameManager root)
    {
        double end = Clock.RealTime + LongestAttempt;
        while (!IsConnected() && !reconnectLost && root.isRoundProcessing)
        {
            // A line that swallows everything would hold a connection back for minutes.
            if (Clock.RealTime > end)
            {
                end = double.MaxValue;
                foker?.FireSocketError();
            }
            yield return Wait.NextFrame;
        }
    }

    /// <summary>As long as nobody answers. Once the line is free again, nobody has to sit the time out.</summary>
    private static IEnumerator WaitForAnswer(int longest)
    {
        UIManager.Ins.Alive()?.ShowWaitReconnectUI(longest);
        knock = Match.Knock();
        double end = Clock.GameTime + longest;
        while (Clock.GameTime < end && knock is not null && (!knock.IsAnswered() || Clock.GameTime < attemptedAt + ShortestPause))
            yield return Wait.NextFrame;
        EndKnock();
        UIManager.Ins.Alive()?.CloseWaitReconnectEvent();
    }

    private static partial void EndKnock()
    {
        knock?.Dispose();
        knock = null;
    }
}
