namespace ZyQ;

/// <summary>What screens ask about the player's collection.</summary>
public partial class GameManager
{
    [Scripted] public int GetUnlockWeaponCount() => Login.GetUnlockWeaponCount();

    [Scripted]
    public void SetIsFirstGetValueInHero()
    {
        foreach (var hero in DataManager.GameData.Hero)
            hero.IsFirstGet = false;
    }

    [Scripted]
    public void ResetIsFirstGetInHero(int heroId)
    {
        if (DataManager.GameData.GetHeroByHeroId(heroId) is { } hero)
            hero.IsFirstGet = false;
        else
            Log.Warn("           英雄本地表不存在！！！    ID： " + heroId);
    }

    /// <summary>The hero's cards are enough for all qualities that are left.</summary>
    [Scripted]
    public bool HeroHaveCardMax(int heroId) =>
        DataManager.GameData.GetHeroQualityConfigByHeroId(heroId) is { } steps && DataManager.GameData.GetHeroByHeroId(heroId) is { } hero
        && hero.HaveCardCount >= Cards.ToTop(steps.NeedSimilar, hero.Quality);

    /// <summary>Cards and gold are there for a better hero or weapon.</summary>
    [Scripted]
    public bool HasUpgrade() =>
        DataManager.GameData.Hero.Exists(static hero => hero.IsBuy && IsPaid(hero.HaveCardCount, hero.NeedSimilar, hero.NeedCoin)) ||
        DataManager.GameData.Weapon.Exists(static weapon => IsPaid(weapon.HaveCardCount, weapon.NeedSimilar, weapon.NeedCoin));

    [Scripted] public bool HasCanBeForgeWeapon() => DataManager.GameData.WeaponInfo.Exists(CanBeForged);

    [Scripted] public bool HeroHasCanBeForgeWeapon(int heroId) => DataManager.GameData.WeaponInfo.Exists(weapon => weapon.HeroId == heroId && CanBeForged(weapon));

    /// <summary>In the colour of the rank, if it has one.</summary>
    [Scripted] public string RankColorText(int rank, string str) =>
        DataManager.Constant.GuildInformationColor.Find(color => (int)color.RankLevel == rank) is { } found ? string.Format(System.Globalization.CultureInfo.InvariantCulture, Lang.Text(found.Color), str) : str;

    /// <summary>The highest quality needs no cards.</summary>
    private static bool IsPaid(int cards, int neededCards, int price) => neededCards > 0 && cards >= neededCards && Login.gold >= price;

    private static bool CanBeForged(WeaponInfo weapon)
    {
        var data = DataManager.GameData;
        return data.GetWeaponById(weapon.Id) is null && data.GetHeroByHeroId(weapon.HeroId) is not null &&
            weapon.WeaponFront.TrueForAll(id => data.GetWeaponById(id) is not null) &&
            weapon.WeaponMaterial.TrueForAll(part => data.GetItemByitemId(part.ID) is { } held && held.count >= part.Count);
    }
}
