using System.Globalization;

namespace ZyQ;

/// <summary>A card of the work shop: what it costs, how long it lasts, and the gift of the day.</summary>
public class WorkShopCard : Component
{
    private const int DaysText = 1526, LeftText = 1527;

    [Authored] public game.WorkShopMode mode;

    /// <summary>The product of the shop; none for the third card, which nobody buys.</summary>
    [Authored] public int product;

    [Authored] public Good gift;
    [Authored] public Text state;
    [Authored] public Button buy;
    [Authored] public Price price;
    [Authored] public Button take;

    private int shownLeft;

    private static ShopData Cards => Login.shopdata;

    private int Days => mode == game.WorkShopMode.forceWork ? Cards.forceDaysRemaining : Cards.diamondDaysRemaining;

    private bool HasGift => mode switch
    {
        game.WorkShopMode.forceWork => Cards.forceRewarded,
        game.WorkShopMode.diamondWor => Cards.diamonRewarded,
        _ => Cards.HasThanks,
    };

    private GiftCard Gift => DataManager.Constant.GiftCard.Find(card => card.Type == (int)mode);

    protected override void OnActivated()
    {
        shownLeft = -1;
        gift.Show(Gift.ID, Gift.Num);
        if (DataManager.GameData.GetShopMallConfigById(product) is { } row)
            price.Show(row.DiamondPrice > 0 ? ItemType.Diamond : ItemType.Gold, Math.Max(row.DiamondPrice, row.GoldPrice));
    }

    protected override void OnStart()
    {
        take.Clicked.Add(() => Claim.Goods(ZyQUIEvent.ReceiveWorkShopReq, ZyQUIEvent.ReceiveWorkShopReqSuccess, [(Gift.ID, Gift.Num)], mode));
        buy.Clicked.Add(() =>
        {
            if (price.CanPay && DataManager.GameData.GetShopMallConfigById(product) is { } row)
                Claim.Confirm(GoodInfo.Of(row.ItemId).NameId, price, () => UIEventSystem.DispachEvent(ZyQUIEvent.BuyWorkShopReq, mode, product));
            else
                Money.Lead(price.money, price.amount);
        });
    }

    protected override void OnUpdate()
    {
        bool isThanks = mode == game.WorkShopMode.accumulativeWork;
        take.SetActive(HasGift);
        buy.SetActive(!HasGift && !isThanks);
        int left = isThanks ? Cards.accumulativeWorkRemaining : Days;
        if (left == shownLeft)
            return;
        shownLeft = left;
        state.Value = left > 0 ? string.Format(CultureInfo.InvariantCulture, Lang.Text(isThanks ? LeftText : DaysText), left) : "";
    }
}
