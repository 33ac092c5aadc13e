using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>
/// Counts down to a moment of the server's clock, or says how long ago one was. Named after a column with such a moment, it shows that one.
/// </summary>
public class TimeLabel : Component, IShowsColumn
{
    private const int Day = 86400;
    private const int DaysText = 500;

    /// <summary>Seconds of the server's clock.</summary>
    [Authored] public int moment;

    /// <summary>Off: it counts down.</summary>
    [Authored] public bool isAge;

    /// <summary>The page's machine hears it when the time is up.</summary>
    [Authored] public string eventName = "";

    private int written = -1;

    public void Show(int serverSecond)
    {
        moment = serverSecond;
        written = -1;
    }

    void IShowsColumn.Show(DataObject record, DataField column) => Show(column.GetInt(record));

    protected override void OnActivated() => written = -1;

    protected override void OnUpdate()
    {
        int now = Login.GameServerSeconds;
        if (now == written)
            return;
        bool wasRunning = written >= 0 && written < moment;
        written = now;
        Get<Text>().Value = isAge ? Common.TimerTimeCycle(moment) : TimeLeft(moment - now);
        if (wasRunning && now >= moment && eventName.Length > 0)
            Object.GetInParents<Machine>().Alive()?.Send(eventName);
    }

    /// <summary>4:09, 2:31:07, and from two days on only the days.</summary>
    internal static string TimeLeft(int seconds)
    {
        seconds = Math.Max(0, seconds);
        if (seconds >= 2 * Day)
            return Lang.Text(DaysText).Replace("{0}", (seconds / Day).ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return seconds >= 3600
            ? string.Create(CultureInfo.InvariantCulture, $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}")
            : Common.ClockText(seconds);
    }
}
