namespace ZyQ;

/// <summary>The player's heroes and what they wear, as the server lists them at each login.</summary>
public static partial class Login
{
    private const int HighestWeaponQuality = 5;

    [ServerNotice]
    public static void OnHeroInfo(game.HeroInfoNtf ntf)
    {
        // Behind a battle they come once more, and what he has won there nobody has seen yet.
        var unseen = NewThings.Unseen();
        // A login finds nobody there. Later only a visitor joins the others in this way.
        var visitor = DataManager.GameData.Hero.Count > 0 ? ntf.heros.Find(static hero => DataManager.GameData.GetHeroByHeroId(hero.heroId) is null) : null;
        if (visitor is not null)
            unseen.Add(visitor.heroId);
        Begin(Until.Heroes);
        DataManager.GameData.HeroInfo.ForEach(static hero => hero.Quality = 1);
        foreach (var hero in ntf.heros)
            Enter(hero);
        // Whom the player has chosen may have been on a visit. The server takes the first one, too.
        if (curHeroId != 0 && DataManager.GameData is { Hero: [var first, ..] } data && data.GetHeroByHeroId(curHeroId) is null)
            curHeroId = first.HeroId;
        // Against bots anybody can be tried.
        if (Choices.Opponent < Opponent.Gentle && Choices.Hero is { } chosen && DataManager.GameData.GetHeroByHeroId(chosen.Id) is null
            && DataManager.GameData.GetHeroInfoById(curHeroId) is { } own)
            Choices.Hero = own;
        foreach (var skin in ntf.skins)
            Enter(skin);
        foreach (var headWear in ntf.headwears)
            Enter(headWear);
        foreach (var force in ntf.forces)
            Enter(force);
        foreach (var weapon in ntf.weapons)
            Enter(weapon);
        NewThings.Mark(unseen);
        // Somebody may have gone home.
        UIManager.Ins.Alive()?.BroadcastEvent(visitor is null ? "RefreshHeroesEvent" : "UnlockHeroSuccessEvent");
    }

    public static int GetUnlockWeaponCount() => DataManager.GameData.Weapon.Count;

    /// <summary>Lists of heroes sort by these columns, owned or not.</summary>
    public static void ShowInHeroInfo(Hero hero)
    {
        if (DataManager.GameData.GetHeroInfoById(hero.HeroId) is not { } info)
            return;
        info.IsHaveHero = hero.IsBuy;
        info.Stars = hero.Stars;
        info.Quality = hero.Quality;
        info.HaveCardCount = hero.HaveCardCount;
        info.IsLimitFree = hero.IsLimitFree;
    }

    private static void Enter(game.Hero sent)
    {
        if (sent.quality < 1 || sent.quality > DataManager.Constant.HeroHighestQuality)
            Log.Error($"英雄品质不能为:{sent.quality}");
        var hero = new Hero
        {
            HeroId = sent.heroId,
            IsBuy = sent.expireTime == 0,
            DefSkinId = sent.defSkinId,
            DefWeaponId = sent.defWeaponId,
            DefHeadWearId = sent.defHeadWearId,
            DefForceId = sent.defForceId,
            Stars = sent.stars,
            Quality = sent.quality,
            HaveCardCount = sent.haveCardCount,
        };
        GetStarsSegment(hero, hero.Stars);
        RefreshQuality(hero);
        if (DataManager.GameData.Add(hero))
            ShowInHeroInfo(hero);
    }

    private static T Known<T>(T info, string kind, int id) where T : class
    {
        if (info is null)
            Log.Error($"{kind} ID = {id} 在 {typeof(T).Name} 表中不存在！");
        return info;
    }

    private static void Enter(game.Skin sent)
    {
        if (Known(DataManager.GameData.GetSkinInfoById(sent.skinId), "皮肤", sent.skinId) is not { } info)
            return;
        info.IsHaveSkin = sent.expireTime == 0;
        DataManager.GameData.Add(new Skin { SkinId = info.Id, HeroId = info.HeroId, IsBuySkin = info.IsHaveSkin });
    }

    private static void Enter(game.HeadWear sent)
    {
        if (Known(DataManager.GameData.GetHeadWearInfoById(sent.headWearId), "头饰", sent.headWearId) is not { } info)
            return;
        info.IsHaveHeadWear = sent.expireTime == 0;
        DataManager.GameData.Add(new HeadWear { Id = info.Id, HeroId = info.HeroId, IsBuyHeadWear = info.IsHaveHeadWear });
    }

    private static void Enter(game.Force sent)
    {
        if (Known(DataManager.GameData.GetForceInfoById(sent.forceId), "原力水晶", sent.forceId) is not { } info)
            return;
        info.IsHaveForce = sent.expireTime == 0;
        DataManager.GameData.Add(new Force { Id = info.Id, HeroId = info.HeroId, IsBuyForce = info.IsHaveForce });
    }

    private static void Enter(game.Weapon sent)
    {
        if (Known(DataManager.GameData.GetWeaponInfoById(sent.weaponId), "武器", sent.weaponId) is not { } info)
            return;
        if (sent.weaponLv is < 1 or > HighestWeaponQuality)
            Log.Error($"武器品质不能为： {sent.weaponLv}");
        info.IsHaveWeapon = sent.expireTime == 0;
        var weapon = new Weapon
        {
            Id = info.Id,
            HeroId = info.HeroId,
            IsBuyWeapon = info.IsHaveWeapon,
            Quality = sent.weaponLv,
            HaveCardCount = sent.weaponCount,
        };
        RefreshQuality(weapon);
        DataManager.GameData.Add(weapon);
    }
}
