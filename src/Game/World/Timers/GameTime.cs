namespace ZyQ;

/// <summary>The logic clock: it moves only when a frame is taken from the source.</summary>
public static class GameTime
{
    // Battles read the time thousands of times a step, and a division costs more than a look at the frame number.
    private static int knownNow;
    private static Fix64 knownTime;

    /// <summary>Length of one logic step in seconds.</summary>
    public static Fix64 deltaTime => (Fix64)GameLogicProcess.frameTimeFloat;

    /// <summary>Length of one logic step in milliseconds.</summary>
    public static Fix64 deltaTick => (Fix64)GameLogicProcess.FRAME_TIME;

    /// <summary>Logic time in milliseconds.</summary>
    public static Fix64 curTick => (Fix64)GameLogicProcess.NowTime;

    /// <summary>Logic time in seconds.</summary>
    public static Fix64 time
    {
        get
        {
            int now = GameLogicProcess.NowTime;
            if (now != knownNow)
            {
                knownTime = (Fix64)now / 1000;
                knownNow = now;
            }
            return knownTime;
        }
    }

    public static Fix64 timef => time;
}
