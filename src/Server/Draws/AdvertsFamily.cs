using System.Globalization;

namespace Server;

/// <summary>Adverts that make a draw free: ordered, played, seen to the end, and used up.</summary>
internal sealed class AdvertsFamily(World world) : IFamily, IDaily
{
    public void Register(Requests on)
    {
        on.Login<game.UserInfoNtf>(Describe);
        on.Login<game.RedPointNtf>(Mark);
        on.Answer<game.AdvertReq, game.AdvertAck>(Order);
        on.Answer<game.AdvertPlayReq>(static (player, request) => PoolOf(player, request.adId) is null ? game.ErrorCode.ec_advert_no : game.ErrorCode.ec_none);
        on.Answer<game.AdvertReceiptReq>(Receive);
        on.Answer<game.MaskTodayADReq>(Hide);
    }

    public void BeginDay(Player player)
    {
        var log = player.Part<DrawLog>();
        foreach (var pool in new[] { log.Gold, log.Force })
        {
            pool.AdvertsToday = 0;
            pool.IsHiddenToday = false;
        }
        var notice = new game.RedPointNtf();
        Mark(player, notice);
        player.Send(notice);
    }

    /// <summary>The wait begins with the draw.</summary>
    public game.ErrorCode UseFreeDraw(Player player, int number, long advert)
    {
        var pool = player.Part<DrawLog>()[number];
        if (!pool.IsFree || pool.Advert != advert)
            return game.ErrorCode.ec_advert_no;
        pool.IsFree = false;
        pool.Advert = 0;
        pool.AdvertsToday++;
        pool.NextAdvert = world.Now + world.Constant.AdvertisingCD;
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Order(Player player, game.AdvertReq request, game.AdvertAck answer)
    {
        if (request.snatchType is not (DrawLog.GoldPool or DrawLog.ForcePool))
            return game.ErrorCode.ec_system;
        var pool = player.Part<DrawLog>()[request.snatchType];
        if (LeftOf(request.snatchType, pool) <= 0)
            return game.ErrorCode.ec_advert_max;
        if (NextOf(pool) > world.Now)
            return game.ErrorCode.ec_advert_waitcold;
        if (!pool.IsFree)
            pool.Advert = world.Chance.NextInt64(1, long.MaxValue);
        answer.adId = pool.Advert;
        answer.iOrder = pool.Advert.ToString("x", CultureInfo.InvariantCulture);
        return game.ErrorCode.ec_none;
    }

    private static game.ErrorCode Receive(Player player, game.AdvertReceiptReq request)
    {
        if (PoolOf(player, request.adId) is not { } pool || pool != player.Part<DrawLog>()[request.snatchType])
            return game.ErrorCode.ec_advert_no;
        pool.IsFree = true;
        return game.ErrorCode.ec_none;
    }

    private static game.ErrorCode Hide(Player player, game.MaskTodayADReq request)
    {
        player.Part<DrawLog>()[request.snatchType].IsHiddenToday = true;
        return game.ErrorCode.ec_none;
    }

    private static DrawPool? PoolOf(Player player, long advert)
    {
        var log = player.Part<DrawLog>();
        if (advert == 0)
            return null;
        return log.Gold.Advert == advert ? log.Gold : log.Force.Advert == advert ? log.Force : null;
    }

    private int LeftOf(int number, DrawPool pool) =>
        Math.Max(0, (number == DrawLog.GoldPool ? world.Constant.GoldTreasureLimit : world.Constant.ForceTreasureLimit) - pool.AdvertsToday);

    /// <summary>A clock that was ahead makes nobody wait longer than the rule does.</summary>
    private int NextOf(DrawPool pool) => pool.NextAdvert > world.Now + world.Constant.AdvertisingCD ? 0 : pool.NextAdvert;

    private void Describe(Player player, game.UserInfoNtf notice)
    {
        var log = player.Part<DrawLog>();
        foreach (var pool in new[] { log.Gold, log.Force })
        {
            notice.maskTodayAD.Add(pool.IsHiddenToday);
            notice.lastWatchADId.Add(pool.IsFree ? pool.Advert : 0);
            notice.nextWatchtime.Add(NextOf(pool));
        }
    }

    private void Mark(Player player, game.RedPointNtf notice)
    {
        var log = player.Part<DrawLog>();
        notice.rp.Add(new game.RedPointData { rp = game.RedPoint.goldsnatch, adtimes = LeftOf(DrawLog.GoldPool, log.Gold) });
        notice.rp.Add(new game.RedPointData { rp = game.RedPoint.forcesnatch, adtimes = LeftOf(DrawLog.ForcePool, log.Force) });
    }
}
