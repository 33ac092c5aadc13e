using rowpak;

namespace ZyQ;

/// <summary>Products of the mall on one tab.</summary>
public class MallGoods : GivenRows
{
    /// <summary>A value of <see cref="ProductTypeOfShop"/>; new heroes also stand on the first one.</summary>
    [Authored] public int shopType;

    protected override IEnumerable<object> Records => DataManager.GameData.ShopMallConfig.FindAll(product =>
        product.EnableOpen && (product.ShopType == shopType || shopType == (int)ProductTypeOfShop.Recommend && (product.NewHero || product.BestSeller)));
}

/// <summary>Goods for honour, heroes' cards first.</summary>
public class HonorGoods : GivenRows
{
    protected override IEnumerable<object> Records
    {
        get
        {
            foreach (int type in new[] { 1, 2 })
            {
                foreach (int id in Login.HonorShopSort(type).ToArray())
                    yield return DataManager.GameData.GetHonorShopConfigByItemId(id);
            }
        }
    }
}

/// <summary>What the market sells today, piece by piece.</summary>
public class MarketGoods : GivenRows
{
    [Authored] public TimeLabel end;

    protected override IEnumerable<object> Records => Market?.BuyItem ?? [];

    private static ShopGift Market => DataManager.GameData.ShopGift.Find(static shop => shop.BuyPrice == 0);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        end.SetActive(Market is not null);
        if (Market is { } market && end.moment != Login.EndOf(market))
            end.Show(Login.EndOf(market));
    }
}

/// <summary>Packs that are sold as a whole.</summary>
public class PackList : GivenRows
{
    protected override IEnumerable<object> Records => DataManager.GameData.ShopGift.FindAll(static shop => shop.BuyPrice > 0);
}

/// <summary>Counts down how long a pack can still be bought.</summary>
public class PackEnd : Component, IShowsColumn
{
    [Authored] public TimeLabel clock;

    void IShowsColumn.Show(DataObject record, DataField column) => clock.Show(Login.EndOf((ShopGift)record));
}

/// <summary>The goods of a pack.</summary>
public class PackGoods : Component, IShowsColumn
{
    [Authored] public GoodList goods;

    void IShowsColumn.Show(DataObject record, DataField column) =>
        goods.Show(((ShopGift)record).BuyItem.ConvertAll(static item => new OutcomeItem { ID = item.Id, Count = item.Count }));
}

/// <summary>What people want to know about a good before they buy it.</summary>
public class GoodText : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column) => Languages.Follow(Get<Text>(), GoodInfo.Of(column.GetInt(record)).DescId);
}

/// <summary>Whose hands or head it fits; of a hero, what he is.</summary>
public class GoodOwner : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column)
    {
        int id = column.GetInt(record);
        var data = DataManager.GameData;
        int owner = data.GetSkinInfoById(id)?.HeroId ?? data.GetWeaponInfoById(id)?.HeroId ?? data.GetHeadWearInfoById(id)?.HeroId ?? data.GetForceInfoById(id)?.HeroId ?? 0;
        Languages.Follow(Get<Text>(), data.GetHeroInfoById(owner)?.NameId ?? data.GetHeroInfoById(id)?.HeroPosition[0] ?? 0);
    }
}

/// <summary>How far the cards of a hero or a weapon reach that the player has already.</summary>
public class OwnedCards : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column)
    {
        int id = column.GetInt(record);
        var hero = DataManager.GameData.GetHeroByHeroId(id);
        var weapon = DataManager.GameData.GetWeaponById(id);
        SetActive(hero is not null || weapon is not null);
        if (hero is not null)
            Get<CardBar>().Show(hero.HaveCardCount, hero.NeedSimilar);
        else if (weapon is not null)
            Get<CardBar>().Show(weapon.HaveCardCount, weapon.NeedSimilar);
    }
}
