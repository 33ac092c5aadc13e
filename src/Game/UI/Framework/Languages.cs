namespace ZyQ;

/// <summary>The languages that the game speaks, and the one way to change to another.</summary>
public static class Languages
{
    private const string ChosenKey = "system:curlang";

    /// <summary>The game's names for them, what their speakers call them, and their columns in the texts.</summary>
    public static readonly (string Name, string Label, Func<LanguageData, int, string> Read)[] All =
    [
        ("English", "English", static (texts, id) => texts.GetEnById(id)?.Text),
        ("Vietnamese", "Tiếng Việt", static (texts, id) => texts.GetViById(id)?.Text),
        ("Thai", "ไทย", static (texts, id) => texts.GetThById(id)?.Text),
        ("English (Republic of the Philippines)", "English (PH)", static (texts, id) => texts.GetPhById(id)?.Text),
        ("Indonesian", "Indonesia", static (texts, id) => texts.GetInById(id)?.Text),
        ("Chinese", "简体中文", static (texts, id) => texts.GetChsById(id)?.Text),
        ("ChineseT", "繁體中文", static (texts, id) => texts.GetChtById(id)?.Text),
    ];

    /// <summary>The player's own choice, or null.</summary>
    public static string Chosen => Array.Find(All, static l => l.Name == Prefs.GetText(ChosenKey)).Name;

    public static int Current => Math.Max(0, Array.FindIndex(All, static l => l.Name == Lang.CurLanguage));

    public static void Choose(int index)
    {
        Prefs.SetText(ChosenKey, All[index].Name);
        Apply(All[index].Name);
    }

    /// <summary>Every label in view follows at once.</summary>
    public static void Apply(string name)
    {
        if (GameManager.Ins.Alive() is { } root)
            root.language = root.forceLanguage = name;
        Lang.CurLanguage = name;
        Login.TranslateMail();
        Login.OpenFriendSetDateTimeStr();
        Localisation.Language = name;
    }

    /// <summary>Has the label follow a text of the tables.</summary>
    public static void Follow(Text label, int textId)
    {
        var term = label.Get<LocalisedLabel>().Alive() ?? label.Object.Add<LocalisedLabel>();
        term.Term = textId.ToString(System.Globalization.CultureInfo.InvariantCulture);
        term.Refresh();
    }
}
