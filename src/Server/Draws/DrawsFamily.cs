using ZyQ;

namespace Server;

/// <summary>The draw store: each grid of a pool shows one of its candidates, and a draw gives what a grid shows.</summary>
internal sealed class DrawsFamily(World world) : IFamily, ISeasonal
{
    private const int GridsOfPool = 10;
    private const int DrawsOfMulti = 5;

    public void Register(Requests on)
    {
        on.Login<game.SnatchStoreValueNtf>(Describe);
        on.Answer<game.SnatchChangeGridReq>(ChangeGrids);
        on.Answer<game.SnatchStoreSMokeReq, game.SnatchStoreSMokeAck>(Draw);
    }

    public void BeginSeason(Player player) => player.Part<DrawLog>().Reset();

    /// <summary>Each grid by its own list of candidates.</summary>
    private game.ErrorCode ChangeGrids(Player player, game.SnatchChangeGridReq request)
    {
        if (request.grid.Count != request.id.Count || request.grid.Count > GridsOfPool)
            return game.ErrorCode.ec_system;
        var choices = new List<int>();
        for (int i = 0; i < request.grid.Count; i++)
        {
            int choice = GridOf(request.snatchType, request.grid[i]) is { } grid ? grid.Offer().Candidates.FindIndex(candidate => candidate.ID == request.id[i]) : -1;
            if (choice < 0)
                return game.ErrorCode.ec_noitem;
            choices.Add(choice);
        }
        var pool = player.Part<DrawLog>()[request.snatchType];
        for (int i = 0; i < choices.Count; i++)
            pool.Choices[request.grid[i]] = choices[i];
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Draw(Player player, game.SnatchStoreSMokeReq request, game.SnatchStoreSMokeAck answer)
    {
        if (request.snatchType is not (DrawLog.GoldPool or DrawLog.ForcePool))
            return game.ErrorCode.ec_system;
        var code = Pay(player, request);
        if (code != game.ErrorCode.ec_none)
            return code;
        bool isGold = request.snatchType == DrawLog.GoldPool;
        var grids = world.Tables.ShopTreasureConfig.FindAll(grid => grid.Rank == request.snatchType);
        int draws = request.isMulti ? DrawsOfMulti : 1;
        for (int i = 0; i < draws; i++)
            answer.grid.Add(Win(player, world.Chance.Pick(grids, static grid => grid.AdjustTreasure)));

        player.Part<DrawLog>()[request.snatchType].Draws += draws;
        var tracks = player.Part<Tracks>();
        var (track, points) = isGold ? (tracks.Gold, world.Constant.Gold_TreasureIntegral) : (tracks.Force, world.Constant.Force_TreasureIntegral);
        track.Value += draws * points;
        world.Count(player, isGold ? Deed.DrawGold : Deed.DrawForce, draws);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Pay(Player player, game.SnatchStoreSMokeReq request)
    {
        if (request.isAd)
            return world.Family<AdvertsFamily>().UseFreeDraw(player, request.snatchType, request.adId);
        var prices = world.Constant;
        return request.snatchType == DrawLog.GoldPool
            ? world.Gains.Pay(player, game.DataType.GOLD, request.isMulti ? prices.Gold_FiveTreasure : prices.Gold_OneTreasure)
            : world.Gains.Pay(player, game.DataType.ORIGINAL, request.isMulti ? prices.Force_FiveTreasure : prices.Force_OneTreasure);
    }

    private game.AwardItem Win(Player player, ShopTreasureConfig grid)
    {
        var won = grid.Reward4;
        if (grid.Offer().Candidates is { Count: > 0 } candidates)
        {
            var shown = candidates[ChoiceOf(player, grid)];
            won = new OutcomeItem { ID = shown.ID, Count = world.Chance.Next(Math.Max(1, shown.MinCount), Math.Max(1, shown.MaxCount) + 1) };
        }
        won = world.Gains.Award(player, won.ID, won.Count);
        return new game.AwardItem { cellIdx = grid.SmallRank - 1, itemId = won.ID, itemNum = won.Count };
    }

    private void Describe(Player player, game.SnatchStoreValueNtf notice)
    {
        var log = player.Part<DrawLog>();
        notice.rankGoldTotalTimes = log.Gold.Draws;
        notice.rankRubyTotalTimes = log.Force.Draws;
        for (int grid = 1; grid <= GridsOfPool; grid++)
        {
            notice.rankGold.Add(GridOf(DrawLog.GoldPool, grid) is { } gold ? ChoiceOf(player, gold) : 0);
            notice.rankRuby.Add(GridOf(DrawLog.ForcePool, grid) is { } force ? ChoiceOf(player, force) : 0);
        }
    }

    private ShopTreasureConfig? GridOf(int pool, int grid) => world.Tables.ShopTreasureConfig.Find(row => row.Rank == pool && row.SmallRank == grid);

    /// <summary>The tables may have fewer candidates than when he chose.</summary>
    private static int ChoiceOf(Player player, ShopTreasureConfig grid) =>
        Math.Min(player.Part<DrawLog>()[grid.Rank].Choices.GetValueOrDefault(grid.SmallRank), Math.Max(0, grid.Offer().Candidates.Count - 1));
}
