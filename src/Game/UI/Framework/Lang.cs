namespace ZyQ;

/// <summary>The texts of the current language by their id.</summary>
public static class Lang
{
    /// <summary>The language of the last look-up.</summary>
    public static string CurLanguage = "English";

    public static LanguageData languageData;

    /// <summary>Empty text for an unknown language and for an id that the language lacks.</summary>
    public static string Text(int entryId)
    {
        // Asked each time, so that a change of language shows at once.
        if (GameManager.Ins.Alive() is { } game)
            CurLanguage = game.language;
        languageData ??= DataManager.GetDataClass<LanguageData>("LanguageData");
        if (languageData is null)
            return "";
        foreach (var (name, _, read) in Languages.All)
        {
            if (name == CurLanguage)
                return read(languageData, entryId) ?? "";
        }
        return "";
    }

    public static void Reset()
    {
        languageData = null;
        CurLanguage = "English";
    }
}
