namespace ZyQ;

/// <summary>Further values of the account; the rest stands in Login.</summary>
[Scripted]
[Lasts(Until.Login)]
public class UserData
{
    [Lasts(Until.AnotherPlayer)] public int amountExp;
    [Lasts(Until.AnotherPlayer)] public int originalCurrency;
    [Lasts(Until.Monday)] public int acccumulateGoldInWeek;
    public int abysmDungeonScoreNum;
    [Lasts(Until.Battle)] public int curAbysmDungeonScoreNum;
    public int fightSetting;
    public int roomUserId;
    public int curUserRoomStatus;
    public int myScore;
    [Lasts(Until.Exit)] public bool firstLanding;
    public bool diamondPropsImprint;
    public int goldSnatchNumber;
    public int tokenSnatchNumber;

    [Lasts(Until.Midnight)] public int dailyRewardsActiveValue;
    [Lasts(Until.Midnight)] public int preDailyRewardsActiveValue;
    [Lasts(Until.Midnight)] public int preActiveRewardCount;
    [Lasts(Until.Battle)] public int curRewardActiveValue;
    public int seasonId = 1;
    [Lasts(Until.Season)] public int seasonRankSumStar;
    [Lasts(Until.Season)] public int preSeasonRankSumStar;
    [Lasts(Until.Season)] public int preSeasonRewardCount;
    [Lasts(Until.Battle)] public int curRewardSeasonStar;
    public int recordHightSeasonRankSumStar;
    [Lasts(Until.Season)] public int goldActiveValue;
    [Lasts(Until.Season)] public int originalActiveValue;
    public int ADPreviewGroupSum;
    public int preSeasonForceCurrency;
    [Lasts(Until.Battle)] public int curRewardGold;
    public int rewardGoldCD;
    [Lasts(Until.Battle)] public Login.HeroRankState heroRankState;

    [Lasts(Until.Battle)] public int getBePraisedUserId;
    [Lasts(Until.Battle)] public string getBePraisedUserName;
    [Lasts(Until.Battle)] public Camp getPraiseUserCurCamp;
    [Lasts(Until.Battle)] public int getBePraisedUserHeroId;

    /// <summary>The list of gift packs has news.</summary>
    public bool shopGroupReqPoint;

    /// <summary>The gold offers that were bought, by id.</summary>
    public List<int> isBuyCoins = new();

    // The draw store: draws made, whether one is free, and adverts left, for each of its two pools.
    [Lasts(Until.Season)] public int rankGoldTotalTimes;
    [Lasts(Until.Season)] public int rankRubyTotalTimes;
    public bool freeGold;
    public bool freeToken;
    public int goldADeResidueDegree;
    public int tokenADResidueDegree;
    [Lasts(Until.AnotherPlayer)] public long adIdGold;
    [Lasts(Until.AnotherPlayer)] public long adIdForce;
    [Lasts(Until.Midnight)] public bool goldMaskTodayAD;
    [Lasts(Until.Midnight)] public bool tokenMaskTodayAD;

    /// <summary>By the server's clock, as it counts down.</summary>
    public long nextWatchVideoGoldTime;

    /// <inheritdoc cref="nextWatchVideoGoldTime"/>
    public long nextWatchVideoForceTime;

    /// <summary>The order of the advert that runs.</summary>
    [Lasts(Until.AnotherPlayer)] public string iOrder;
}
