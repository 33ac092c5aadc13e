namespace ZyQ;

/// <summary>What screens ask about tasks, achievements, activities and errands.</summary>
public partial class GameManager
{
    [Scripted] public int AchievementID { get => Login.AchievementID; set => Login.AchievementID = value; }
    [Scripted] public AchievementLevel AchievementLevel { get => Login.achievementLevel; set => Login.achievementLevel = value; }

    // Errands: the heroes proposed for the next one, and what it brings.
    [Scripted] public int[] QuestHeroId { get => Login.HeroIdLis; set { } }
    [Scripted] public int[] QuestAwayRewardsId { get => Login.awayRewardsId; set { } }
    [Scripted] public int[] QuestAwayRewardsCount { get => Login.awayRewardsCount; set { } }
    [Scripted] public int QuestAvalibleHeroCount { get => Login.GetAvalibleHeroCount(); set { } }

    /// <summary>Of the next list of errands. From the last price on it stays the same, and so does the count of those bought.</summary>
    [Scripted]
    public int QuestBuyPrice
    {
        get
        {
            var prices = DataManager.Constant.QuestEvent_BuyPrice;
            if (prices.Count == 0)
                return 0;
            Login.questBuyCount = Math.Clamp(Login.questBuyCount, 0, prices.Count - 1);
            return prices[Login.questBuyCount];
        }
        set { }
    }

    [Scripted] public void GetGoHero(int heroCout) => Login.GetGoHero(heroCout);

    /// <summary>Seconds until new errands come.</summary>
    [Scripted] public int CurQuestAutoRefreshTime { get; set; }

    /// <summary>The part of the time between two refreshes that is still to run.</summary>
    [Scripted] public float QuestAutoRefreshTimeRate { get; set; }

    [Scripted] public bool HasGetTaskReward(int id) => Login.taskRewardsInfo?.Contains(id) == true;

    /// <summary>A task of the day, or the prize for several, waits to be taken.</summary>
    [Scripted]
    public bool HasDailyGift() =>
        DataManager.GameData.DailyTask.Exists(static row => row is { IsComplete: true, Rewarded: false })
        || DataManager.GameData.QuestProgressInfo.Exists(static prize => Goal.Of(prize).CanBeTaken);

    /// <summary>The same for activities.</summary>
    [Scripted]
    public bool HasActivityGift() =>
        DataManager.GameData.ActivityRewardConfig.Exists(static reward => Goal.Of(reward).CanBeTaken) || HasGiftOf(0);

    /// <summary>The same for one activity; 0 is what comes anew each day.</summary>
    [Scripted]
    public bool HasGiftOf(int activity) => activity == 0
        ? DataManager.GameData.DailyActivityRewardConfig.Exists(static reward => Goal.Of(reward).CanBeTaken)
        : DataManager.GameData.ActivityRewardConfig.Exists(reward => reward.ActivityId == activity && Goal.Of(reward).CanBeTaken);

    [Scripted] public bool HasQuestReward() => DataManager.GameData.QuestDoing.Exists(static quest => quest.QuestBtnStatu == 2);

    /// <summary>Errands come with the tables.</summary>
    [Scripted] public void OnGetQuestsReq() { }

    [Scripted] public void SetAchGrids(int[] achGrids) => Login.AchGrids = achGrids;

    [Scripted] public void SetAchIDs(int[] achIDs) => Login.AchIDs = achIDs;

    [Scripted] public bool UnreceivedAchievement(int type) => Login.UnreceivedAchievement(type);

    /// <summary>The achievements for the player's card, the lowest level first. Those that he hasn't earned leave the list until he does.</summary>
    [Scripted]
    public int[] PlayerAchSort()
    {
        var earned = DataManager.GameData.AchievementInfo;
        earned.RemoveAll(static row => row.AchievementLevel == AchievementLevel.AL_NONE);
        var sorted = new List<AchievementInfo>(earned);
        StableSort.Sort(sorted, static (a, b) => a.AchievementLevel.CompareTo(b.AchievementLevel));
        return sorted.ConvertAll(static row => row.Id).ToArray();
    }

    /// <summary>Also true for an activity without rewards.</summary>
    [Scripted] public bool IsActivityAllRewarded(int activityId) =>
        !DataManager.GameData.ActivityRewardConfig.Exists(row => row.ActivityId == activityId && !row.Rewarded);

    [Scripted] public int OpenActivityID(int which) => Login.OpenActivityID(which);

    [Scripted] public bool GlobalActivetyIsOpen(int type) => Login.GlobalActivetyIsOpen(type);
}
