using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>The steps of one of the four reward tracks, and the button that takes all that wait.</summary>
public class TrackSteps : GivenRows
{
    /// <summary>A value of <see cref="Login.RewardType"/>.</summary>
    [Authored] public int track;

    [Authored] public Button take;

    /// <summary>The value that climbs.</summary>
    [Authored] public Text score;

    /// <summary>Each taken one asks for the next.</summary>
    private bool isTaking;

    protected override IEnumerable<object> Records
    {
        get
        {
            var data = DataManager.GameData;
            return (Login.RewardType)track switch
            {
                Login.RewardType.DailyReward => data.GetActiveValueConfigByRank(1).ActiveReward,
                Login.RewardType.SeasonReward => [.. data.GetSeasonConfigById(0).SeasonAwards, .. Login.Season?.SeasonAwards ?? []],
                _ => data.GetIntegralTreasureConfigByRank(track - 1).TreasureReward,
            };
        }
    }

    private int Value => (Login.RewardType)track switch
    {
        Login.RewardType.DailyReward => Login.userData.dailyRewardsActiveValue,
        Login.RewardType.SeasonReward => Login.userData.seasonRankSumStar,
        Login.RewardType.GoldReward => Login.userData.goldActiveValue,
        _ => Login.userData.originalActiveValue,
    };

    public void Take()
    {
        isTaking = Login.GetAccumulateRewardCount(track) > 0;
        if (isTaking)
            UIEventSystem.DispachEvent(ZyQUIEvent.AccumulateRewardValueCancel, track);
    }

    protected override void OnStart() => take.Alive()?.Clicked.Add(Take);

    protected override void OnActivated()
    {
        isTaking = false;
        UIEventSystem.AddEventListen(ZyQUIEvent.AccumulateRewardValueSuccess, OnTaken);
        base.OnActivated();
    }

    protected override void OnDeactivated() => UIEventSystem.RemoveEventListen(ZyQUIEvent.AccumulateRewardValueSuccess, OnTaken);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        take.Alive()?.SetActive(Login.GetAccumulateRewardCount(track) > 0);
        if (score.Alive() is not null)
            score.Value = Value.ToString(CultureInfo.InvariantCulture);
    }

    private void OnTaken(object[] args)
    {
        if (isTaking)
            Take();
        Renew();
    }
}

/// <summary>Says of a step on such a track whether its reward was taken, waits, or is still to come.</summary>
public class StepMark : Component, IShowsColumn
{
    [Authored] public SceneObject taken;
    [Authored] public SceneObject waiting;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var steps = Object.GetInParents<TrackSteps>();
        int index = -1;
        var records = steps.Get<Rows>().Records;
        for (int i = 0; i < records.Count && index < 0; i++)
            index = ReferenceEquals(records[i], record) ? i : -1;
        int claimed = Login.isGetAllReward[steps.track] ? records.Count : Login.preAccumulateIndex[steps.track];
        taken.SetActive(index < claimed);
        waiting.SetActive(index >= claimed && index < claimed + Login.GetAccumulateRewardCount(steps.track));
    }
}

/// <summary>Has a clock count down to the end of the season.</summary>
public class SeasonEnd : Component
{
    protected override void OnActivated() => OnUpdate();

    /// <summary>The next season may begin while somebody looks.</summary>
    protected override void OnUpdate() => Get<TimeLabel>().moment = Login.forceinfo.seasonEndTime;
}
