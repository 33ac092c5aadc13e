namespace ZyQ;

/// <summary>What screens ask about rewards.</summary>
public partial class GameManager
{
    public bool GetIsRewardHistory(int rewardType) => Login.GetIsRewardHistory(rewardType);

    public int GetCurrentRewardIndex(int rewardType) => Login.GetCurrentRewardIndex(rewardType);

    public int GetAccumulateRewardCount(int rewardType) => Login.GetAccumulateRewardCount(rewardType);

    public int[] GetAccumulateRewardCountID(int rewardType) => Login.GetAccumulateRewardCountID(rewardType);

    public bool ActiveRewardNoMaximum(int activevalue) => Login.ActiveRewardNoMaximum(activevalue);

    public bool ReceiveSeasonAward(int index) => Login.ReceiveSeasonAward(index);

    public void AddRewardItem(int rewardType, int[] itemids, int[] itemCounts) =>
        Login.AddRewardItem((CommonRewardType)rewardType, [.. itemids], [.. itemCounts], -1);

    public void DelRewardItem(int rewardItemIndex) => Login.DelRewardItem(rewardItemIndex);

    /// <summary>Whether the award with exactly this score has been reached.</summary>
    public bool CurSeasonRewardsReceive(int curAbsoliteExp)
    {
        int place = Login.SeasonScores().IndexOf(curAbsoliteExp);
        return place >= 0 && Login.ReceiveSeasonAward(place + 1);
    }
}
