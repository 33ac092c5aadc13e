using ZyQ;

namespace Game.Tests.Account;

/// <summary>The draw store: its grids, the player's changes to them, draws, and adverts that make one free.</summary>
public sealed class DrawTests : IDisposable
{
    private const int Torvin = 11000001, Wrenna = 11000002, Cindra = 11000003;

    private readonly GameServerSide server = new();

    public DrawTests()
    {
        Data.Add(new Hero { HeroId = Wrenna, Quality = 5 });
        Data.GetHeroInfoById(Wrenna).IsHaveHero = true;
        Data.Add(new Skin { SkinId = Data.GetSkinInfoByResId("Skin_Wrenna_02").Id });
        ShowAll(0);
    }

    public void Dispose() => server.Dispose();

    private static GameData Data => DataManager.GameData;

    [Fact]
    public void A_grid_shows_what_the_server_says_and_whether_it_is_of_use()
    {
        ShowAll(1);
        Assert.Equal((0, Wrenna, 2), (Grid(1, 1).RewardType, Grid(1, 1).ShowHeroReward[0].ID, Grid(1, 1).Tag));
        Assert.Equal((1, 3), (Grid(2, 3).RewardType, Grid(2, 3).Tag));
        Assert.Equal((3, 4, Grid(1, 7).Reward4.Count), (Grid(1, 7).RewardType, Grid(1, 7).Tag, Grid(1, 7).ShowGoldReward.Count));
        Assert.Equal([Wrenna, Torvin, Cindra], Grid(1, 1).SortReward1.ConvertAll(static item => item.ID));
        ShowAll(99);
        Assert.Equal(Wrenna, Grid(1, 1).ShowHeroReward[0].ID);
    }

    [Fact]
    public void What_came_in_another_way_is_of_no_use_either()
    {
        int skin = Grid(1, 3).ShowSkinReward[0].ID;
        Assert.Equal(0, Grid(1, 3).Tag);
        server.Tell(new game.GainDataNtf { gds = { new game.GainData { dt = game.DataType.SKIN, idnum = new game.IDNum { ID = skin, Num = 1 } } } });
        Assert.Equal((3, 4), (Grid(1, 3).Tag, Grid(1, 7).Tag));
    }

    [Theory]
    [InlineData(game.ErrorCode.ec_none)]
    [InlineData(game.ErrorCode.ec_gold)]
    public void Changes_of_one_pool_are_settled_and_later_ones_wait(game.ErrorCode code)
    {
        server.Root.SnatchStoreSetValues(1, 0, Wrenna, 1);
        server.Root.SnatchStoreSetValues(1, 0, Cindra, 1);
        server.Root.SnatchStoreSetValues(2, 0, Cindra, 1);
        UIEventSystem.DispachEvent(ZyQUIEvent.SnatchChangeGrid, 1, 10);
        var asked = server.Read<game.SnatchChangeGridReq>();
        Assert.Equal([1, Cindra], [.. asked.grid, .. asked.id]);
        server.Tell(new game.SnatchChangeGridAck { ec = code });

        Assert.Equal(code == game.ErrorCode.ec_none ? Cindra : Torvin, Grid(1, 1).ShowHeroReward[0].ID);
        Assert.Equal(Cindra, Grid(2, 1).ShowHeroReward[0].ID);
        Assert.Equal(2, Assert.Single(Login.snatchList).snatchType);
    }

    [Fact]
    public void A_choice_made_behind_the_request_stays_on_screen()
    {
        server.Root.SnatchStoreSetValues(1, 0, Wrenna, 1);
        UIEventSystem.DispachEvent(ZyQUIEvent.SnatchChangeGrid, 1, 10);
        server.Root.SnatchStoreSetValues(1, 0, Cindra, 1);
        server.Tell(new game.SnatchChangeGridAck());
        Assert.Equal((Cindra, Wrenna), (Grid(1, 1).ShowHeroReward[0].ID, Grid(1, 1).RetainData[0].ID));
        Assert.Equal(Cindra, Assert.Single(Login.snatchList).id);
    }

    [Fact]
    public void Five_draws_count_five_times_and_are_shown()
    {
        int skin = Grid(1, 3).ShowSkinReward[0].ID;
        Draw(1, true, (0, Torvin, 2), (2, skin, 1), (6, 21000000, 999), (0, Torvin, 1), (0, Torvin, 3));
        Assert.Equal((5, 5), (Login.userData.rankGoldTotalTimes, Login.userData.goldActiveValue));
        Assert.Equal(1, Login.accumulateCount[2]);
        Assert.Equal([0, 2, 6, 0, 0], Data.ShopTreasureConfig[0].AwardsGrid);
        Assert.Equal([2, 1, Grid(1, 7).Reward4.Count, 1, 3], Assert.Single(Data.CommonReward).RewardItems.ConvertAll(static item => item.Count));
        Assert.Equal((0, 3, 4), (Grid(1, 1).Tag, Grid(1, 3).Tag, Grid(1, 7).Tag));
        Draw(2, false, (0, Torvin, 2));
        Assert.Equal((1, 1), (Login.userData.rankRubyTotalTimes, Login.userData.originalActiveValue));
    }

    [Fact]
    public void An_advert_makes_one_draw_free()
    {
        Login.userData.goldADeResidueDegree = 3;
        UIEventSystem.DispachEvent(ZyQUIEvent.AdvertReq, 1, 10);
        server.Tell(new game.AdvertAck { adId = 77, iOrder = "order" });
        UIEventSystem.DispachEvent(ZyQUIEvent.AdvertReceiptReq, 1);
        Assert.Equal(77, server.Read<game.AdvertReceiptReq>().adId);
        server.Tell(new game.AdvertReceiptAck());
        Assert.True(Login.userData.freeGold);

        Assert.Equal((true, 77), Draw(1, true, (0, Torvin, 1)));
        Assert.Equal((false, 2), (Login.userData.freeGold, Login.userData.goldADeResidueDegree));
        Assert.True(Login.userData.nextWatchVideoGoldTime > 0);
        Assert.Equal((false, 77), Draw(1, true, (0, Torvin, 1)));
    }

    private (bool IsAd, long Advert) Draw(int pool, bool isMulti, params (int Cell, int Item, int Count)[] won)
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.SnatchStoreMoke, pool, isMulti, 10);
        var asked = server.Read<game.SnatchStoreSMokeReq>();
        var answer = new game.SnatchStoreSMokeAck();
        foreach (var (cell, item, count) in won)
            answer.grid.Add(new game.AwardItem { cellIdx = cell, itemId = item, itemNum = count });
        server.Tell(answer);
        return (asked.isAd, asked.adId);
    }

    private void ShowAll(int choice)
    {
        var notice = new game.SnatchStoreValueNtf();
        notice.rankGold.AddRange(Enumerable.Repeat(choice, 10));
        notice.rankRuby.AddRange(Enumerable.Repeat(choice, 10));
        server.Tell(notice);
    }

    private static ShopTreasureConfig Grid(int pool, int grid) => Login.GridOf(pool, grid);
}
