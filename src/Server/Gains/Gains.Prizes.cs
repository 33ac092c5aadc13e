using ZyQ;

namespace Server;

/// <summary>Prizes, and goods that never lie in a bag.</summary>
internal sealed partial class Gains
{
    /// <summary>Gives it as a prize, and says what it was: a look that he owns already comes as gold.</summary>
    public OutcomeItem Award(Player player, int id, int count = 1)
    {
        var prize = IsOwnedLook(player, id) ? new OutcomeItem { ID = Gold, Count = world.Constant.ConversionCoin } : new OutcomeItem { ID = id, Count = count };
        Give(player, prize.ID, prize.Count);
        return prize;
    }

    /// <summary>A second piece of it would be of no use. Heroes and weapons come as cards.</summary>
    public static bool IsOwnedLook(Player player, int id)
    {
        var wardrobe = player.Part<Wardrobe>();
        return wardrobe.Skins.Contains(id) || wardrobe.HeadWears.Contains(id) || wardrobe.Forces.Contains(id);
    }

    /// <summary>He has the look, or as many cards of the hero or weapon as it will ever take.</summary>
    public bool IsOfNoUse(Player player, int id) => RoomFor(player, id) <= 0;

    /// <summary>How many pieces of it he can use.</summary>
    public int RoomFor(Player player, int id)
    {
        var wardrobe = player.Part<Wardrobe>();
        if (wardrobe.Heroes.GetValueOrDefault(id) is { Until: 0 } hero)
            return Cards.ToTop(world.Tables.GetHeroQualityConfigByHeroId(id)?.NeedSimilar, hero.Quality) - hero.Cards;
        if (wardrobe.Weapons.TryGetValue(id, out var weapon))
            return Cards.ToTop(world.Tables.GetWeaponQualityConfigByWeaponId(id)?.NeedSimilar, weapon.Quality) - weapon.Cards;
        return IsOwnedLook(player, id) ? 0 : int.MaxValue;
    }

    private void GiveItem(Player player, ItemInfo item, int count)
    {
        if (item.ItemType == ItemType.ForceValue)
            world.Family<PassFamily>().AddPoints(player, count);
        else if (item.ItemType == ItemType.GoldPass)
            world.Family<PassFamily>().Open(player);
        else
            ChangeItem(player, item.Id, count);
    }
}
