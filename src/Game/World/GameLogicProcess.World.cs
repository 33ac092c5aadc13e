namespace ZyQ;

/// <summary>Time and place of the battle, as far as maps, pools and timers ask for them. The battle above fills them in.</summary>
public static partial class GameLogicProcess
{
    /// <summary>Length of one logic step in milliseconds, as the room sets it.</summary>
    public static int FRAME_TIME = 67;
    public static float frameTimeFloat;

    public static partial int FrameCount { get; }

    /// <summary>Logic time in milliseconds.</summary>
    public static int NowTime => FrameCount * FRAME_TIME;

    internal static partial string MapFolder { get; }

    /// <summary>A round loads, runs or ends, or a line to one is there or sought.</summary>
    internal static partial bool NeedsAssets { get; }

    /// <summary>Whether the main player sees what passes there; he sees nothing of frames that he has missed.</summary>
    internal static partial bool Sees(Vec2 pos);

    public static partial void MirrorDepth(Transform tm);

    public static partial void WriteLogicLog(string log);
}
