using rowpak;

namespace ZyQ;

/// <summary>How far the player has come with something that has a reward, and the way to get it.</summary>
public readonly record struct Goal(int Now, int Needed, bool IsTaken, UI Page = UI.None)
{
    public bool IsReached => Now >= Needed;
    public bool CanBeTaken => IsReached && !IsTaken;

    public static Goal Of(DataObject record) => record switch
    {
        TaskInfo { HaveForcePass: true } task => OfPass(task),
        TaskInfo task => DataManager.GameData.GetDailyTaskById(task.Id) is { } row
            ? new Goal(row.Count, task.AccomplishTimes, row.Rewarded, task.TargetUI)
            : new Goal(0, task.AccomplishTimes, false, task.TargetUI),
        QuestProgressInfo prize => new Goal(DataManager.GameData.DailyTask.FindAll(static task => task.IsComplete).Count, prize.AccomplishQuestCount, Login.taskRewardsInfo.Contains(prize.Id)),
        AchievementInfo achievement => new Goal(achievement.CompleteNumber, NeedOf(achievement, NextLevel(achievement)), achievement.AlreadyReceiveLevel >= AchievementLevel.AL_HARD),
        ActivityRewardConfig reward => new Goal(reward.CanRewarded ? reward.DemandTimes : reward.param1, reward.DemandTimes, reward.Rewarded, reward.TargetUI),
        DailyActivityRewardConfig reward => new Goal(reward.CanRewarded ? reward.DemandTimes : reward.param1, reward.DemandTimes, reward.Rewarded, reward.TargetUI),
        _ => default,
    };

    /// <summary>Asks for the record's reward, and shows it. A hasty finger taps once more before the button is gone.</summary>
    public static void Take(DataObject record)
    {
        if (!Of(record).CanBeTaken)
            return;
        switch (record)
        {
            case TaskInfo { HaveForcePass: true } task:
                Claim.Goods(ZyQUIEvent.ReceiveTaskReq, ZyQUIEvent.ReceiveTaskReqSuccess, Pairs(task.QuestRewards), task.TaskType, task.Id);
                break;
            case TaskInfo task:
                Claim.Goods(ZyQUIEvent.DailyTaskIdReward, ZyQUIEvent.DailyTaskIdRewardSuccess, Pairs(task.QuestRewards), task.Id);
                break;
            case QuestProgressInfo prize:
                UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskReward, prize.Id);
                break;
            case AchievementInfo achievement:
                int level = NextLevel(achievement);
                var gifts = achievement.Gift.FindAll(gift => gift.Level == level).ConvertAll(static gift => (gift.ID, gift.Num));
                Claim.Goods(ZyQUIEvent.ReceiveAchievementReq, ZyQUIEvent.ReceiveAchievementReqSuccess, gifts, achievement.Id, level);
                break;
            case ActivityRewardConfig reward:
                Claim.Goods(ZyQUIEvent.ActivityReward, ZyQUIEvent.ActivityRewardSuccess, Pairs(reward.ActivityRewards), reward.Id, 0);
                break;
            case DailyActivityRewardConfig reward:
                Claim.Goods(ZyQUIEvent.ActivityReward, ZyQUIEvent.ActivityRewardSuccess, Pairs(reward.ActivityRewards), reward.Id, 1);
                break;
        }
    }

    /// <summary>The one whose gift comes next.</summary>
    internal static int NextLevel(AchievementInfo achievement) => Math.Min((int)achievement.AlreadyReceiveLevel + 1, (int)AchievementLevel.AL_HARD);

    private static Goal OfPass(TaskInfo task)
    {
        var info = (task.TaskType == (int)TaskType.special ? Login.specialTaskInfo : Login.dailyTaskInfo).Find(info => info.id == task.Id);
        return new Goal(info.completed, task.AccomplishTimes, info.rewarded, task.TargetUI);
    }

    private static int NeedOf(AchievementInfo achievement, int level) =>
        (level switch { 1 => achievement.EasyCompleteTimes, 2 => achievement.MidCompleteTimes, _ => achievement.HardCompleteTimes }) is [var need, ..] ? need.Count : 0;

    private static List<(int, int)> Pairs(List<OutcomeItem> goods) => goods.ConvertAll(static good => (good.ID, good.Count));
}
