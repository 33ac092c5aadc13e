namespace ZyQ;

/// <summary>Heroes and gear that everybody may use for a while.</summary>
public static partial class Login
{
    /// <summary>The list of them came with the login; nothing has to be asked.</summary>
    [ScreenEvent(ZyQUIEvent.LimitHeroListReq)]
    public static void OnLimitHeroListReq() => UIEventSystem.DispachEvent(ZyQUIEvent.LimitHeroListReqSuccess);

    [Scripted]
    public static void AddLimitHero(int heroId)
    {
        var data = DataManager.GameData;
        if (data.GetHeroInfoById(heroId) is not { } info)
        {
            Log.Error($"限免英雄Id {heroId} 为空");
            return;
        }
        if (data.GetHeroByHeroId(heroId) is { } hero)
        {
            hero.IsLimitFree = true;
            ShowInHeroInfo(hero);
            return;
        }
        hero = NewHero(info, HeroType.HT_DATETIME);
        hero.IsLimitFree = true;
        data.Add(hero);
        ShowInHeroInfo(hero);
        info.Quality = 0;
    }

    [Scripted]
    public static void AddLimitSkin(int skinId)
    {
        var data = DataManager.GameData;
        if (data.GetSkinInfoById(skinId) is not { } info)
        {
            Log.Error($"限免皮肤Id {skinId} 为空");
            return;
        }
        info.IsLimitFree = true;
        if (data.GetSkinBySkinId(skinId) is not { } skin)
            data.Add(skin = new Skin { SkinId = skinId, SkinType = SkinType.ST_DATETIME, HeroId = info.HeroId });
        skin.IsLimitFree = true;
    }

    [Scripted]
    public static void AddLimitWeapon(int weaponId)
    {
        var data = DataManager.GameData;
        if (data.GetWeaponInfoById(weaponId) is not { } info)
        {
            Log.Error($"限免武器Id {weaponId} 为空");
            return;
        }
        info.IsLimitFree = true;
        if (data.GetWeaponById(weaponId) is not { } weapon)
        {
            weapon = new Weapon { Id = weaponId, HeroId = info.HeroId, Quality = 1 };
            RefreshQuality(weapon);
            data.Add(weapon);
        }
        weapon.IsLimitFree = true;
    }

    /// <summary>The card in the bag that brings a hero who isn't there; null without one.</summary>
    internal static Item VisitCardOf(int heroId) => DataManager.GameData.GetHeroByHeroId(heroId) is null ? DataManager.GameData.Item.Find(card => IsVisitOf(card, heroId)) : null;

    private static bool IsVisitOf(Item card, int heroId) =>
        DataManager.GameData.GetItemInfoById(card.itemId) is { ItemType: ItemType.HeroTicket } info && info.HeroId == heroId;

    /// <summary>As he comes to the player: one star, the lowest quality, in what he wears by himself.</summary>
    private static Hero NewHero(HeroInfo info, HeroType type)
    {
        var hero = new Hero
        {
            HeroId = info.Id,
            HeroType = type,
            DefSkinId = info.SkinId,
            DefWeaponId = info.WeaponID,
            DefHeadWearId = info.HeadWearId,
            DefForceId = info.ForceId,
            Stars = 1,
            Quality = 1,
        };
        GetStarsSegment(hero, hero.Stars);
        RefreshQuality(hero);
        return hero;
    }
}
