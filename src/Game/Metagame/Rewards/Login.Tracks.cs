namespace ZyQ;

/// <summary>
/// Four values that grow during a day or a season. Each step that one of them reaches is a reward, claimed in order. Screens read
/// how many wait without asking the server.
/// </summary>
public static partial class Login
{
    public enum RewardType
    {
        DailyReward = 0,
        SeasonReward = 1,
        GoldReward = 2,
        OriginalReward = 3,
    }

    private const int Tracks = RewardTracks.Count;

    /// <summary>For each track the steps reached, which is also the index of the next one; at the top the last index.</summary>
    [Lasts(Until.Midnight, Until.Season)] public static int[] accumulateIndex = new int[Tracks];

    /// <summary>The next step to claim.</summary>
    [Lasts(Until.Midnight, Until.Season)] public static int[] preAccumulateIndex = new int[Tracks];

    /// <summary>Steps reached, but not claimed.</summary>
    [Lasts(Until.Midnight, Until.Season)] public static int[] accumulateCount = new int[Tracks];

    /// <summary>Nothing is left to claim.</summary>
    [Lasts(Until.Midnight, Until.Season)] public static bool[] isGetAllReward = new bool[Tracks];

    /// <summary>The season's index never falls below it.</summary>
    [Lasts(Until.Season)] public static int seasonAccumulateIndex;

    [ScreenEvent(ZyQUIEvent.AccumulateRewardValueCancel)]
    public static void OnAccumulateRewardValueReq(RewardType track, int wait = 10) =>
        Ask<game.AccumulateRewardValueAck>(new game.AccumulateRewardValueReq { rewardType = (int)track }, wait, answer =>
        {
            if (track is >= 0 and <= RewardType.OriginalReward)
                PassStep(track);
            HandOver(CommonRewardType.AccumulateReward, Pair(answer.currentReward, answer.currentRewardCount));
            UIEventSystem.DispachEvent(ZyQUIEvent.AccumulateRewardValueSuccess);
        });

    [ServerNotice]
    public static void OnAccumulateRewardValueInfo(game.AccumulateRewardValueNtf ntf)
    {
        int season = ntf.seasonId;
        if (season == 0)
        {
            Log.Error("  无效赛季 ID ！！！ SeasonId :" + ntf.seasonId);
            season = DataManager.GameData.SeasonConfig[0].Id;
        }
        BeginSeason(season);
        for (int k = 0; k < Math.Min(Tracks, ntf.currentAccumulateValue.Count); k++)
            TakeOver((RewardType)k, ntf.currentAccumulateValue[k], k < ntf.currentRewardIndex.Count ? ntf.currentRewardIndex[k] : 0);
        UIManager.Ins.Alive()?.BroadcastEvent("UpdateSeasonStarEvent");
    }

    /// <summary>All tracks begin anew.</summary>
    public static void ClearAccumulateRewardData() => Begin(Until.Midnight | Until.Season);

    public static bool GetIsRewardHistory(int rewardType) => isGetAllReward[rewardType];

    public static int GetAccumulateRewardCount(int rewardType) => accumulateCount[rewardType];

    /// <summary>From 4 on: the place in the preview of the Maw's rewards.</summary>
    public static int GetCurrentRewardIndex(int rewardType)
    {
        if (rewardType < Tracks)
            return accumulateIndex[rewardType];
        var steps = DataManager.GameData.GetActiveValueConfigByRank(2)?.ActiveReward ?? [];
        for (int i = steps.Count - 1; i > 0; i--)
        {
            if (steps[i].Active < userData.ADPreviewGroupSum)
                return i - 1;
        }
        return 0;
    }

    /// <summary>The reward at the index reached, the number that wait, the reward at the index to claim. A step that isn't there has no reward.</summary>
    public static int[] GetAccumulateRewardCountID(int rewardType)
    {
        var rewards = (RewardType)rewardType == RewardType.SeasonReward
            ? RewardTracks.SeasonSteps(DataManager.GameData, userData.seasonId)
            : StepsOf((RewardType)rewardType);
        return [Reward(accumulateIndex[rewardType]), accumulateCount[rewardType], Reward(preAccumulateIndex[rewardType])];

        int Reward(int index) => index < rewards.Count ? rewards[index].ID : 0;
    }

    public static void ActiveReward(int currentActiveValue, int currentRewardIndex) => Reach(RewardType.DailyReward, currentActiveValue, currentRewardIndex);

    public static void SeasonReward(int currentActiveValue, int currentRewardIndex) => Reach(RewardType.SeasonReward, currentActiveValue, currentRewardIndex);

    /// <param name="type">2 for the gold pool's track, 3 for that of the force pool.</param>
    public static void GoldCoinReward(int type, int currentActiveValue, int currentRewardIndex) => Reach((RewardType)type, currentActiveValue, currentRewardIndex);

    public static void UpdateRewardCountIndex(int rewardType, int updateValue)
    {
        if (rewardType is >= 0 and < Tracks)
            Reach((RewardType)rewardType, updateValue, preAccumulateIndex[rewardType]);
    }

    /// <summary>Behind a battle.</summary>
    public static void UpdateDailySeasonActiveRewardCountIndex()
    {
        if (!isGetAllReward[(int)RewardType.DailyReward])
            UpdateRewardCountIndex((int)RewardType.DailyReward, userData.dailyRewardsActiveValue);
        if (!isGetAllReward[(int)RewardType.SeasonReward])
            UpdateRewardCountIndex((int)RewardType.SeasonReward, userData.seasonRankSumStar);
    }

    /// <summary>Adds to the day's value. False when it was at the top already.</summary>
    public static bool ActiveRewardNoMaximum(int activevalue)
    {
        int top = StepsOf(RewardType.DailyReward) is [.., var last] ? last.Score : 0;
        if (userData.preDailyRewardsActiveValue >= top)
            return false;
        userData.dailyRewardsActiveValue = Math.Min(userData.dailyRewardsActiveValue + activevalue, top);
        return true;
    }

    /// <summary>The scores of the awards common to all seasons, then those of the current one.</summary>
    public static List<int> SeasonScores() => StepsOf(RewardType.SeasonReward).ConvertAll(static step => step.Score);

    public static bool ReceiveSeasonAward(int index) =>
        index >= StepsOf(RewardType.SeasonReward).Count - 1 || index < accumulateIndex[(int)RewardType.SeasonReward];

    /// <summary>Below the first step the index stays as it was.</summary>
    private static void Reach(RewardType track, int value, int claimed)
    {
        int t = (int)track;
        var steps = StepsOf(track);
        int last = steps.FindLastIndex(step => value >= step.Score);
        bool isAtTop = last >= 0 && last == steps.Count - 1;
        if (last >= 0)
            accumulateIndex[t] = isAtTop ? last : last + 1;
        if (track == RewardType.SeasonReward)
            accumulateIndex[t] = seasonAccumulateIndex = Math.Max(accumulateIndex[t], seasonAccumulateIndex);
        int waiting = accumulateIndex[t] - claimed + (isAtTop ? 1 : 0);
        if (track is RewardType.DailyReward or RewardType.SeasonReward)
            waiting = Math.Max(0, waiting);
        // The index to claim stays at the last step, which would count as waiting for ever.
        accumulateCount[t] = isGetAllReward[t] ? 0 : waiting;
    }

    private static void TakeOver(RewardType track, int value, int claimed)
    {
        int t = (int)track;
        int last = StepsOf(track).Count - 1;
        isGetAllReward[t] |= claimed > last;
        Reach(track, value, claimed);
        claimed = Math.Clamp(claimed, 0, Math.Max(0, last));
        switch (track)
        {
            case RewardType.DailyReward:
                userData.dailyRewardsActiveValue = userData.preDailyRewardsActiveValue = value;
                userData.preActiveRewardCount = accumulateCount[t];
                break;
            case RewardType.SeasonReward:
                userData.seasonRankSumStar = userData.preSeasonRankSumStar = value;
                userData.preSeasonRewardCount = accumulateCount[t];
                accumulateIndex[t] = seasonAccumulateIndex = claimed;
                break;
            case RewardType.GoldReward:
                userData.goldActiveValue = value;
                break;
            case RewardType.OriginalReward:
                userData.originalActiveValue = value;
                break;
        }
        preAccumulateIndex[t] = claimed;
    }

    private static void PassStep(RewardType track)
    {
        int t = (int)track;
        accumulateCount[t]--;
        // The season's track goes one step further before it ends.
        int end = StepsOf(track).Count - (track == RewardType.SeasonReward ? 0 : 1);
        if (preAccumulateIndex[t] < end)
            preAccumulateIndex[t]++;
        else
            isGetAllReward[t] = true;
        if (track == RewardType.DailyReward)
            userData.preActiveRewardCount = accumulateCount[t];
        if (track != RewardType.SeasonReward)
            return;
        userData.preSeasonRewardCount = accumulateCount[t];
        SeasonReward(userData.seasonRankSumStar, preAccumulateIndex[t]);
    }

    private static List<RewardTracks.Step> StepsOf(RewardType track) => RewardTracks.StepsOf(DataManager.GameData, (int)track, userData.seasonId);

    /// <summary>Where a count is missing, it is 0.</summary>
    private static List<(int Id, int Count)> Pair(List<int> ids, List<int> counts)
    {
        var pairs = new List<(int Id, int Count)>();
        for (int i = 0; i < ids.Count; i++)
            pairs.Add((ids[i], i < counts.Count ? counts[i] : 0));
        return pairs;
    }
}
