using System.Text.Json;

namespace ZyQ;

/// <summary>What a mail says in the player's language. The host writes each language out; the game's own mails name a template.</summary>
internal static class MailTexts
{
    public static (string Title, string Text) Read(game.MailInfo mail) =>
        mail.mailType is game.MailType.MailType_System or game.MailType.MailType_Gift
            ? (Choose(mail.title, "Unknow Title"), Choose(mail.content, "Unknow Content"))
            : Fill(mail);

    /// <summary>The text of the current language. Without one, or if it isn't such a list, the text stays as it came.</summary>
    private static string Choose(string languages, string missing)
    {
        try
        {
            using var list = JsonDocument.Parse(languages);
            if (list.RootElement.ValueKind != JsonValueKind.Array)
                return languages;
            foreach (var entry in list.RootElement.EnumerateArray())
            {
                if (Member(entry, "language") == GameManager.Ins.language)
                    return Member(entry, "content") ?? missing;
            }
        }
        catch (JsonException)
        {
            Log.Info("A mail's text is no list of languages");
        }
        return languages;
    }

    private static string Member(JsonElement entry, string name) =>
        entry.ValueKind == JsonValueKind.Object && entry.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString() : null;

    private static (string Title, string Text) Fill(game.MailInfo mail)
    {
        if (DataManager.Constant.MailTemplate.Find(template => template.mailId == mail.tempId) is not { } template)
            return ("", "");
        string text = Lang.Text(template.mailContentId);
        foreach (var blank in mail.tempParams)
        {
            if (blank.key.Length > 0)
                text = text.Replace(blank.key, Value(blank), StringComparison.Ordinal);
        }
        return (Lang.Text(template.mailTitleId), text);
    }

    /// <summary>Heroes and ranks are named in the reader's language.</summary>
    private static string Value(game.MailParam blank)
    {
        if (!int.TryParse(blank.value, out int id))
            return blank.value;
        return blank.key switch
        {
            "/heroid" when DataManager.GameData.GetHeroInfoById(id) is { } hero => Lang.Text(hero.NameId),
            "/rank" => Lang.Text(id),
            _ => blank.value,
        };
    }
}
