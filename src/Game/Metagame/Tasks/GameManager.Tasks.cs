namespace ZyQ;

/// <summary>What screens ask about tasks, achievements, activities and errands.</summary>
public partial class GameManager
{
    /// <summary>Seconds until new errands come.</summary>
    public int CurQuestAutoRefreshTime { get; set; }

    /// <summary>The part of the time between two refreshes that is still to run.</summary>
    public float QuestAutoRefreshTimeRate { get; set; }

    public bool HasGetTaskReward(int id) => Login.taskRewardsInfo?.Contains(id) == true;

    public bool HasQuestReward() => DataManager.GameData.QuestDoing.Exists(static quest => quest.QuestBtnStatu == 2);

    /// <summary>Errands come with the tables.</summary>
    public void OnGetQuestsReq() { }

    public void SetAchGrids(int[] achGrids) => Login.AchGrids = achGrids;

    public void SetAchIDs(int[] achIDs) => Login.AchIDs = achIDs;

    public bool UnreceivedAchievement(int type) => Login.UnreceivedAchievement(type);

    /// <summary>The achievements for the player's card, the lowest level first. Those that he hasn't earned leave the list until he does.</summary>
    public int[] PlayerAchSort()
    {
        var earned = DataManager.GameData.AchievementInfo;
        earned.RemoveAll(static row => row.AchievementLevel == AchievementLevel.AL_NONE);
        var sorted = new List<AchievementInfo>(earned);
        StableSort.Sort(sorted, static (a, b) => a.AchievementLevel.CompareTo(b.AchievementLevel));
        return sorted.ConvertAll(static row => row.Id).ToArray();
    }

    /// <summary>Also true for an activity without rewards.</summary>
    public bool IsActivityAllRewarded(int activityId) =>
        !DataManager.GameData.ActivityRewardConfig.Exists(row => row.ActivityId == activityId && !row.Rewarded);

    public int OpenActivityID(int which) => Login.OpenActivityID(which);

    public bool GlobalActivetyIsOpen(int type) => Login.GlobalActivetyIsOpen(type);
}
