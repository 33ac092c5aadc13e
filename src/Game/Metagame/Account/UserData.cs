namespace ZyQ;

/// <summary>Further values of the account; the rest stands in Login.</summary>
[Scripted]
public class UserData
{
    public int amountExp;
    public int originalCurrency;
    public int acccumulateGoldInWeek;
    public int abysmDungeonScoreNum;
    public int curAbysmDungeonScoreNum;
    public int fightSetting;
    public int roomUserId;
    public int curUserRoomStatus;
    public int myScore;
    public bool firstLanding;
    public bool diamondPropsImprint;
    public int goldSnatchNumber;
    public int tokenSnatchNumber;

    public int dailyRewardsActiveValue;
    public int preDailyRewardsActiveValue;
    public int preActiveRewardCount;
    public int curRewardActiveValue;
    public int seasonId = 1;
    public int seasonRankSumStar;
    public int preSeasonRankSumStar;
    public int preSeasonRewardCount;
    public int curRewardSeasonStar;
    public int recordHightSeasonRankSumStar;
    public int goldActiveValue;
    public int originalActiveValue;
    public int ADPreviewGroupSum;
    public int preSeasonForceCurrency;
    public int curRewardGold;
    public int rewardGoldCD;
    public Login.HeroRankState heroRankState;

    public int getBePraisedUserId;
    public string getBePraisedUserName;
    public Camp getPraiseUserCurCamp;
    public int getBePraisedUserHeroId;

    /// <summary>The list of gift packs has news.</summary>
    public bool shopGroupReqPoint;

    /// <summary>The gold offers that were bought, by id.</summary>
    public List<int> isBuyCoins = new();

    // The draw store: draws made, whether one is free, and adverts left, for each of its two pools.
    public int rankGoldTotalTimes;
    public int rankRubyTotalTimes;
    public bool freeGold;
    public bool freeToken;
    public int goldADeResidueDegree;
    public int tokenADResidueDegree;
    public long adIdGold;
    public long adIdForce;
    public bool goldMaskTodayAD;
    public bool tokenMaskTodayAD;

    /// <summary>By the server's clock, as it counts down.</summary>
    public long nextWatchVideoGoldTime;

    /// <inheritdoc cref="nextWatchVideoGoldTime"/>
    public long nextWatchVideoForceTime;

    /// <summary>The order of the advert that runs.</summary>
    public string iOrder;
}
