using Server;

namespace Game.Tests.Servers;

/// <summary>What belongs to a day or a season ends with it, for everybody who looks, and a clock that was wrong changes nothing for long.</summary>
public sealed class CalendarTests : IDisposable
{
    private readonly TestServer server = new() { Date = new DateTimeOffset(2026, 12, 24, 12, 0, 0, TimeSpan.Zero) };
    private readonly TestPlayer bert;
    private TestPlayer anna;

    public CalendarTests() => (anna, bert) = (server.Join("Anna"), server.Join("Bert"));

    public void Dispose() => server.Dispose();

    [Fact]
    public void WhoStaysAwayHasNothingOfTheLastSeasonInTheNewOne()
    {
        anna.Ask<game.AddFriendAck>(new game.AddFriendReq { targetId = bert.Id });
        bert.Ask<game.AgreeFriendAck>(new game.AgreeFriendReq { agreeId = anna.Id, isAgree = true });
        server.World.Do(() =>
        {
            server.World.Gains.Give(Account(bert), Gains.Gold, 100_000);
            server.World.Family<PassFamily>().Open(Account(bert));
            server.World.Family<RewardsFamily>().Add(Account(bert), 0, 60);
        }, "season");
        bert.Ask<game.GuildCreateAck>(new game.GuildCreateReq { name = "Moss", country = 1, icon = 1 });
        Assert.Equal(60, Ranking().Single().score);
        bert.Dispose();
        server.Run(1);

        server.Date = new DateTimeOffset(2027, 1, 1, 0, 0, 0, TimeSpan.Zero);
        server.Run(0.1);
        Assert.Empty(Ranking());
        Assert.Equal(0, anna.Ask<game.GuildSearchAck>(new game.GuildSearchReq()).guildInfos.Single().totalSeasonScore);
        var card = anna.Ask<game.UserLogAck>(new game.UserLogReq { userId = bert.Id }).ulog;
        Assert.Equal((0, false, 60), (card.seasonScore, card.haveGoldForce, card.seasonLog.Single().seasonScore));
        server.Restart();
        var again = server.Connect(anna.Key);
        again.Ask<game.RoleAck>(new game.RoleReq { token = anna.Token, version = 1 });
        again.Ask<game.LoginAck>(new game.LoginReq());
        var friend = again.Take<game.FriendNtf>().fis.Single();
        Assert.Equal((0, false), (friend.seasonScore, friend.haveGoldForce));
        // What he had reached waits for him.
        Assert.Contains(Account(bert).Part<Mailbox>().Mails, static mail => mail.tempId == (int)MailTemplate.SeasonEnded && mail.atchs.Count > 0);
    }

    [Fact]
    public void AClockThatWasAheadHoldsNothingBackAndEndsNoSeasonTwice()
    {
        var world = server.World;
        var card = Account(anna).Part<WorkShopCards>().Diamond;
        world.Do(() => card.End = new DateOnly(2027, 12, 1), "card");
        server.Date = server.Date.AddDays(38);
        server.Run(1);
        long pack = Packs().First();
        world.Do(() =>
        {
            Account(anna).Part<Membership>().LeftAt = world.Now;
            Account(anna).Part<DrawLog>().Gold.NextAdvert = world.Now + world.Constant.AdvertisingCD;
            world.Family<RewardsFamily>().Add(Account(anna), 0, 60);
        }, "deeds");
        Assert.Equal(game.ErrorCode.ec_none, TakeGift());

        server.Date = server.Date.AddDays(-38);
        server.Restart();
        anna = server.Connect(anna.Key);
        anna.Enter();
        world = server.World;
        Assert.Contains("showed 2027-01-31, and now it is 2026-12-24", server.Log.Single());
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.AdvertAck>(new game.AdvertReq { snatchType = DrawLog.GoldPool }).ec);
        Assert.Equal(0, anna.Ask<game.GuildCreateAck>(new game.GuildCreateReq { name = "Moss", country = 1, icon = 1 }).cd);
        Assert.True(Packs().First() < pack);
        Assert.Equal(world.SecondsAt(new DateTime(2026, 12, 25)), Packs().First());
        Assert.Equal(game.ErrorCode.ec_diamond_no, TakeGift());
        // Days that have been give nothing again, the others come as ever.
        foreach (var (days, expected) in new[] { (38, game.ErrorCode.ec_diamond_no), (-38, game.ErrorCode.ec_diamond_no), (1, game.ErrorCode.ec_none) })
        {
            server.Date = server.Date.AddDays(days);
            server.Run(1);
            Assert.Equal(expected, TakeGift());
        }
        server.Date = new DateTimeOffset(2027, 1, 2, 0, 0, 0, TimeSpan.Zero);
        server.Run(1);
        Assert.Equal(60, Account(anna).Part<Tracks>().Season.Value);
        // However far it was ahead, the next season ends this one.
        foreach (var (year, month, expected) in new[] { (2029, 1, 0), (2027, 2, 60), (2029, 2, 60), (2027, 3, 60), (2027, 4, 0) })
        {
            if (month == 2 && year == 2027)
                world.Do(() => world.Family<RewardsFamily>().Add(Account(anna), 0, 60), "deeds");
            server.Date = new DateTimeOffset(year, month, 3, 0, 0, 0, TimeSpan.Zero);
            server.Run(1);
            Assert.Equal(expected, Account(anna).Part<Tracks>().Season.Value);
        }

        IEnumerable<long> Packs() => anna.Ask<game.GetShopListAck>(new game.GetShopListReq()).shops.Select(static shop => shop.closeTime).Order();

        game.ErrorCode TakeGift() => anna.Ask<game.ReceiveWorkShopAck>(new game.ReceiveWorkShopReq { mode = game.WorkShopMode.diamondWor }).ec;
    }

    /// <summary>His request comes before the server has looked at its calendar.</summary>
    [Fact]
    public void WhatIsBoughtInTheFirstMomentOfASeasonLastsAsLongAsItDoes()
    {
        server.World.Do(() => server.World.Gains.Give(Account(anna), Gains.Diamond, 1000), "money");
        anna.Send(new game.BuyGoldForcePassReq());
        server.Date = new DateTimeOffset(2027, 1, 1, 0, 0, 0, TimeSpan.Zero);
        Assert.Equal(game.ErrorCode.ec_none, anna.Take<game.BuyGoldForcePassAck>().ec);
        server.Run(1);
        Assert.True(Account(anna).Part<PassState>().HasGold);
    }

    /// <summary>Summer time ends on the 25th of October, so that day has 25 hours.</summary>
    [Fact]
    public void ThePackOfADayLastsUntilItsMidnight()
    {
        var zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(1), "here", "winter", "summer",
        [
            TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
                TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new DateTime(1, 1, 1, 2, 0, 0), 3, 5, DayOfWeek.Sunday),
                TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new DateTime(1, 1, 1, 3, 0, 0), 10, 5, DayOfWeek.Sunday)),
        ]);
        server.World.Zone = zone;
        foreach (int hour in new[] { 1, 12 })
        {
            var shown = new DateTime(2026, 10, 25, hour, 0, 0);
            server.World.SetDate(new DateTimeOffset(shown, zone.GetUtcOffset(shown)));
            Assert.Equal(new DateTimeOffset(2026, 10, 26, 0, 0, 0, TimeSpan.FromHours(1)).ToUnixTimeSeconds(), server.World.SecondsAt(new DateTime(2026, 10, 26)));
        }
    }

    private List<game.RankTopNInfo> Ranking() => anna.Ask<game.RankTopNAck>(new game.RankTopNReq { rankType = game.RankType.RANKTYPE_HONOR }).tops;

    private global::Server.Player Account(TestPlayer player) => server.World.Players.Find(player.Id);
}
