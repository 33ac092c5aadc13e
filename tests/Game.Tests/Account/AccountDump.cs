/*
 * Turns the static state of Login and the tables of GameData into named texts, so that two states
 * of the account can be compared. Take reads the fields by reflection, Add opens nested account
 * objects, and Text writes out single values. Differences then lists where two such dumps part.
 * Spoil overwrites fields that should end at a given point, so that a value left over from before
 * can be told from one set anew. The Lasts attribute on types and fields steers both Take and
 * Spoil.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>All that the client knows of the account, each field and each table by its name.</summary>
internal static class AccountDump
{
    /// <summary>
    /// GetFields finds nothing without Static or Instance, so callers add one of them. Inherited
    /// fields are left out.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>What was shown or asked for, and what was counted on the way there.</summary>
    private static readonly HashSet<string> passing =
    [
        "accumulateIndex", "seasonAccumulateIndex", "userData.preSeasonRankSumStar", "lastFinishGuideStepTime", "letters",
        "buttomSystemMessage", "itemId", "itemCount", "table CommonReward", "table Task", "taskSeasonEndTime",
    ];

    /// <summary>What ends with the program or the line says nothing of the account.</summary>
    public static SortedDictionary<string, string> Take()
    {
        var dump = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var field in typeof(Login).GetFields(Own | BindingFlags.Static))
        {
            if (!field.IsLiteral && !IsOfProgram(field) && !field.FieldType.IsAssignableTo(typeof(Delegate)) && field.FieldType.Name != "StaticState")
                Add(dump, field.Name, field.GetValue(null));
        }
        foreach (var table in typeof(GameData).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            // The rows are sorted by their text, so a different order in the table makes no
            // difference. Fields that are null or no list are skipped.
            if (table.GetValue(DataManager.GameData) is IList rows)
                dump["table " + table.Name] = string.Join("\n", rows.Cast<object>().Select(static row => Text(row, 0)).Order(StringComparer.Ordinal));
        }
        return dump;
    }

    /// <summary>Gives each plain field that ends with this a value that no server has sent.</summary>
    public static void Spoil(Until end)
    {
        Spoil(typeof(Login), null, end);
        Spoil(typeof(UserData), Login.userData, end);
        Spoil(typeof(GuildData), Login.guildData, end);
    }

    private static void Spoil(Type owner, object instance, Until end)
    {
        // The owner must carry the attribute itself: its ends hold for each field that has none of
        // its own.
        var usual = owner.GetCustomAttribute<LastsAttribute>().Ends;
        foreach (var field in owner.GetFields(Own | (instance is null ? BindingFlags.Static : BindingFlags.Instance)))
        {
            var ends = field.GetCustomAttribute<LastsAttribute>()?.Ends ?? usual;
            // A field is spoiled only if the given end covers all of its ends. One that lasts
            // until either of two events is left alone when only one of them is passed.
            if (field.IsLiteral || field.IsInitOnly || !Array.TrueForAll(ends, one => end.HasFlag(one)))
                continue;
            // A bool is flipped, since a fixed value could equal the old one. Lists are changed in
            // place and get one more entry; a null list and other types stay as they are.
            if (field.FieldType == typeof(int) || field.FieldType == typeof(long))
                field.SetValue(instance, Convert.ChangeType(77, field.FieldType, CultureInfo.InvariantCulture));
            else if (field.FieldType == typeof(bool))
                field.SetValue(instance, !(bool)field.GetValue(instance));
            else if (field.FieldType == typeof(string))
                field.SetValue(instance, "77");
            else if (field.GetValue(instance) is List<int> list)
                list.Add(77);
        }
    }

    /// <summary>Empty, or a line for each field, from where the two begin to differ.</summary>
    public static string Differences(SortedDictionary<string, string> one, SortedDictionary<string, string> other)
    {
        var lines = new List<string>();
        foreach (var (name, text) in one)
        {
            // Both dumps need the same names, as a name missing from the second throws here.
            string second = other[name];
            if (text == second || passing.Contains(name))
                continue;
            // Finds the first character that differs. If one text begins with the whole of the
            // other, this is the length of the shorter one. Part then shows up to 40 characters
            // before it and 80 from it on.
            int from = 0;
            while (from < Math.Min(text.Length, second.Length) && text[from] == second[from])
                from++;
            lines.Add($"{name}: {Part(text, from)} | {Part(second, from)}");
        }
        return string.Join("\n", lines);

        static string Part(string text, int from) => text[Math.Max(0, from - 40)..Math.Min(text.Length, from + 80)];
    }

    /// <summary>
    /// Only the first end counts here. A field without the attribute is kept, whatever its class
    /// says.
    /// </summary>
    private static bool IsOfProgram(FieldInfo field) => field.GetCustomAttribute<LastsAttribute>()?.Ends[0] is Until.Exit or Until.Line or Until.Battle;

    private static void Add(SortedDictionary<string, string> dump, string name, object value)
    {
        // A null or a value whose type lacks the attribute becomes one entry. Other values are
        // opened field by field under dotted names such as userData.preSeasonRankSumStar, the form
        // in which passing names them.
        if (value?.GetType().IsDefined(typeof(LastsAttribute)) != true)
        {
            dump[name] = Text(value, 0);
            return;
        }
        foreach (var field in value.GetType().GetFields(Own | BindingFlags.Instance))
        {
            if (!IsOfProgram(field))
                Add(dump, name + "." + field.Name, field.GetValue(value));
        }
    }

    /// <summary>
    /// The order of the cases matters: a string is also a sequence of characters and must come
    /// before the sequences. Numbers are written the same in every culture. Below depth 4 an object
    /// gives only its type name, which ends chains of objects that refer to each other.
    /// </summary>
    private static string Text(object value, int depth) => value switch
    {
        null => "-",
        string text => text,
        IFormattable plain => plain.ToString(null, CultureInfo.InvariantCulture),
        bool flag => flag ? "yes" : "no",
        IEnumerable many => "[" + string.Join(" ", many.Cast<object>().Select(one => Text(one, depth + 1))) + "]",
        _ when depth > 4 => value.GetType().Name,
        _ => "{" + string.Join(" ", value.GetType().GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance)
            // Each program numbers its mails by itself, and a friend is new in the login that he came in.
            .Where(static field => field.Name is not (nameof(Mail.ClientID) or nameof(Friend.IsNew))).Select(field => field.Name + "=" + Text(field.GetValue(value), depth + 1))) + "}",
    };
}
