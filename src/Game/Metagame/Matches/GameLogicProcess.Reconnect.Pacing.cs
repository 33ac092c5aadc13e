using System.Collections;

namespace ZyQ;

/// <summary>When a lost connection is tried again.</summary>
public static partial class GameLogicProcess
{
    /// <summary>Seconds that one attempt may take.</summary>
    private const double LongestAttempt = 6;

    /// <summary>Seconds from one attempt to the next, though the server answers: it lets nobody come back twice in one.</summary>
    private const double ShortestPause = 1.5;

    /// <summary>Seconds without a frame until datagrams are in doubt.</summary>
    private const double LongestSilence = 3;

    /// <summary>Seconds for datagrams to get through as well, where a stream does: on a bad line they are quicker.</summary>
    private const double DatagramsFirst = 2.5;

    private static double attemptedAt = double.MinValue;

    /// <summary>Not the routine's own: whoever stops a routine runs none of its finishing code.</summary>
    [Lasts(Until.Exit)] private static BattleServerKnock knock;

    /// <summary>The same over a stream, which may get through where datagrams don't.</summary>
    [Lasts(Until.Exit)] private static BattleServerKnock streamKnock;

    /// <summary>Game time when a stream got through.</summary>
    private static double streamsFrom;

    /// <summary>Tries a bounded number of times, with a wait between two attempts.</summary>
    private static IEnumerator ReconnectSteps(bool reconnImmediately)
    {
        var root = GameManager.Ins;
        // Asked once only: a line that breaks right behind its return is a new loss, which tells of itself, and no failure of this way back.
        bool isConnected;
        while (!(isConnected = IsConnected()) && reconnectCount < root.MaxReconnectBattleServerTimes)
        {
            if (reconnectCount > 0 || !reconnImmediately || Clock.GameTime < attemptedAt + ShortestPause)
                yield return WaitForAnswer(root.ReconnectBattleServerWaitTime);
            if (!root.isRoundProcessing || !TryAgain())
                break;
            yield return WaitForOutcome(root);
        }
        inReconnect = false;
        Log.Info($"Reconnect count:{reconnectCount}, connected:{isConnected}");
        if (isConnected)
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
        BeginKnock();
        double end = Clock.GameTime + longest;
        while (Clock.GameTime < end && knock is not null && (!IsAnswered() || Clock.GameTime < attemptedAt + ShortestPause))
            yield return Wait.NextFrame;
        EndKnock();
        UIManager.Ins.Alive()?.CloseWaitReconnectEvent();
    }

    private static partial bool HasLostDatagrams(double silence)
    {
        if (inReconnect || foker is not OnlineNetFoker { UsesDatagrams: true } source)
            return false;
        if (silence < LongestSilence)
        {
            EndKnock();
            return false;
        }
        if (knock is null)
            BeginKnock();
        if (!IsAnswered() || source.UsesDatagrams)
            return false;
        EndKnock();
        return true;
    }

    private static void BeginKnock()
    {
        bool usesDatagrams = foker is OnlineNetFoker { UsesDatagrams: true };
        knock = Match.Knock(usesDatagrams);
        streamKnock = usesDatagrams ? Match.Knock(false) : null;
        streamsFrom = double.MaxValue;
    }

    /// <summary>Whether the server can be reached. If that takes a stream, the way back is one.</summary>
    private static bool IsAnswered()
    {
        if (knock.IsAnswered())
            return true;
        if (streamKnock?.IsAnswered() == true)
            streamsFrom = Math.Min(streamsFrom, Clock.GameTime);
        if (Clock.GameTime < streamsFrom + DatagramsFirst || knock.IsConnected)
            return false;
        (foker as OnlineNetFoker)?.UsesDatagrams = false;
        return true;
    }

    private static partial void EndKnock()
    {
        knock?.Dispose();
        streamKnock?.Dispose();
        knock = streamKnock = null;
    }
}
