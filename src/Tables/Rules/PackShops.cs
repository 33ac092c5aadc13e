namespace ZyQ;

public static class PackShops
{
    /// <summary>All other packs are bought as a whole.</summary>
    public static bool IsSoldByPiece(this ShopGiftConfig shop) => shop.ShopType is 1 or 6 or 7;
}
