/*
 * Checks actions that deal with time, with stored preferences and with writing to tables. For the
 * time tests At sets the wall clock and the server's clock to the same moment, and the ActionRun
 * is given the host it returns. The other tests let one or two action lines run and compare the
 * state and a value. Clock source, tables and log are static, so Dispose puts them back after each
 * test.
 */
using Game.Tests.Data;
using Game.Tests.Net;
using ZyQ;

namespace Game.Tests.UI.Actions;

public sealed class ValueActionTests : IDisposable
{
    public ValueActionTests()
    {
        TestTables.Use();
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
    }

    public void Dispose()
    {
        // At replaces this function with one that always gives the same second; left in place, it
        // would stop the server's time for later tests.
        ServerTime.GameServerSeconds = static () => Login.GameServerSeconds;
        DataManager.Reset();
        Lang.Reset();
        Log.Kept = false;
        Log.Output = Console.Error;
    }

    /// <summary>By the server's clock, on a device in universal time.</summary>
    private static HeadlessHost At(string day, string hour)
    {
        var host = new HeadlessHost();
        // Parse turns a time with Z into the machine's local time, and ToUniversalTime turns it
        // back, so the result doesn't depend on where the tests run.
        var now = DateTime.Parse($"{day} {hour}Z", System.Globalization.CultureInfo.InvariantCulture).ToUniversalTime();
        // Set after the host is made, so that nothing the host sets up can replace it.
        Clock.Wall = new FixedClock { Now = now };
        ServerTime.GameServerSeconds = () => (int)(now - DateTime.UnixEpoch).TotalSeconds;
        return host;
    }

    // 2026-12-22 is a Tuesday.
    [Theory]
    [InlineData("22", "21:00:00", "2", "20:00:00-22:00:00", 0, true, 3600)]
    [InlineData("22", "22:00:00", "2", "20:00:00-22:00:00", 0, true, 0)]
    [InlineData("22", "22:00:01", "2", "20:00:00-22:00:00", 0, false, (7 * 24 * 3600) - 7201)]
    [InlineData("22", "10:00:00", "2", "20:00:00-22:00:00", 0, false, 36000)]
    [InlineData("22", "10:00:00", "5 6", "20:00:00-22:00:00", 0, false, (3 * 86400) + 36000)]
    [InlineData("22", "10:00:00", "5 3", "20:00:00-22:00:00", 0, false, (3 * 86400) + 36000)]
    [InlineData("26", "23:00:00", "1 3", "20:00:00-22:00:00", 0, false, (2 * 86400) - 10800)]
    // The schedule's zone is two hours ahead: the slot ends at one, and begins at midnight for all who wait.
    [InlineData("22", "00:30:00", "2", "01:00:00-03:00:00", 2, true, 1800)]
    [InlineData("22", "23:30:00", "2 3", "01:00:00-03:00:00", 2, false, 1800)]
    [InlineData("22", "23:30:00", "2 3", "00:10:00-01:00:00 05:00:00-06:00:00", 2, false, 12600)]
    [InlineData("22", "10:00:00", "", "", 0, false, (12 * 86400) + 86400 - 36000)]
    public void A_mode_has_its_hours(string day, string hour, string days, string slots, int zone, bool isOpen, int seconds)
    {
        // The end of a slot still counts as open, with 0 seconds left; a second later the wait is
        // a week less the 7201 seconds since the slot began. Days are tried in the order of the
        // list: 5 3 leads to Friday, though Wednesday is nearer. From Saturday 23:00 the search
        // runs over into the next week, to Monday 20:00.
        var host = At($"2026-12-{day}", hour);
        // With a zone of 2, 23:30 on Tuesday is 01:30 on Wednesday in the schedule, yet the mode
        // is closed until midnight, 1800 seconds on. A slot that ends at 01:00 is over by 23:00
        // and is skipped, so the wait goes to 05:00, which is 03:00 here: 12600 seconds.
        DataManager.Constant.CurrentTimeZone = zone;
        DataManager.GameData.ModeMapConfig.Add(new ModeMapConfig
        {
            ModeID = 9,
            WeekOpenDate = [.. days.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)],
            OpenTime = [.. slots.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(s => new TimeSlot { StartTime = s[..8], EndTime = s[9..] })],
        });
        using var run = new ActionRun("open : bool; left : int", "ModeIsOpen CurrentMode=9 WhetherToOpen=$open RemainingTime=$left", host);
        Assert.Equal((isOpen, seconds), ((bool)run["open"], (int)run["left"]));
    }

    /// <summary>
    /// Starts and ends belong together by their place in the lists. Between the slots the wait goes
    /// to the next start, 13:00 to 14:00; after the last one to the first of the next day, 19:00 to
    /// 10:00, 15 hours or 54000 seconds. An end still counts as open. $open starts as true, so a
    /// false must have been written.
    /// </summary>
    [Theory]
    [InlineData("13:00:00", false, 3600)]
    [InlineData("19:00:00", false, 54000)]
    [InlineData("09:00:00", false, 3600)]
    [InlineData("15:30:00", true, 9000)]
    [InlineData("12:00:00", true, 0)]
    public void A_screen_brings_its_own_hours(string hour, bool isOpen, int seconds)
    {
        using var run = new ActionRun("open : bool = true; left : int", """
            CurrentTimeOnOrOff StartTimes=["10:00:00", "14:00:00"] EndTimes=["12:00:00", "18:00:00"] WhetherToOpen=$open RemainingTime=$left
            """, At("2026-12-22", hour));
        Assert.Equal((isOpen, seconds), ((bool)run["open"], (int)run["left"]));
    }

    /// <summary>
    /// A key stored with useUserId is not found without it, nor the other way round;
    /// ReadAndWritePrefs finds the one with the user. It reads only if hasKeyEvent is given:
    /// without that $t stays "old" although the key is there. canWrite=false stores nothing. A
    /// number 2 read into a bool gives False, but the key counts as found.
    /// </summary>
    [Theory]
    [InlineData("PrefsSetKeyValue key=\"k\" setValue=true", "PrefsGetKeyValue key=\"k\" storeValue=$b hasKeyEvent=Good noKeyEvent=Bad", "Good", "b", "True")]
    [InlineData("PrefsSetKeyValue key=\"k\" setValue=2", "PrefsGetKeyValue key=\"k\" storeValue=$b hasKeyEvent=Good noKeyEvent=Bad", "Good", "b", "False")]
    [InlineData("PrefsSetKeyValue key=\"k\" setValue=\"x\"", "PrefsGetKeyValue key=\"k\" useUserId=true storeValue=$t hasKeyEvent=Good noKeyEvent=Bad", "Bad", "t", "old")]
    [InlineData("PrefsSetKeyValue key=\"k\" useUserId=true setValue=\"x\"", "PrefsDeleteKeyValue key=\"k\"", "Done", "t", "old")]
    [InlineData("PrefsSetKeyValue key=\"k\" useUserId=true setValue=\"x\"", "ReadAndWritePrefs key=\"k\" storeValue=$t hasKeyEvent=Good noKeyEvent=Bad", "Good", "t", "x")]
    [InlineData("PrefsSetKeyValue key=\"k\" useUserId=true setValue=\"x\"", "ReadAndWritePrefs key=\"k\" storeValue=$t noKeyEvent=Bad", "Done", "t", "old")]
    [InlineData("ReadAndWritePrefs key=\"k\" setValue=\"x\"", "ReadAndWritePrefs key=\"k\" storeValue=$t hasKeyEvent=Good noKeyEvent=Bad", "Good", "t", "x")]
    [InlineData("ReadAndWritePrefs key=\"k\" setValue=\"x\" canWrite=false", "ReadAndWritePrefs key=\"k\" storeValue=$t hasKeyEvent=Good noKeyEvent=Bad", "Bad", "t", "old")]
    public void Values_are_kept_for_the_next_time(string first, string second, string state, string variable, string value)
    {
        // The line break and the four blanks make the second action a line of its own in the same
        // state.
        using var run = new ActionRun("b : bool; t : text = \"old\"", $"{first}\n    {second}");
        Assert.Equal((state, value), (run.State, run.Show(variable)));
    }

    /// <summary>
    /// Pairs are written in order, so the second Attack wins. The column "None" ends the action
    /// without an event, but the ResId before it is already written, as text "3". A text that is no
    /// number leaves the 48 and still sends Good. Index 1 is no id here, so Bad is sent and nothing
    /// changes.
    /// </summary>
    [Theory]
    [InlineData("index=11000002 fieldNames=[\"Attack\", \"Attack\"] setValues=[5.5, 7]", "Good", "Attack", "7")]
    [InlineData("index=11000002 fieldNames=[\"ResId\", \"None\"] setValues=[3, 7]", "Done", "ResId", "3")]
    [InlineData("index=11000002 fieldNames=[\"Attack\"] setValues=[\"many\"]", "Good", "Attack", "48")]
    [InlineData("index=11000002 fieldNames=[\"SkinIds\"] setValues=[$n]", "Good", "SkinIds", "4 9")]
    [InlineData("index=1 fieldNames=[\"Attack\"] setValues=[7]", "Bad", "Attack", "48")]
    public void A_row_is_overwritten_for_all_who_read_it(string fields, string state, string column, string value)
    {
        DataManager.GameData.GetHeroInfoById(11000002).Attack = 48;
        using var run = new ActionRun("n : int[] = [4, 9]; a : int[]; t : text", $"""
            SetDataValues dataModelName="GameData" dataTableName="HeroInfo" {fields} getSuccessEvent=Good getFailedEvent=Bad
            """);
        // Fetched anew by its id, to show that the shared row was changed and not just something
        // the action held.
        var hero = DataManager.GameData.GetHeroInfoById(11000002);
        object now = GetDataValue.GetFieldInfo(column, hero).GetValue(hero);
        Assert.Equal((state, value), (run.State, now is List<int> list ? string.Join(' ', list) : Convert.ToString(now)));
    }
}
