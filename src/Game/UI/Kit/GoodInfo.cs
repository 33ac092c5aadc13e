namespace ZyQ;

/// <summary>What people want to know about anything that can be owned: items, heroes, what they wear, and money.</summary>
public readonly record struct GoodInfo(int NameId, int DescId, string Icon, Rank Rank)
{
    public static GoodInfo Of(int id, int count = 1)
    {
        var data = DataManager.GameData;
        switch (DataManager.GetItemType(id))
        {
            case ItemType.Hero when data.GetHeroInfoById(id) is { } hero:
                // As he is first dressed: that picture is as square as all others.
                return new GoodInfo(hero.NameId, hero.DescId, data.GetSkinInfoById(hero.SkinId)?.Icon ?? hero.Icon, Rank.Level4);
            case ItemType.Skin when data.GetSkinInfoById(id) is { } skin:
                return new GoodInfo(skin.NameId, skin.DescId, skin.Icon, skin.Rank);
            case ItemType.Weapon when data.GetWeaponInfoById(id) is { } weapon:
                return new GoodInfo(weapon.NameId, weapon.DescId, weapon.Icon, weapon.Rank);
            case ItemType.HeadWear when data.GetHeadWearInfoById(id) is { } wear:
                return new GoodInfo(wear.NameId, wear.DescId, wear.Icon, wear.Rank);
            case ItemType.Force when data.GetForceInfoById(id) is { } force:
                return new GoodInfo(force.NameId, force.DescId, force.Icon, force.Rank);
            case var type:
                var item = data.GetItemInfoById(id);
                return new GoodInfo(item?.NameId ?? 0, item?.DescId ?? 0, Purse.Heap(type, count) ?? item?.Icon, item?.Rank ?? Rank.NoLevel);
        }
    }

    /// <summary>From common to the rarest.</summary>
    public static Color ColorOf(Rank rank) => rank switch
    {
        <= Rank.Level1 => new Color(0.72f, 0.67f, 0.84f),
        Rank.Level2 => new Color(0.44f, 0.81f, 0.96f),
        Rank.Level3 => new Color(0.75f, 0.54f, 1),
        _ => GameArt.Gold,
    };
}
