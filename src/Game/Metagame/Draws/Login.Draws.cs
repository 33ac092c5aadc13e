namespace ZyQ;

/// <summary>The draw store: two pools of ten grids each. A draw gives what a grid shows.</summary>
public static partial class Login
{
    internal const int GoldPool = 1;
    private const int ForcePool = 2;
    private const int DrawsOfMulti = 5;

    /// <summary>A free draw behind an advert goes out as a multiple one, or the server wouldn't know it as free.</summary>
    [ScreenEvent(ZyQUIEvent.SnatchStoreMoke)]
    public static void OnSnatchStoreMokeReq(int pool, bool isMulti, int wait = 10)
    {
        var request = new game.SnatchStoreSMokeReq { snatchType = pool, isMulti = isMulti };
        if (isMulti && pool is GoldPool or ForcePool)
        {
            request.isAd = HasFreeDraw(pool);
            request.adId = AdvertOf(pool);
        }
        AskFor<game.SnatchStoreSMokeAck>(request, wait, answer =>
        {
            if (IsGood(answer))
                TakeDraw(request, answer.grid);
            else if (request.isAd)
                LoseFreeDraw(pool);
        });
    }

    private static void TakeDraw(game.SnatchStoreSMokeReq request, List<game.AwardItem> awards)
    {
        var won = ShowAwards(request.snatchType, awards);
        CountDraws(request.snatchType, request.isMulti);
        UIManager.Ins.Alive()?.BroadcastEvent("RefreshCurrencyEvent");
        HandOver(CommonRewardType.SnatchReward, won.ConvertAll(static award => (award.ID, award.Count)));
        if (request is { isAd: true, isMulti: true })
            RestAdverts(request.snatchType);
        UIEventSystem.DispachEvent(ZyQUIEvent.SnatchStoreMokeSuccess);
    }

    /// <summary>The results stand in the table's first row, whichever grids they came from.</summary>
    private static List<TreasureItem> ShowAwards(int pool, List<game.AwardItem> awards)
    {
        if (DataManager.GameData.ShopTreasureConfig is not [var results, ..])
            return [];
        results.AwardsType.Clear();
        results.AwardsGrid.Clear();
        results.AwardsValue.Clear();
        foreach (var award in awards)
        {
            if (GridOf(pool, award.cellIdx + 1) is not { } grid)
                continue;
            var kind = (GridKind)grid.RewardType;
            results.AwardsType.Add(grid.RewardType);
            results.AwardsGrid.Add(award.cellIdx);
            results.AwardsValue.Add(kind == GridKind.Gold
                ? new TreasureItem { ID = award.itemId, Count = grid.ShowGoldReward.Count }
                : new TreasureItem { ID = award.itemId, Count = award.itemNum, Protect = ShownOf(grid) is [var shown, ..] ? shown.Protect : 0 });
            if (kind is not (GridKind.Hero or GridKind.Gold))
                grid.Tag = OwnedTag;
        }
        return results.AwardsValue;
    }

    private static void CountDraws(int pool, bool isMulti)
    {
        int draws = isMulti ? DrawsOfMulti : 1;
        var tuning = DataManager.Constant;
        if (pool == ForcePool)
        {
            userData.freeToken &= !isMulti;
            userData.rankRubyTotalTimes += draws;
            userData.originalActiveValue += draws * tuning.Force_TreasureIntegral;
            Advance(RewardType.OriginalReward, userData.originalActiveValue);
        }
        else if (pool == GoldPool)
        {
            userData.freeGold &= !isMulti;
            userData.rankGoldTotalTimes += draws;
            userData.goldActiveValue += draws * tuning.Gold_TreasureIntegral;
            Advance(RewardType.GoldReward, userData.goldActiveValue);
        }
    }

    private static void Advance(RewardType track, int value)
    {
        if (!GetIsRewardHistory((int)track))
            UpdateRewardCountIndex((int)track, value);
    }
}
