namespace ZyQ;

/// <summary>The mall, gold for diamonds, and the exchange of diamonds into the other currencies.</summary>
public static partial class Login
{
    /// <summary>Runs once behind the next exchange into rubies, if that succeeds.</summary>
    public static Action ConsumeRubyFunction;

    /// <summary>The same for the currency of the force pool.</summary>
    public static Action CnosumeOriginalCurrencyFunction;

    /// <summary>The goods themselves come as gains; this shows them to the player.</summary>
    [ScreenEvent(ZyQUIEvent.ShopBuyItemReq)]
    public static void OnShopBuyItemReq(int shopConfigId, int buyCount, int costType, int wait = 10)
    {
        var request = new game.ShopBuyItemReq { shopConfigId = shopConfigId, buyCount = buyCount, costType = costType };
        Ask<game.ShopBuyItemAck>(request, wait, answer =>
        {
            if (DataManager.GameData.GetShopMallConfigById(answer.shopConfigId) is not { } product)
                return;
            HandOver(CommonRewardType.Buy, [(product.ItemId, buyCount)]);
            UIEventSystem.DispachEvent(ZyQUIEvent.ShopBuyItemReqSuccess);
        });
    }

    [ScreenEvent(ZyQUIEvent.BuyGold)]
    public static void OnBuyGoldReq(int coinId, int wait = 10) =>
        Ask<game.BuyCoinAck>(new game.BuyCoinReq { coinId = coinId }, wait, _ =>
        {
            userData.isBuyCoins.Add(coinId);
            UIEventSystem.DispachEvent(ZyQUIEvent.BuyGoldSuccess);
        });

    [ScreenEvent(ZyQUIEvent.ExchangeRuby)]
    public static void OnExchangeRubyReq(int count, int wait = 10) =>
        AskFor<game.ExchangeRubyAck>(new game.ExchangeRubyReq { count = count }, wait, static answer =>
        {
            if (IsGood(answer))
            {
                UIEventSystem.DispachEvent(ZyQUIEvent.ExchangeRubySuccess);
                ExcuteConsumeRubyFunction();
            }
            ConsumeRubyFunction = null;
        });

    [ScreenEvent(ZyQUIEvent.ExchangeOriginalCurrency)]
    public static void OnExchangeOriginalCurrencyReq(int count, int wait = 10) =>
        AskFor<game.ExchangeOriginalCurrencyAck>(new game.ExchangeOriginalCurrencyReq { count = count }, wait, static answer =>
        {
            if (IsGood(answer))
            {
                UIEventSystem.DispachEvent(ZyQUIEvent.ExchangeOriginalCurrencySuccess);
                ExcuteConsumeOriginalCurrencyFunction();
            }
            CnosumeOriginalCurrencyFunction = null;
        });

    /// <summary>If not, the player is offered the exchange.</summary>
    public static bool IsRubyEnough(int costRuby)
    {
        if (ruby >= costRuby)
            return true;
        UIManager.Ins.Alive()?.ShowExchangeRubyUI(costRuby - ruby);
        return false;
    }

    public static void ExcuteConsumeRubyFunction() => RunOnce(ref ConsumeRubyFunction);

    public static void ExcuteConsumeOriginalCurrencyFunction() => RunOnce(ref CnosumeOriginalCurrencyFunction);

    /// <param name="type">The tab, a value of <see cref="ProductTypeOfShop"/>.</param>
    public static ShopMallConfig GetProductDataByItemIdAndShopType(int curId, int type) =>
        DataManager.GameData.ShopMallConfig.Find(product => product.ItemId == curId && product.ShopType == type);

    /// <summary>What it runs may set the next one.</summary>
    private static void RunOnce(ref Action waiting)
    {
        var action = waiting;
        waiting = null;
        action?.Invoke();
    }
}
