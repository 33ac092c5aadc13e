namespace ZyQ;

/// <summary>The texts of the current language by their id.</summary>
public static class Lang
{
    /// <summary>The language of the last look-up.</summary>
    public static string CurLanguage = "English";

    /// <summary>Tells the language that the player has chosen; asked at every look-up, so that a change shows at once.</summary>
    public static Func<string> ChosenLanguage = () => "English";

    public static LanguageData languageData;

    /// <summary>Empty text for an unknown language and for an id that the language lacks.</summary>
    public static string Text(int entryId)
    {
        CurLanguage = ChosenLanguage();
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
