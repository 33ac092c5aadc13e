using System.Globalization;
using System.Linq;

namespace ZyQ;

/// <summary>Whether a game mode is open by the server's clock, and how many seconds it stays so, or until it opens.</summary>
public class ModeIsOpen : MachineAction
{
    private const int Day = 86400;

    [Authored] public Param<int> CurrentMode = new();
    [Authored] public Param<bool> WhetherToOpen = new();
    [Authored] public Param<int> RemainingTime = new();

    public override void Enter()
    {
        if (DataManager.GameData.ModeMapConfig.Find(mode => mode.ModeID == CurrentMode.Value) is { } row)
            Judge(row, LocalTime.FromUnix(ServerTime.GameServerSeconds()));
        else
            Log.Error("找不到对应的数据");
        Finish();
    }

    private void Judge(ModeMapConfig row, DateTime now)
    {
        int second = (int)now.TimeOfDay.TotalSeconds;
        int weekday = (int)now.DayOfWeek;
        bool isDay = row.WeekOpenDate.Contains(weekday);
        var slots = SlotsHere(row);
        int open = isDay ? slots.FindIndex(slot => slot.Start <= second && second <= slot.End) : -1;
        WhetherToOpen.Value = open >= 0;
        if (open >= 0)
        {
            RemainingTime.Value = slots[open].End - second;
            return;
        }
        int next = isDay ? slots.FindIndex(slot => slot.Start > second) : -1;
        RemainingTime.Value = next >= 0 ? slots[next].Start - second : DaysToNext(row.WeekOpenDate, weekday) * Day + FirstOpening(slots) - second;
    }

    /// <summary>The hours are those of the schedule's own zone. On this device's clock they can begin before midnight.</summary>
    private static List<(int Start, int End)> SlotsHere(ModeMapConfig row)
    {
        int shift = DataManager.Constant.CurrentTimeZone * 3600 - (int)Clock.Zone.GetUtcOffset(Clock.UtcNow).TotalSeconds;
        var slots = new List<(int, int)>();
        foreach (var slot in row.OpenTime)
        {
            if (HourOfDay.TryRead(slot.StartTime, out int start) && HourOfDay.TryRead(slot.EndTime, out int end))
                slots.Add((start - shift, end - shift));
        }
        return slots;
    }

    /// <summary>On any later day. What lies before its midnight belongs to the day before.</summary>
    private static int FirstOpening(List<(int Start, int End)> slots) =>
        slots.Where(static slot => slot.End >= 0).Select(static slot => Math.Max(0, slot.Start)).Append(Day).Min();

    /// <summary>The first later weekday as the schedule lists them, else the smallest one in the next week.</summary>
    private static int DaysToNext(List<int> days, int weekday)
    {
        int later = days.FindIndex(day => day > weekday);
        return later >= 0 ? days[later] - weekday : days.Append(7).Min() - weekday + 7;
    }
}

/// <summary>The same for hours that a screen brings along, every day anew.</summary>
public class CurrentTimeOnOrOff : MachineAction
{
    private const int Day = 86400;

    /// <summary>"HH:mm:ss", one after the other.</summary>
    [Authored, ListOf(VariableKind.Text)] public Variable StartTimes;

    [Authored, ListOf(VariableKind.Text)] public Variable EndTimes;
    [Authored] public Param<bool> WhetherToOpen = false;
    [Authored] public Param<int> RemainingTime = 0;

    public override void Enter()
    {
        int now = (int)LocalTime.FromUnix(ServerTime.GameServerSeconds()).TimeOfDay.TotalSeconds;
        var windows = ReadWindows();
        int open = windows.FindLastIndex(window => window.Start <= now && now <= window.End);
        WhetherToOpen.Value = open >= 0;
        RemainingTime.Value = open >= 0 ? windows[open].End - now : UntilNext(windows, now);
        Finish();
    }

    private static int UntilNext(List<(int Start, int End)> windows, int now)
    {
        if (windows.Count == 0)
            return 0;
        if (now > windows[^1].End)
            return Day - now + windows[0].Start;
        int next = windows.FindIndex(window => window.Start >= now);
        return next >= 0 ? windows[next].Start - now : 0;
    }

    private List<(int Start, int End)> ReadWindows()
    {
        var windows = new List<(int, int)>();
        for (int i = 0; i < Math.Min(StartTimes?.Length ?? 0, EndTimes?.Length ?? 0); i++)
        {
            if (HourOfDay.TryRead(StartTimes.Slot(i) as string, out int start) && HourOfDay.TryRead(EndTimes.Slot(i) as string, out int end))
                windows.Add((start, end));
        }
        return windows;
    }
}

internal static class HourOfDay
{
    /// <summary>Seconds since midnight, from "HH:mm:ss". Anything else is told, and is no hour.</summary>
    public static bool TryRead(string text, out int seconds)
    {
        bool isHour = TimeSpan.TryParseExact(text, @"hh\:mm\:ss", CultureInfo.InvariantCulture, out var time);
        seconds = (int)time.TotalSeconds;
        if (!isHour)
            Log.Error($"'{text}' is no hour of the form 20:00:00");
        return isHour;
    }
}
