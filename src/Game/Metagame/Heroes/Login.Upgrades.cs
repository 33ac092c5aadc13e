namespace ZyQ;

/// <summary>Cards and gold make a hero or a weapon better, one quality at a time.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.HeroUpgradeQuality)]
    public static void OnHeroUpgradeQualityReq(int heroId, int wait = 10)
    {
        if (DataManager.GameData.GetHeroByHeroId(heroId) is not { } hero || IsHighest(hero))
            return;
        if (hero.HaveCardCount < hero.NeedSimilar)
        {
            UIManager.Ins.Alive()?.ShowHintCommonUI(UI.UI_Shop);
            return;
        }
        Ask<game.HeroUpgradeQualityAck>(new game.HeroUpgradeQualityReq { HeroId = heroId }, wait, _ =>
        {
            // The list of heroes may have come anew meanwhile.
            Upgrade(DataManager.GameData.GetHeroByHeroId(heroId));
            UIEventSystem.DispachEvent(ZyQUIEvent.HeroUpgradeQualitySuccess);
        });
    }

    [ScreenEvent(ZyQUIEvent.WeaponUpgradeReq)]
    public static void OnWeaponUpgradeReq(int weaponId, int wait = 10)
    {
        var request = new game.WeaponUpgradeReq { WeaponId = weaponId, HeroId = DataManager.GameData.GetWeaponInfoById(weaponId)?.HeroId ?? 0 };
        Ask<game.WeaponUpgradeAck>(request, wait, _ =>
        {
            Upgrade(DataManager.GameData.GetWeaponById(weaponId));
            UIEventSystem.DispachEvent(ZyQUIEvent.WeaponUpgradeReqSuccess);
        });
    }

    /// <summary>What the step to the next quality takes and brings. For an unknown quality all values stay as they are.</summary>
    public static void GetHeroQualityAttribut(
        int heroId,
        int heroQuality,
        ref int needSimilar,
        ref int attackDamage,
        ref int healthPoint,
        ref int additionSpeed,
        ref int additionCriticalStrike,
        ref int additionCriticalDamage,
        ref int needCoin)
    {
        var steps = DataManager.GameData.GetHeroQualityConfigByHeroId(heroId);
        int now = steps?.Quality.IndexOf(heroQuality) ?? -1;
        if (now < 0)
            return;
        needSimilar = EntryOf(steps.NeedSimilar, now);
        needCoin = EntryOf(steps.NeedCoin, now);
        int next = heroQuality >= DataManager.Constant.HeroHighestQuality ? now : now + 1;
        attackDamage = EntryOf(steps.AttackDamage, next);
        healthPoint = EntryOf(steps.HealthPoint, next);
        additionSpeed = EntryOf(steps.AdditionSpeed, next);
        additionCriticalStrike = EntryOf(steps.AdditionCriticalStrike, next);
        additionCriticalDamage = EntryOf(steps.AdditionCriticalDamage, next);
    }

    /// <summary>Weapons add nothing of their own.</summary>
    public static void GetWeaponNextQualityAttribut(Weapon weapon) { }

    /// <inheritdoc cref="GetWeaponNextQualityAttribut"/>
    public static void AddWeaponAttributToHero(Hero hero, Weapon weapon) { }

    private static bool IsHighest(Hero hero) => hero.Quality >= DataManager.Constant.HeroHighestQuality;

    private static void Upgrade(Hero hero)
    {
        if (hero is null || IsHighest(hero))
            return;
        hero.HaveCardCount -= hero.NeedSimilar;
        hero.Quality++;
        RefreshQuality(hero);
        if (IsHighest(hero))
            SetMaxTagOfSnatchShop(hero.HeroId);
        ShowInHeroInfo(hero);
    }

    private static void Upgrade(Weapon weapon)
    {
        if (weapon is null || weapon.Quality >= HighestWeaponQuality)
            return;
        weapon.HaveCardCount -= weapon.NeedSimilar;
        weapon.Quality++;
        RefreshQuality(weapon);
        if (weapon.Quality >= HighestWeaponQuality)
            SetMaxTagOfSnatchShop(weapon.Id);
    }

    private static void RefreshQuality(Hero hero)
    {
        GetHeroQualityAttribut(
            hero.HeroId, hero.Quality, ref hero.NeedSimilar, ref hero.AttackDamage, ref hero.HealthPoint, ref hero.AdditionSpeed,
            ref hero.AdditionCriticalStrike, ref hero.AdditionCriticalDamage, ref hero.NeedCoin);
        GetHeroAttribut(hero.HeroId, hero.Quality, ref hero.Attack, ref hero.HP, ref hero.MoveSpeed, ref hero.CriticalStrike, ref hero.CriticalDamage);
    }

    private static void RefreshQuality(Weapon weapon)
    {
        var steps = DataManager.GameData.GetWeaponQualityConfigByWeaponId(weapon.Id);
        weapon.NeedSimilar = EntryOf(steps?.NeedSimilar, weapon.Quality - 1);
        weapon.NeedCoin = EntryOf(steps?.NeedCoin, weapon.Quality - 1);
    }

    private static int EntryOf(List<int> entries, int at) => entries is not null && at >= 0 && at < entries.Count ? entries[at] : 0;
}
