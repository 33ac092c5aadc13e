using System.Linq;

namespace ZyQ;

/// <summary>Lists the products of a tab of the shop. What the player hasn't got comes first.</summary>
public class FilterShopMallConfig : MachineAction
{
    [Authored] public Param<ProductTypeOfShop> curProductType = ProductTypeOfShop.Hero;

    /// <summary>A role's text; 0 for all roles.</summary>
    [Authored] public Param<int> filterPosition = new();

    /// <summary>1 by diamonds, 2 by gold or, of gear, by grade.</summary>
    [Authored] public Param<int> filterSort = new();

    [Authored, ListOf(VariableKind.Int)] public Variable productIds;

    public override void Enter()
    {
        var productList = new List<ShopMallConfig>();
        foreach (var product in DataManager.GameData.ShopMallConfig)
        {
            for (int i = Count(product); i > 0; i--)
                productList.Add(product);
        }
        Sort(productList);
        productIds?.TrySetRaw(productList.ConvertAll(static product => product.Id));
        Finish();
    }

    /// <summary>How often the product is listed: once for each role of its hero that equals the wanted one.</summary>
    private int Count(ShopMallConfig product)
    {
        var tab = curProductType.Value;
        if (!product.EnableOpen || product.ShopType != (int)tab)
            return 0;
        switch (tab)
        {
            case ProductTypeOfShop.Recommend:
                return product.NewHero ? 1 : 0;
            case ProductTypeOfShop.Hero or ProductTypeOfShop.Skin or ProductTypeOfShop.Weapon:
                if (filterPosition.Value == 0)
                    return 1;
                return DataManager.GameData.GetHeroInfoById(HeroOf(product))?.HeroPosition.Count(position => position == filterPosition.Value) ?? 0;
            default:
                return 0;
        }
    }

    private void Sort(List<ShopMallConfig> products)
    {
        bool byGold = filterSort.Value == 2;
        bool byDiamonds = filterSort.Value == 1;
        if (curProductType.Value == ProductTypeOfShop.Recommend)
        {
            var itemHeroSkinIdS = DataManager.GameData.Hero.Select(static hero => hero.HeroId).Concat(DataManager.GameData.Skin.Select(static skin => skin.SkinId)).ToHashSet();
            StableSort.Sort(products, (a, b) => itemHeroSkinIdS.Contains(a.ItemId).CompareTo(itemHeroSkinIdS.Contains(b.ItemId)));
            return;
        }
        var keys = products.Distinct().ToDictionary(static product => product, product =>
            (IsOwned(product), WayToGet(product), byGold ? PriceInGold(product) : byDiamonds ? product.DiamondPrice : 0, HeroOf(product)));
        StableSort.Sort(products, (a, b) => keys[a].CompareTo(keys[b]));
    }

    /// <summary>Heroes have a price, gear is judged by its grade.</summary>
    private int PriceInGold(ShopMallConfig product) => curProductType.Value switch
    {
        ProductTypeOfShop.Skin => DataManager.GameData.GetSkinInfoById(product.ItemId)?.RankNameId ?? 0,
        ProductTypeOfShop.Weapon => DataManager.GameData.GetWeaponInfoById(product.ItemId)?.RankNameId ?? 0,
        _ => product.GoldPrice,
    };

    private bool IsOwned(ShopMallConfig product) => curProductType.Value switch
    {
        ProductTypeOfShop.Skin => DataManager.GameData.GetSkinBySkinId(product.ItemId) is not null,
        ProductTypeOfShop.Weapon => DataManager.GameData.GetWeaponById(product.ItemId) is not null,
        _ => DataManager.GameData.GetHeroInfoById(product.ItemId) is { IsHaveHero: true },
    };

    /// <summary>For money first, then out of treasures, then all else.</summary>
    private static int WayToGet(ShopMallConfig product) => product.BuyGenre switch
    {
        BuyGenre.Buy => 0,
        BuyGenre.GoldTreasure or BuyGenre.ForceTreasure => 1,
        _ => 2,
    };

    private int HeroOf(ShopMallConfig product) => curProductType.Value switch
    {
        ProductTypeOfShop.Skin => DataManager.GameData.GetSkinInfoById(product.ItemId)?.HeroId ?? 0,
        ProductTypeOfShop.Weapon => DataManager.GameData.GetWeaponInfoById(product.ItemId)?.HeroId ?? 0,
        _ => product.ItemId,
    };
}
