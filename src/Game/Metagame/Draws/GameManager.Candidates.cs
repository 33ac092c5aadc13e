namespace ZyQ;

/// <summary>The rewards that a grid of the draw store could show, in the order in which the player may want them.</summary>
public partial class GameManager
{
    /// <param name="sortType">Leaves only heroes who play this position, with their things; 0 for all.</param>
    [Scripted]
    public void SnatchStoreSort(int snatch, int sortType, int grid)
    {
        if (Login.GridOf(snatch, grid) is not { } row)
            return;
        var data = DataManager.GameData;
        switch ((GridKind)row.RewardType)
        {
            case GridKind.Hero:
                row.SortReward1 = [.. row.Reward1];
                sortSnatchHero(row, 0);
                KeepPosition(row.SortReward1, sortType, static id => id);
                break;
            case GridKind.Skin:
                row.SortReward2 = [.. row.Reward2];
                sortSnatchSkin(row, 0);
                KeepPosition(row.SortReward2, sortType, id => data.GetSkinInfoById(id)?.HeroId ?? 0);
                break;
            case GridKind.Weapon:
                row.SortReward3 = [.. row.Reward3];
                sortSnatchWeapon(row, 0);
                KeepPosition(row.SortReward3, sortType, id => data.GetWeaponInfoById(id)?.HeroId ?? 0);
                break;
            default:
                return;
        }
        UIManager.Ins.Alive()?.BroadcastEvent("SnatchStoreSrotFinish");
    }

    /// <summary>Owned heroes first, and of those the ones that need cards most.</summary>
    [Scripted]
    public void sortSnatchHero(ShopTreasureConfig config, int selectHeroId) => StableSort.Sort(config.SortReward1, static (a, b) =>
    {
        var data = DataManager.GameData;
        if (data.GetHeroInfoById(a.ID) is not { } first || data.GetHeroInfoById(b.ID) is not { } second)
            return MissingLast(data.GetHeroInfoById(a.ID), data.GetHeroInfoById(b.ID));
        if (first.IsHaveHero != second.IsHaveHero)
            return second.IsHaveHero.CompareTo(first.IsHaveHero);
        if (first.Quality != second.Quality)
            return first.Quality.CompareTo(second.Quality);
        return first.HaveCardCount != second.HaveCardCount ? first.HaveCardCount.CompareTo(second.HaveCardCount) : a.ID.CompareTo(b.ID);
    });

    [Scripted]
    public void sortSnatchSkin(ShopTreasureConfig config, int selectSkinId) => StableSort.Sort(config.SortReward2, static (a, b) =>
    {
        var data = DataManager.GameData;
        var first = data.GetHeroInfoById(data.GetSkinInfoById(a.ID)?.HeroId ?? 0);
        var second = data.GetHeroInfoById(data.GetSkinInfoById(b.ID)?.HeroId ?? 0);
        return first is null || second is null
            ? MissingLast(first, second)
            : ByOwner(a.ID, first, data.GetSkinBySkinId(a.ID) is not null, b.ID, second, data.GetSkinBySkinId(b.ID) is not null);
    });

    [Scripted]
    public void sortSnatchWeapon(ShopTreasureConfig config, int selectWeaponId) => StableSort.Sort(config.SortReward3, static (a, b) =>
    {
        var data = DataManager.GameData;
        var first = data.GetHeroInfoById(data.GetWeaponInfoById(a.ID)?.HeroId ?? 0);
        var second = data.GetHeroInfoById(data.GetWeaponInfoById(b.ID)?.HeroId ?? 0);
        if (first is not null && second is not null)
            return ByOwner(a.ID, first, data.GetWeaponById(a.ID) is not null, b.ID, second, data.GetWeaponById(b.ID) is not null);
        Log.Error($"a.id  {a.ID}  b,id{b.ID}");
        return MissingLast(first, second);
    });

    /// <summary>Things of owned heroes first, and of those the ones that are owned, too.</summary>
    private static int ByOwner(int a, HeroInfo heroOfA, bool hasA, int b, HeroInfo heroOfB, bool hasB)
    {
        if (heroOfA.IsHaveHero != heroOfB.IsHaveHero)
            return heroOfB.IsHaveHero.CompareTo(heroOfA.IsHaveHero);
        return hasA != hasB ? hasB.CompareTo(hasA) : a.CompareTo(b);
    }

    private static int MissingLast(HeroInfo a, HeroInfo b) => (a is null).CompareTo(b is null);

    private static void KeepPosition(List<TreasureItem> candidates, int position, Func<int, int> heroOf)
    {
        if (position > 0)
            candidates.RemoveAll(item => DataManager.GameData.GetHeroInfoById(heroOf(item.ID))?.HeroPosition.Contains(position) != true);
    }
}
