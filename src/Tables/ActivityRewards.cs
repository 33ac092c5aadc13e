namespace ZyQ;

/// <summary>A reward of an activity, whichever of the two tables it stands in.</summary>
public interface IActivityReward
{
    int Id { get; }
    int ActivityId { get; }
    ActivityEvent ActivityEvent { get; }
    int DemandTimes { get; }
    List<OutcomeItem> ActivityRewards { get; }

    /// <summary>Claimed.</summary>
    bool Rewarded { get; set; }

    bool CanRewarded { get; set; }

    void SetProgress(int param1, string desc1, int param2, string desc2);
}

public sealed partial class ActivityRewardConfig : IActivityReward
{
    int IActivityReward.Id => Id;
    int IActivityReward.ActivityId => ActivityId;
    ActivityEvent IActivityReward.ActivityEvent => ActivityEvent;
    int IActivityReward.DemandTimes => DemandTimes;
    List<OutcomeItem> IActivityReward.ActivityRewards => ActivityRewards;
    bool IActivityReward.Rewarded { get => Rewarded; set => Rewarded = value; }
    bool IActivityReward.CanRewarded { get => CanRewarded; set => CanRewarded = value; }

    public void SetProgress(int param1, string desc1, int param2, string desc2) =>
        (this.param1, param_desc1, this.param2, param_desc2) = (param1, desc1, param2, desc2);
}

public sealed partial class DailyActivityRewardConfig : IActivityReward
{
    int IActivityReward.Id => Id;
    int IActivityReward.ActivityId => ActivityId;
    ActivityEvent IActivityReward.ActivityEvent => ActivityEvent;
    int IActivityReward.DemandTimes => DemandTimes;
    List<OutcomeItem> IActivityReward.ActivityRewards => ActivityRewards;
    bool IActivityReward.Rewarded { get => Rewarded; set => Rewarded = value; }
    bool IActivityReward.CanRewarded { get => CanRewarded; set => CanRewarded = value; }

    public void SetProgress(int param1, string desc1, int param2, string desc2) =>
        (this.param1, param_desc1, this.param2, param_desc2) = (param1, desc1, param2, desc2);
}
