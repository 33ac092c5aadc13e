namespace ZyQ;

/// <summary>What screens ask about the shops.</summary>
public partial class GameManager
{
    [Scripted] public ShopData ShopData { get => Login.shopdata; set => Login.shopdata = value; }
    [Scripted] public bool CloseFishShop => Login.closeFishShop;

    /// <summary>A card of the work shop has a gift for today.</summary>
    [Scripted] public bool HasCardGift => Login.shopdata is { forceRewarded: true } or { diamonRewarded: true } or { HasThanks: true };

    [Scripted] public bool IsBuyCoin(int coinId) => Login.userData.isBuyCoins?.Contains(coinId) == true;

    [Scripted] public int[] HonorShopList(int type) => Login.HonorShopSort(type).ToArray();
}
