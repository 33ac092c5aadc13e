using System.Globalization;
using ZyQ;

namespace Server;

/// <summary>Heroes with their cards, gear, pictures and items.</summary>
internal sealed partial class Gains
{
    /// <summary>A hero that he has already comes as cards for his next quality.</summary>
    private void GiveHero(Player player, int id, int count)
    {
        var heroes = player.Part<Wardrobe>().Heroes;
        bool isNew = !heroes.TryGetValue(id, out var hero) || hero.Until != 0;
        if (hero is null)
            (heroes[id] = NewHero(player, id)).Cards = count;
        else if (hero.Until != 0)
            hero.Until = 0;
        else
            hero.Cards = Cards.Add(hero.Cards, count, world.Tables.GetHeroQualityConfigByHeroId(id)?.NeedSimilar, hero.Quality);
        TellGoods(player, game.DataType.HERO, id, count);
        if (!isNew)
            return;
        Boast(player, ActionId.GetHero, Rank.NoLevel, id);
        world.Family<ProfileFamily>().UnlockImages(player);
    }

    /// <summary>In what he wears by himself, which becomes the player's.</summary>
    public OwnedHero NewHero(Player player, int id)
    {
        var row = world.Tables.GetHeroInfoById(id)!;
        foreach (int piece in new[] { row.SkinId, row.WeaponID, row.HeadWearId, row.ForceId })
        {
            if (piece != 0 && !player.Part<Wardrobe>().Has(piece))
                Give(player, piece);
        }
        return new OwnedHero { Skin = row.SkinId, Weapon = row.WeaponID, HeadWear = row.HeadWearId, Force = row.ForceId };
    }

    private void GiveWeapon(Player player, int id, int count)
    {
        var weapons = player.Part<Wardrobe>().Weapons;
        if (!weapons.TryGetValue(id, out var weapon))
        {
            weapons.Add(id, weapon = new OwnedWeapon());
            Boast(player, ActionId.GetWeapon, world.Tables.GetWeaponInfoById(id)!.Rank, id);
            TellGoods(player, game.DataType.WEAPON, id, 1);
            // All but the first are cards.
            if (--count == 0)
                return;
        }
        weapon.Cards = Cards.Add(weapon.Cards, count, world.Tables.GetWeaponQualityConfigByWeaponId(id)?.NeedSimilar, weapon.Quality);
        TellGoods(player, game.DataType.WEAPON, id, count);
    }

    private void GiveGear(Player player, game.DataType kind, List<int> owned, int id, ActionId deed, Rank rank)
    {
        if (!owned.Contains(id))
        {
            owned.Add(id);
            Boast(player, deed, rank, id);
        }
        TellGoods(player, kind, id, 1);
    }

    private void GiveImage(Player player, AccountImageConfig image)
    {
        var images = player.Part<Identity>().Images;
        if (!images.Contains(image.PlayerIconId))
            images.Add(image.PlayerIconId);
        var kind = image.Type switch { 2 => game.DataType.ICONFRAME, 3 => game.DataType.CHATBUBBLE, _ => game.DataType.ICON };
        Tell(player, new game.GainData { dt = kind, dtInt = image.PlayerIconId });
    }

    private void ChangeItem(Player player, int id, int change)
    {
        var stack = player.Part<Bag>().Change(id, change, world.Now);
        Tell(player, new game.GainData
        {
            dt = game.DataType.ITEM,
            it = new game.Item { uuid = stack.Slot, itemId = id, count = change, dateTime = stack.Since },
        });
    }

    private void Boast(Player player, ActionId deed, Rank rank, int id) =>
        world.Family<GuildsFamily>().Boast(player, deed, (int)rank, id.ToString(CultureInfo.InvariantCulture));

    private void TellGoods(Player player, game.DataType kind, int id, int count) =>
        Tell(player, new game.GainData { dt = kind, idnum = new game.IDNum { ID = id, Num = count } });
}
