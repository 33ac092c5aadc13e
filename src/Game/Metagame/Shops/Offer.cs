using rowpak;

namespace ZyQ;

/// <summary>The price of a good, and the way to buy it. What can't be paid leads to where the money comes from.</summary>
public class Offer : Component, IShowsColumn
{
    [Authored] public Button buy;
    [Authored] public Price price;

    /// <summary>A second price, where the product has two.</summary>
    [Authored] public Button buyRare;

    [Authored] public Price rarePrice;

    /// <summary>Nothing is left to buy.</summary>
    [Authored] public SceneObject gone;

    private DataObject record;

    private int NameId => record switch
    {
        ShopMallConfig product => GoodInfo.Of(product.ItemId).NameId,
        ShopGiftItem piece => GoodInfo.Of(piece.Id).NameId,
        ShopGift pack => pack.NameId,
        DiamondCoinInfo offer => offer.NameId,
        _ => 0,
    };

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        this.record = record;
        switch (record)
        {
            case ShopMallConfig product:
                Show(Claim.IsOfNoUse(product.ItemId), (ItemType.Gold, product.GoldPrice), (ItemType.Diamond, product.DiamondPrice));
                break;
            case HonorShopConfig good:
                Show(good.ResidualNum <= 0 || Claim.IsOfNoUse(good.ItemId), (ItemType.Imprint, good.HonorPrice), default);
                break;
            case ShopGiftItem piece:
                Show(piece.isBuy || Claim.IsOfNoUse(piece.Id), (MoneyOf(piece.buyType), piece.price), default);
                break;
            case ShopGift pack:
                Show(false, (MoneyOf(pack.BuyType), pack.BuyPrice), default);
                break;
            case DiamondCoinInfo offer:
                Show(false, (ItemType.Diamond, offer.Diamond), default);
                break;
        }
    }

    protected override void OnStart()
    {
        buy.Clicked.Add(() => Buy(price));
        buyRare.Alive()?.Clicked.Add(() => Buy(rarePrice));
    }

    private void Show(bool isGone, (ItemType Money, int Amount) first, (ItemType Money, int Amount) second)
    {
        if (first.Amount == 0)
            (first, second) = (second, default);
        gone.SetActive(isGone);
        Show(buy, price, isGone ? default : first);
        Show(buyRare, rarePrice, isGone ? default : second);
    }

    private static void Show(Button button, Price price, (ItemType Money, int Amount) cost)
    {
        if (button.Alive() is null)
            return;
        button.SetActive(cost.Amount > 0);
        if (cost.Amount > 0)
            price.Show(cost.Money, cost.Amount);
    }

    private void Buy(Price price)
    {
        if (!price.CanPay)
        {
            Money.Lead(price.money, price.amount);
            return;
        }
        // Midnight may bring other goods here before he says yes.
        var (asked, money) = (record, price.money);
        if (money is ItemType.Gold or ItemType.Imprint)
            Ask(asked, money);
        else
            Claim.Confirm(NameId, price, () => Ask(asked, money));
    }

    private static void Ask(DataObject good, ItemType money)
    {
        switch (good)
        {
            case ShopMallConfig product:
                var cost = money == ItemType.Diamond ? game.ShopCostType.COSTDIOMAND : game.ShopCostType.COSTGOLD;
                UIEventSystem.DispachEvent(ZyQUIEvent.ShopBuyItemReq, product.Id, 1, (int)cost);
                break;
            case HonorShopConfig honour:
                Claim.Goods(ZyQUIEvent.HonorShopExchangeItemReq, ZyQUIEvent.HonorShopExchangeItemReqSuccess, [(honour.ItemId, honour.ItemNum)], honour.ItemId);
                break;
            case ShopGiftItem piece when DataManager.GameData.ShopGift.Find(shop => shop.BuyItem.Contains(piece)) is { } market:
                BuyPack([piece], market.ShopID, market.BuyItem.IndexOf(piece));
                break;
            case ShopGift pack when DataManager.GameData.ShopGift.Contains(pack):
                BuyPack(pack.BuyItem, pack.ShopID, 0);
                break;
            case ShopGiftItem or ShopGift:
                Claim.TellClosed();
                break;
            case DiamondCoinInfo offer:
                Claim.Goods(ZyQUIEvent.BuyGold, ZyQUIEvent.BuyGoldSuccess, [(DataManager.goldId, offer.CoinNumber)], offer.Id);
                break;
        }
    }

    private static void BuyPack(List<ShopGiftItem> goods, int shop, int place)
    {
        Claim.Goods(ZyQUIEvent.ShopBuyReq, ZyQUIEvent.ShopBuyReqSuccess, goods.ConvertAll(static good => (good.Id, good.Count)), shop, place);
        Claim.Then(static () => UIEventSystem.DispachEvent(ZyQUIEvent.GetShopListReq));
    }

    private static ItemType MoneyOf(int buyType) => (CurrencyType)buyType switch
    {
        CurrencyType.diamond => ItemType.Diamond,
        CurrencyType.ruby => ItemType.Ruby,
        _ => ItemType.Gold,
    };
}
