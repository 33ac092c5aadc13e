using System.Globalization;
using System.Text;

namespace ZyQ;

// Wall-clock time and texts made of it; never for the battle.
public static partial class Common
{
    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;
    private const int Week = 7 * Day;

    /// <summary>Milliseconds since 1970 on the local clock, not in universal time.</summary>
    public static ulong getTime()
    {
        var now = Clock.UtcNow;
        return (ulong)(now + Clock.Zone.GetUtcOffset(now) - DateTime.UnixEpoch).TotalMilliseconds;
    }

    /// <summary>Exactly "yyyy-MM-dd HH:mm:ss", in whatever language the device is.</summary>
    public static DateTime ParseDateTime(string Date) =>
        DateTime.ParseExact(Date, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Server seconds as local time in the given pattern.</summary>
    public static string GetServerDateTimeStr(int serverTime, string format) =>
        LocalTime.FromUnix(serverTime).ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Seconds since 1970 in universal time, of a local time.</summary>
    public static int GetTimeStamp(DateTime dt) => Convert.ToInt32(LocalTime.ToUnix(dt));

    /// <summary>The way back.</summary>
    public static DateTime GetDateTimeSeconds(long timeStamp) => LocalTime.FromUnix(timeStamp);

    /// <summary>For rooms and names that no server gives a seed.</summary>
    public static int GenerateLocalRandomSeed()
    {
        uint hash = 2166136261;
        foreach (byte part in Encoding.UTF8.GetBytes(Device.Id))
            hash = (hash ^ part) * 16777619;
        return (int)(hash * (uint)getTime());
    }

    /// <summary>How long ago, in words.</summary>
    public static string TimerTimeCycle(int Timestamp)
    {
        var texts = DataManager.Constant;
        int passed = Login.gameServerNet is { } server ? server.ServerSeconds - Timestamp : 0;
        return passed switch
        {
            < Minute => Lang.Text(texts.JustTextId),
            < Hour => Say(texts.HoursBeforeTextId, passed / Minute),
            < Day => Say(texts.DaysBeforeTextId, passed / Hour, passed % Hour / Minute),
            < Week => Say(texts.OneWeekBeforeTextId, passed / Day),
            _ => Lang.Text(texts.OverWeekTextId),
        };
    }

    private static string Say(int textId, params object[] numbers) => string.Format(CultureInfo.InvariantCulture, Lang.Text(textId), numbers);
}
