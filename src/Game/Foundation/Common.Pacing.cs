using ZyQBase;

namespace ZyQ;

// Wall-clock time and texts made of it; never for the battle.
public static partial class Common
{
    /// <summary>Milliseconds since 1970 on the local clock, not in universal time.</summary>
    public static ulong getTime() => default /*shape*/;

    /// <summary>Exactly "yyyy-MM-dd HH:mm:ss".</summary>
    public static DateTime ParseDateTime(string Date) => default /*shape*/;

    /// <summary>Server seconds as local time in the given pattern.</summary>
    public static string GetServerDateTimeStr(int serverTime, string format) => default /*shape*/;

    /// <summary>Seconds since 1970 in universal time, of a local time.</summary>
    public static int GetTimeStamp(DateTime dt) => default /*shape*/;

    /// <summary>The way back.</summary>
    public static DateTime GetDateTimeSeconds(long timeStamp) => default /*shape*/;

    /// <summary>For rooms and names that no server gives a seed.</summary>
    public static int GenerateLocalRandomSeed() => default /*shape*/;

    /// <summary>How long ago, in words.</summary>
    public static string TimerTimeCycle(int Timestamp) => default /*shape*/;
}
