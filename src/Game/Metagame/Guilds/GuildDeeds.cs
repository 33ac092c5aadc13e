using System.Globalization;

namespace ZyQ;

/// <summary>Lines of the guild's log: what somebody did, in the player's language.</summary>
internal static class GuildDeeds
{
    public static string Tell(int action, string about)
    {
        if (DataManager.GameData.GetGuildActionConfigByActionId((ActionId)action) is not { } deed)
            return "";
        return string.Format(CultureInfo.InvariantCulture, Lang.Text(deed.ActionLanText), Subject(deed.ActionId, about), "");
    }

    private static string Subject(ActionId action, string about)
    {
        var data = DataManager.GameData;
        string[] parts = about.Split('|');
        int id = Number(parts, 0);
        return action switch
        {
            ActionId.GetHero or ActionId.AdvancedWeapon => HeroName(id),
            ActionId.GetSkin => data.GetSkinInfoById(id) is { } skin ? Coloured(skin.Rank, skin.NameId) : "",
            ActionId.GetWeapon => data.GetWeaponInfoById(id) is { } weapon ? Coloured(weapon.Rank, weapon.NameId) : "",
            ActionId.GetHeadWear => data.GetHeadWearInfoById(id) is { } wear ? Coloured(wear.Rank, wear.NameId) : "",
            ActionId.GetForce => data.GetForceInfoById(id) is { } force ? Coloured(force.Rank, force.NameId) : "",
            ActionId.AdvancedHero => GameManager.Ins.RankColorText(Number(parts, 1), HeroName(id)),
            _ => Harmless(about),
        };
    }

    private static string HeroName(int id) => DataManager.GameData.GetHeroInfoById(id) is { } hero ? Lang.Text(hero.NameId) : "";

    private static string Coloured(Rank rank, int nameId) => GameManager.Ins.RankColorText((int)rank, Lang.Text(nameId));

    private static int Number(string[] parts, int index) => index < parts.Length && int.TryParse(parts[index], out int number) ? number : 0;

    /// <summary>The line shows colours, so what a player wrote must not open marks of its own.</summary>
    private static string Harmless(string words) => words.Replace("<", "<\u200B", StringComparison.Ordinal);
}
