namespace Server;

internal sealed class HeroesFamily : IFamily
{
    public void Register(Requests on)
    {
        on.Login<game.UserInfoNtf>((player, notice) => notice.lastHeroId = LastHeroOf(player));
        on.Login<game.HeroInfoNtf>(List);
    }

    /// <summary>Always one that he owns.</summary>
    public static int LastHeroOf(Player player)
    {
        var wardrobe = player.Part<Wardrobe>();
        return wardrobe.Heroes.ContainsKey(wardrobe.LastHero) ? wardrobe.LastHero : wardrobe.Heroes.Keys.FirstOrDefault();
    }

    private void List(Player player, game.HeroInfoNtf notice)
    {
        var wardrobe = player.Part<Wardrobe>();
        foreach (var (id, hero) in wardrobe.Heroes)
        {
            notice.heros.Add(new game.Hero
            {
                heroId = id, quality = hero.Quality, stars = hero.Stars, haveCardCount = hero.Cards,
                defSkinId = hero.Skin, defWeaponId = hero.Weapon, defHeadWearId = hero.HeadWear, defForceId = hero.Force,
            });
        }
        foreach (var (id, weapon) in wardrobe.Weapons)
            notice.weapons.Add(new game.Weapon { weaponId = id, weaponLv = weapon.Quality, weaponCount = weapon.Cards });
        notice.skins.AddRange(wardrobe.Skins.Select(static id => new game.Skin { skinId = id }));
        notice.headwears.AddRange(wardrobe.HeadWears.Select(static id => new game.HeadWear { headWearId = id }));
        notice.forces.AddRange(wardrobe.Forces.Select(static id => new game.Force { forceId = id }));
    }
}
