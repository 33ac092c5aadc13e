using ZyQ;

namespace Game.Tests.Account;

/// <summary>One notice tells everything that a player wins, spends or loses.</summary>
public sealed class GainTests : IDisposable
{
    private readonly GameServerSide server = new();

    public void Dispose() => server.Dispose();

    public static TheoryData<game.DataType, int, Func<int>, int> Numbers => new()
    {
        // Changes.
        { game.DataType.GOLD, -30, static () => Login.gold, 70 },
        { game.DataType.DIAMOND, 30, static () => Login.diamond, 130 },
        { game.DataType.RUBY, 1, static () => Login.ruby, 101 },
        { game.DataType.ORIGINAL, 1, static () => Login.userData.originalCurrency, 101 },
        { game.DataType.LEVEL, 2, static () => Login.level, 3 },
        { game.DataType.EXP, 40, static () => Login.userData.amountExp, 140 },

        // New totals.
        { game.DataType.ADMISSIONTICKET, 7, static () => Login.admissionTicket, 7 },
        { game.DataType.HONORINTEGRAL, 8, static () => Login.honorIntegral, 8 },
        { game.DataType.DIALYACTIVE, 9, static () => Login.userData.dailyRewardsActiveValue, 9 },
        { game.DataType.SEASONACTIVE, 10, static () => Login.userData.seasonRankSumStar, 10 },
        { game.DataType.ABYSMSCORE, 11, static () => Login.userData.abysmDungeonScoreNum, 11 },
    };

    [Theory]
    [MemberData(nameof(Numbers))]
    public void Numbers_change_or_are_told_anew(game.DataType kind, int told, Func<int> read, int expected)
    {
        Login.gold = Login.diamond = Login.ruby = Login.userData.originalCurrency = Login.userData.amountExp = 100;
        Login.level = 1;
        server.Tell(new game.GainDataNtf { gds = { new game.GainData { dt = kind, dtInt = told } } });
        Assert.Equal(expected, read());
    }

    [Fact]
    public void Things_pile_up_and_go_with_the_last_piece()
    {
        Gain(new game.GainData { dt = game.DataType.ITEM, it = new game.Item { uuid = 5, itemId = 24000011, count = 3 } });
        Assert.Equal(3, Assert.Single(DataManager.GameData.Item).count);
        Gain(new game.GainData { dt = game.DataType.ITEM, it = new game.Item { uuid = 5, itemId = 24000011, count = -2 } });
        Assert.Equal(1, Assert.Single(DataManager.GameData.Item).count);
        Gain(new game.GainData { dt = game.DataType.ITEM, it = new game.Item { uuid = 5, itemId = 24000011, count = -4 } });
        Assert.Empty(DataManager.GameData.Item);
    }

    [Fact]
    public void A_hero_gained_twice_brings_cards()
    {
        int hero = DataManager.GameData.HeroInfo[0].Id;
        Gain(new game.GainData { dt = game.DataType.HERO, idnum = new game.IDNum { ID = hero, Num = 1 } });
        int before = Assert.Single(DataManager.GameData.Hero).HaveCardCount;
        Gain(new game.GainData { dt = game.DataType.HERO, idnum = new game.IDNum { ID = hero, Num = 4 } });
        Assert.Equal(before + 4, Assert.Single(DataManager.GameData.Hero).HaveCardCount);
    }

    private void Gain(params game.GainData[] gains)
    {
        var notice = new game.GainDataNtf();
        notice.gds.AddRange(gains);
        server.Tell(notice);
    }
}
