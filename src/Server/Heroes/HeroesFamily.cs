using System.Globalization;
using ZyQ;

namespace Server;

/// <summary>What a player can send into battle: heroes, how good they are, and what they wear.</summary>
internal sealed class HeroesFamily(World world) : IFamily, IDaily
{
    private const int HighestWeaponQuality = 5;
    private const int SecondsOfDay = 86400;

    public void Register(Requests on)
    {
        on.Login<game.UserInfoNtf>(static (player, notice) => notice.lastHeroId = LastHeroOf(player));
        on.Login<game.HeroInfoNtf>(List);
        on.Answer<game.HeroUpgradeQualityReq>(UpgradeHero);
        on.Answer<game.WeaponUpgradeReq>(UpgradeWeapon);
        on.Answer<game.ChangeSkinReq>((player, request) =>
            Wear(player, request.heroId, game.ErrorCode.ec_noskin, HasSkin(player, request.skinId, request.heroId), hero => hero.Skin = request.skinId));
        on.Answer<game.ChangeWeaponReq>((player, request) =>
            Wear(player, request.heroId, game.ErrorCode.ec_noweapon, HasWeapon(player, request.weaponId, request.heroId), hero => hero.Weapon = request.weaponId));
        on.Answer<game.ChangeHeadWearReq>((player, request) =>
            Wear(player, request.heroId, game.ErrorCode.ec_noheadwear, HasHeadWear(player, request.headWearId, request.heroId), hero => hero.HeadWear = request.headWearId));
        on.Answer<game.ChangeForceReq>((player, request) =>
            Wear(player, request.heroId, game.ErrorCode.ec_noforce, HasForce(player, request.forceId, request.heroId), hero => hero.Force = request.forceId));
    }

    /// <summary>Heroes on a visit go home at midnight, or before the next login.</summary>
    public void BeginDay(Player player) => SendHome(player);

    /// <summary>All whose visit is over.</summary>
    public void SendHome(Player player)
    {
        var heroes = player.Part<Wardrobe>().Heroes;
        int before = heroes.Count;
        foreach (int id in heroes.Where(hero => hero.Value.Until != 0 && hero.Value.Until <= world.Now).Select(static hero => hero.Key).ToArray())
            heroes.Remove(id);
        if (heroes.Count < before)
            TellAll(player);
    }

    /// <summary>Lends him a hero that he doesn't own. False if he does.</summary>
    public bool Lend(Player player, int id, int days)
    {
        var wardrobe = player.Part<Wardrobe>();
        if (wardrobe.Heroes.TryGetValue(id, out var hero) && hero.Until == 0)
            return false;
        if (hero is null)
            wardrobe.Heroes.Add(id, hero = world.Gains.NewHero(player, id));
        hero.Until = Math.Max(hero.Until, world.Now) + days * SecondsOfDay;
        TellAll(player);
        return true;
    }

    /// <summary>The hero that he chose last. No battle waits for a disk that can't keep that.</summary>
    public void Remember(Player player, int hero)
    {
        if (world.Trouble == game.ErrorCode.ec_none)
            player.Part<Wardrobe>().LastHero = hero;
    }

    /// <summary>Always one that he owns.</summary>
    public static int LastHeroOf(Player player)
    {
        var wardrobe = player.Part<Wardrobe>();
        return wardrobe.Heroes.ContainsKey(wardrobe.LastHero) ? wardrobe.LastHero : wardrobe.Heroes.Keys.FirstOrDefault();
    }

    private game.ErrorCode UpgradeHero(Player player, game.HeroUpgradeQualityReq request)
    {
        if (!player.Part<Wardrobe>().Heroes.TryGetValue(request.HeroId, out var hero) || hero.Until != 0)
            return game.ErrorCode.ec_nohero;
        var steps = world.Tables.GetHeroQualityConfigByHeroId(request.HeroId);
        int at = hero.Quality - 1;
        if (steps is null || hero.Quality >= world.Constant.HeroHighestQuality || at >= steps.NeedSimilar.Count || hero.Cards < steps.NeedSimilar[at])
            return game.ErrorCode.ec_heronum_notenough;
        var refusal = world.Gains.Take(player, Gains.Gold, steps.NeedCoin[at]);
        if (refusal != game.ErrorCode.ec_none)
            return refusal;
        hero.Cards -= steps.NeedSimilar[at];
        hero.Quality++;
        Boast(player, ActionId.AdvancedHero, request.HeroId, hero.Quality);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode UpgradeWeapon(Player player, game.WeaponUpgradeReq request)
    {
        if (!player.Part<Wardrobe>().Weapons.TryGetValue(request.WeaponId, out var weapon))
            return game.ErrorCode.ec_noweapon;
        if (weapon.Quality >= HighestWeaponQuality)
            return game.ErrorCode.ec_weaponmaxlv;
        var steps = world.Tables.GetWeaponQualityConfigByWeaponId(request.WeaponId);
        int at = weapon.Quality - 1;
        if (steps is null || at >= steps.NeedSimilar.Count || weapon.Cards < steps.NeedSimilar[at])
            return game.ErrorCode.ec_weaponcount;
        var refusal = world.Gains.Take(player, Gains.Gold, steps.NeedCoin[at]);
        if (refusal != game.ErrorCode.ec_none)
            return refusal;
        weapon.Cards -= steps.NeedSimilar[at];
        weapon.Quality++;
        if (world.Tables.GetWeaponInfoById(request.WeaponId) is { } row)
            Boast(player, ActionId.AdvancedWeapon, row.HeroId, weapon.Quality);
        return game.ErrorCode.ec_none;
    }

    private void Boast(Player player, ActionId deed, int hero, int quality) =>
        world.Family<GuildsFamily>().Boast(player, deed, quality, string.Create(CultureInfo.InvariantCulture, $"{hero}|{quality}"));

    /// <summary>The client is told of all four pieces, also of those that stay.</summary>
    private game.ErrorCode Wear(Player player, int heroId, game.ErrorCode refusal, bool isHis, Action<OwnedHero> change)
    {
        if (!player.Part<Wardrobe>().Heroes.TryGetValue(heroId, out var hero))
            return game.ErrorCode.ec_nohero;
        if (!isHis)
            return refusal;
        change(hero);
        var worn = new game.HeroDef { heroId = heroId, skinId = hero.Skin, weaponId = hero.Weapon, headWearId = hero.HeadWear, forceId = hero.Force };
        world.Gains.Tell(player, new game.GainData { dt = game.DataType.DEFHERO, hdef = worn });
        return game.ErrorCode.ec_none;
    }

    private bool HasSkin(Player player, int id, int hero) =>
        player.Part<Wardrobe>().Skins.Contains(id) && world.Tables.GetSkinInfoById(id)?.HeroId == hero;

    private bool HasWeapon(Player player, int id, int hero) =>
        player.Part<Wardrobe>().Weapons.ContainsKey(id) && world.Tables.GetWeaponInfoById(id)?.HeroId == hero;

    // Some head wear and force suits everybody.
    private bool HasHeadWear(Player player, int id, int hero) =>
        player.Part<Wardrobe>().HeadWears.Contains(id) && world.Tables.GetHeadWearInfoById(id) is { } piece && (piece.HeroId == 0 || piece.HeroId == hero);

    private bool HasForce(Player player, int id, int hero) =>
        player.Part<Wardrobe>().Forces.Contains(id) && world.Tables.GetForceInfoById(id) is { } piece && (piece.HeroId == 0 || piece.HeroId == hero);

    public static void TellAll(Player player)
    {
        var notice = new game.HeroInfoNtf();
        List(player, notice);
        player.Send(notice);
    }

    public static void List(Player player, game.HeroInfoNtf notice)
    {
        var wardrobe = player.Part<Wardrobe>();
        foreach (var (id, hero) in wardrobe.Heroes)
        {
            notice.heros.Add(new game.Hero
            {
                heroId = id, quality = hero.Quality, stars = hero.Stars, haveCardCount = hero.Cards,
                defSkinId = hero.Skin, defWeaponId = hero.Weapon, defHeadWearId = hero.HeadWear, defForceId = hero.Force,
                expireTime = hero.Until,
            });
        }
        foreach (var (id, weapon) in wardrobe.Weapons)
            notice.weapons.Add(new game.Weapon { weaponId = id, weaponLv = weapon.Quality, weaponCount = weapon.Cards });
        notice.skins.AddRange(wardrobe.Skins.Select(static id => new game.Skin { skinId = id }));
        notice.headwears.AddRange(wardrobe.HeadWears.Select(static id => new game.HeadWear { headWearId = id }));
        notice.forces.AddRange(wardrobe.Forces.Select(static id => new game.Force { forceId = id }));
    }
}
