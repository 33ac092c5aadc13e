namespace ZyQ;

/// <summary>Frames on their way from the server into the source.</summary>
public static partial class GameLogicProcess
{
    /// <summary>A day of frames: no battle lasts longer, and no server may fill the memory.</summary>
    public const int MostMissedFrames = 24 * 3600 * 15;

    /// <summary>
    /// Whether the message that is being handled comes from the battle's own connection. One that was given up may still have something to
    /// say, but of another battle; and a late frame of the town, where all are number 1, would pass for the first of this one.
    /// </summary>
    public static bool IsHeard => CommandHandlerBase.Sender is not { } sender || foker?.Hears(sender) == true;

    public static game.GameFrameNtf PopFrame() => foker?.GetGameFrame();

    public static void RecvFrame(game.GameFrameNtf fm)
    {
        if (isFrameOutOfSync)
        {
            Log.Error($"服务器与客户端逻辑帧不一致，执行断线重连,逻辑不往下执行{isFrameOutOfSync}");
            return;
        }
        if (foker is null)
            return;
        int wanted = ServerFrameCount + 1;
        if (fm.frameCount == wanted)
        {
            MarkFrameTime();
            foker.AddGameFrame(fm);
            return;
        }
        isFrameOutOfSync = true;
        Log.Error($"服务器与客户端逻辑帧不一致，执行断线重连！Server Frame:{fm.frameCount}, Client Frame:{wanted}");
        UIManager.Ins.Alive()?.ShowHintBoxUI(HintCode.DataAbnormal);
    }

    /// <summary>Feeds the frames missed while the connection was down; empty ones fill the gaps.</summary>
    public static void FillupFrames(game.ReBattleInfo reBattleInfo)
    {
        // The reconnect is the answer to a broken sequence: the refilled frames start a whole one.
        isFrameOutOfSync = false;
        isBack = true;
        MarkFrameTime();
        long first = ServerFrameCount;
        long last = reBattleInfo.frameCount;
        foreach (var frame in reBattleInfo.reFrames)
            last = Math.Max(last, frame.frameCount);
        if (last - first > MostMissedFrames)
        {
            Log.Error($"the server asks for frames up to {last}, behind frame {first}: refused");
            return;
        }
        long n = first;
        foreach (var frame in reBattleInfo.reFrames)
        {
            for (n++; n < frame.frameCount; n++)
                RecvFrame(new game.GameFrameNtf { frameCount = (int)n });
            RecvFrame(frame);
            n = frame.frameCount;
        }
        for (n++; n <= reBattleInfo.frameCount; n++)
            RecvFrame(new game.GameFrameNtf { frameCount = (int)n });
        Log.Info($"补帧结束!!! reBattleInfo.frameCount = {reBattleInfo.frameCount}");
    }
}
