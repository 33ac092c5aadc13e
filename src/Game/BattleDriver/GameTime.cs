using ZyQBase;

namespace ZyQ;

/// <summary>The logic clock: it moves only when a frame is taken from the source.</summary>
public static class GameTime
{
    /// <summary>Length of one logic step in seconds.</summary>
    public static Fix64 deltaTime => default /*shape*/;

    /// <summary>Length of one logic step in milliseconds.</summary>
    public static Fix64 deltaTick => default /*shape*/;

    /// <summary>Logic time in milliseconds.</summary>
    public static Fix64 curTick => default /*shape*/;

    /// <summary>Logic time in seconds.</summary>
    public static Fix64 time => default /*shape*/;

    public static Fix64 timef => default /*shape*/;
}
