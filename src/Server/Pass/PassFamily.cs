using ZyQ;

namespace Server;

/// <summary>The season pass: points, its two tracks of awards, and what it costs.</summary>
internal sealed class PassFamily(World world) : IFamily, ISeasonal, IOnCard
{
    /// <summary>More than a season can use.</summary>
    private const int MostPointsAtOnce = 10000;

    public void Register(Requests on)
    {
        on.Login<game.ForcePassNtf>(Describe);
        on.Answer<game.ForcePassReq>(TakeAward);
        on.Answer<game.BuyGoldForcePassReq>(BuyGold);
        on.Answer<game.BuyPassPointReq>(BuyPoints);
    }

    public void BeginSeason(Player player)
    {
        player.Part<PassState>().Reset();
        Tell(player);
    }

    public void Describe(Player player, PlayerCard card) => card.HasGoldPass = player.Part<PassState>().HasGold;

    /// <summary>Awards that he has reached in his season and not taken.</summary>
    public IEnumerable<ForcePassAwards> Unclaimed(Player player, int season)
    {
        var pass = player.Part<PassState>();
        if (world.Tables.GetSeasonConfigById(season) is not { } row)
            return [];
        return Left(row.ForcePassFreeAwards, pass.Free).Concat(pass.HasGold ? Left(row.ForcePassPayAwards, pass.Gold) : []);

        IEnumerable<ForcePassAwards> Left(List<ForcePassAwards> awards, List<int> taken) =>
            awards.Where((award, i) => award.ForceScore <= pass.Points && !taken.Contains(i));
    }

    public void AddPoints(Player player, int points)
    {
        player.Part<PassState>().Points += points;
        Tell(player);
    }

    /// <summary>The gold pass is his.</summary>
    public void Open(Player player)
    {
        player.Part<PassState>().HasGold = true;
        Tell(player);
        world.Family<TasksFamily>().Tell(player);
    }

    public void Receive(Player player, int currency)
    {
        player.Part<PassState>().Received += currency;
        Tell(player);
    }

    private game.ErrorCode TakeAward(Player player, game.ForcePassReq request)
    {
        var pass = player.Part<PassState>();
        var season = world.Family<Season>().Current;
        bool isGold = request.tp == game.ForcePassType.gold;
        if (request.tp == game.ForcePassType.fnone || isGold && !pass.HasGold)
            return game.ErrorCode.ec_buylimit;
        var (awards, taken) = isGold ? (season.ForcePassPayAwards, pass.Gold) : (season.ForcePassFreeAwards, pass.Free);
        if (request.index < 0 || request.index >= awards.Count || taken.Contains(request.index) || pass.Points < awards[request.index].ForceScore)
            return game.ErrorCode.ec_buylimit;
        taken.Add(request.index);
        world.Gains.Award(player, awards[request.index].ID, awards[request.index].Count);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode BuyGold(Player player, game.BuyGoldForcePassReq request)
    {
        if (player.Part<PassState>().HasGold || world.Tables.GetShopMallConfigById(world.Constant.ForcePassShopID) is not { DiamondPrice: > 0 } product)
            return game.ErrorCode.ec_buylimit;
        var code = world.Gains.Pay(player, game.DataType.DIAMOND, product.DiamondPrice);
        if (code == game.ErrorCode.ec_none)
            Open(player);
        return code;
    }

    private game.ErrorCode BuyPoints(Player player, game.BuyPassPointReq request)
    {
        if (request.number is <= 0 or > MostPointsAtOnce)
            return game.ErrorCode.ec_buylimit;
        var code = world.Gains.Pay(player, game.DataType.DIAMOND, request.number * world.Constant.ForcePassSpendOnesDiamond);
        if (code == game.ErrorCode.ec_none)
            AddPoints(player, request.number);
        return code;
    }

    private void Tell(Player player)
    {
        var notice = new game.ForcePassNtf();
        Describe(player, notice);
        player.Send(notice);
    }

    private void Describe(Player player, game.ForcePassNtf notice)
    {
        var pass = player.Part<PassState>();
        notice.purchased = pass.HasGold;
        notice.curForcePass = pass.Points;
        notice.originalRecv = pass.Received;
        notice.seasonEndTime = world.Family<Season>().End;
        notice.freeList.AddRange(pass.Free);
        notice.goldList.AddRange(pass.Gold);
    }
}
