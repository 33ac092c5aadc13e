namespace ZyQ;

/// <summary>Further values of the account; the rest stands in Login.</summary>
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
}
