using System.Globalization;

namespace ZyQ;

/// <summary>Dates in the tables, as a clock on the wall shows them.</summary>
public static class Dates
{
    public static DateTime Read(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Both ends belong to it.</summary>
    public static bool IsOpen(this ActivityConfig activity, DateTime now) => Read(activity.BeginTime) <= now && now <= Read(activity.EndTime);
}
