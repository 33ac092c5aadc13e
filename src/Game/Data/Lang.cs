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
        string text = CurLanguage switch
        {
            "English" => languageData.GetEnById(entryId)?.Text,
            "Chinese" => languageData.GetChsById(entryId)?.Text,
            "ChineseT" => languageData.GetChtById(entryId)?.Text,
            "Indonesian" => languageData.GetInById(entryId)?.Text,
            "Vietnamese" => languageData.GetViById(entryId)?.Text,
            "English (Republic of the Philippines)" => languageData.GetPhById(entryId)?.Text,
            "Thai" => languageData.GetThById(entryId)?.Text,
            _ => null,
        };
        return text ?? "";
    }

    public static void Reset()
    {
        languageData = null;
        CurLanguage = "English";
    }
}
