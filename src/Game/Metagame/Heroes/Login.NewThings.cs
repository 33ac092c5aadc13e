namespace ZyQ;

/// <summary>Heroes and gear that the player wins or buys. One that he owns already brings cards, or nothing.</summary>
public static partial class Login
{
    // What the notice under way has brought: a second one of it there leaves it new.
    public static HashSet<int> uniqueHero = new();
    public static HashSet<int> uniqueSkin = new();
    public static HashSet<int> uniqueHeadWear = new();
    public static HashSet<int> uniqueForce = new();
    public static HashSet<int> uniqueWeapon = new();

    private static void GainHero(game.IDNum gain, GainNews news)
    {
        var data = DataManager.GameData;
        if (data.GetHeroInfoById(gain.ID) is not { } info)
            return;
        var hero = data.GetHeroByHeroId(gain.ID);
        if (hero is { IsBuy: true })
        {
            hero.IsFirstGet &= uniqueHero.Contains(gain.ID);
            hero.HaveCardCount = Cards.Add(hero.HaveCardCount, gain.Num, data.GetHeroQualityConfigByHeroId(gain.ID)?.NeedSimilar, hero.Quality);
            ShowInHeroInfo(hero);
            return;
        }
        if (hero is null)
        {
            hero = NewHero(info, HeroType.HT_FOREVER);
            hero.HaveCardCount = gain.Num;
            uniqueHero.Add(gain.ID);
            data.Add(hero);
        }
        hero.IsBuy = hero.IsFirstGet = true;
        ShowInHeroInfo(hero);
        news.Add(News.Heroes);
    }

    private static void GainSkin(int id, GainNews news)
    {
        var data = DataManager.GameData;
        if (data.GetSkinInfoById(id) is not { } info)
            return;
        var skin = data.GetSkinBySkinId(id);
        if (skin is { IsBuySkin: true })
        {
            skin.IsFirstGet &= uniqueSkin.Contains(id);
            Log.Info($"皮肤已存在， 皮肤 ID：{id}");
            return;
        }
        if (skin is null)
        {
            uniqueSkin.Add(id);
            data.Add(skin = new Skin { SkinId = id, SkinType = SkinType.ST_FOREVER, HeroId = info.HeroId, IsFirstGet = true });
        }
        skin.IsBuySkin = info.IsHaveSkin = true;
        news.Add(News.Skins);
    }

    private static void GainHeadWear(int id, GainNews news)
    {
        var data = DataManager.GameData;
        if (data.GetHeadWearInfoById(id) is not { } info)
            return;
        var headWear = data.GetHeadWearById(id);
        if (headWear is { IsBuyHeadWear: true })
        {
            headWear.IsFirstGet &= uniqueHeadWear.Contains(id);
            Log.Info($"头饰已存在， 头饰 ID：{id}");
            return;
        }
        if (headWear is null)
        {
            uniqueHeadWear.Add(id);
            data.Add(headWear = new HeadWear { Id = id, HeroId = info.HeroId, IsFirstGet = true });
        }
        headWear.IsBuyHeadWear = info.IsHaveHeadWear = true;
        news.Add(News.HeadWear);
    }

    private static void GainForce(int id, GainNews news)
    {
        var data = DataManager.GameData;
        if (data.GetForceInfoById(id) is not { } info)
            return;
        var force = data.GetForceById(id);
        if (force is { IsBuyForce: true })
        {
            force.IsFirstGet &= uniqueForce.Contains(id);
            Log.Info($"原力水晶已存在， 原力水晶 ID：{id}");
            return;
        }
        if (force is null)
        {
            uniqueForce.Add(id);
            data.Add(force = new Force { Id = id, HeroId = info.HeroId, IsFirstGet = true });
        }
        force.IsBuyForce = info.IsHaveForce = true;
        news.Add(News.Forces);
    }

    private static void GainWeapon(game.IDNum gain, GainNews news)
    {
        var data = DataManager.GameData;
        if (data.GetWeaponInfoById(gain.ID) is not { } info)
            return;
        var weapon = data.GetWeaponById(gain.ID);
        if (weapon is { IsBuyWeapon: true })
        {
            weapon.IsFirstGet &= uniqueWeapon.Contains(gain.ID);
            weapon.HaveCardCount = Cards.Add(weapon.HaveCardCount, gain.Num, data.GetWeaponQualityConfigByWeaponId(gain.ID)?.NeedSimilar, weapon.Quality);
            return;
        }
        if (weapon is null)
        {
            uniqueWeapon.Add(gain.ID);
            weapon = new Weapon { Id = gain.ID, HeroId = info.HeroId, IsFirstGet = true, Quality = 1 };
            RefreshQuality(weapon);
            data.Add(weapon);
        }
        weapon.IsBuyWeapon = info.IsHaveWeapon = true;
        news.Add(News.Weapons);
    }
}
