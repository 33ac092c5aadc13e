using System.Globalization;
using System.Linq;

namespace ZyQ;

/// <summary>What is derived once from the tables.</summary>
public static partial class DataManager
{
    private static readonly Comparison<int> byNumber = static (a, b) => a.CompareTo(b);

    /// <summary>Loads the main root and derives the lists. Does nothing once that has succeeded.</summary>
    public static void Init()
    {
        if (gameData is not null || GetDataClass<GameData>("GameData") is not { } data)
            return;
        DateTime now = LocalTime.Now;
        List<HeroInfo> heroes = data.HeroInfo.Where(hero => hero.EnableSale && HasCome(hero.ShowTime, now)).ToList();
        foreach (HeroInfo hero in heroes)
        {
            StableSort.Sort(hero.SkinIds, byNumber);
            StableSort.Sort(hero.WeaponIds, byNumber);
        }
        int[] heroIds = heroes.Select(hero => hero.Id).ToArray();
        var offered = new HashSet<int>(heroIds);
        AllEnableHeroIDs = heroIds;
        AllEnableWeaponIDs = data.WeaponInfo.Where(weapon => offered.Contains(weapon.HeroId)).Select(weapon => weapon.Id).ToArray();
        AllEnableSkinIDs = data.SkinInfo.Where(skin => offered.Contains(skin.HeroId)).Select(skin => skin.Id).ToArray();
        EnableSelectHeros = heroes;
        HurtTextRandomRange = data.GetConstant().HurtTextRandomRange;
        SortMaterialShopItems(data);
        Rearrange(data.HonorConfig, data.HonorConfig.OrderBy(honor => honor.Sort));
        constant = data.GetConstant();
        gameData = data;
    }

    public static void SortMaterialShopItems() => SortMaterialShopItems(GameData);

    private static void SortMaterialShopItems(GameData data)
    {
        ItemInfo Item(MaterialStore goods) => data._ItemInfoById.GetValueOrDefault(goods.Id);
        // Goods without an item have nothing to sort by and come last.
        Rearrange(data.MaterialStore, data.MaterialStore
            .OrderBy(goods => Item(goods) is null)
            .ThenBy(goods => Item(goods)?.SortIndex)
            .ThenBy(goods => Item(goods)?.Rank)
            .ThenBy(goods => goods.Id));
    }

    private static void Rearrange<T>(List<T> rows, IEnumerable<T> sorted)
    {
        List<T> copy = sorted.ToList();
        rows.Clear();
        rows.AddRange(copy);
    }

    // The same calendar for all: with the device's own, years would shift where another one is in use.
    private static bool HasCome(string showTime, DateTime now) =>
        showTime.Length == 0 ||
        (DateTime.TryParseExact(showTime, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime time) && time <= now);
}
