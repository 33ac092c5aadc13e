/*
 * Passes the reward questions of screens on to Login, which does the work and keeps the state.
 * Only AddRewardItem and CurSeasonRewardsReceive convert anything on the way.
 */
namespace ZyQ;

/// <summary>What screens ask about rewards.</summary>
public partial class GameManager
{
    [Scripted]
    public bool GetIsRewardHistory(int rewardType) => Login.GetIsRewardHistory(rewardType);

    [Scripted]
    public int GetCurrentRewardIndex(int rewardType) => Login.GetCurrentRewardIndex(rewardType);

    [Scripted]
    public int GetAccumulateRewardCount(int rewardType) => Login.GetAccumulateRewardCount(rewardType);

    [Scripted]
    public int[] GetAccumulateRewardCountID(int rewardType) => Login.GetAccumulateRewardCountID(rewardType);

    [Scripted]
    public bool ActiveRewardNoMaximum(int activevalue) => Login.ActiveRewardNoMaximum(activevalue);

    [Scripted]
    public bool ReceiveSeasonAward(int index) => Login.ReceiveSeasonAward(index);

    /// <summary>
    /// Login takes lists, so the arrays are copied into new ones. The -1 says that the items come
    /// from no box.
    /// </summary>
    [Scripted]
    public void AddRewardItem(int rewardType, int[] itemids, int[] itemCounts) =>
        Login.AddRewardItem((CommonRewardType)rewardType, [.. itemids], [.. itemCounts], -1);

    [Scripted]
    public void DelRewardItem(int rewardItemIndex) => Login.DelRewardItem(rewardItemIndex);

    /// <summary>Whether the award with exactly this score has been reached.</summary>
    [Scripted]
    public bool CurSeasonRewardsReceive(int curAbsoliteExp)
    {
        // IndexOf counts from 0 and awards from 1. With scores 100, 200 and 300, a 200 is found at
        // 1 and asks for award 2; a 250 gives -1 and therefore false.
        int place = Login.SeasonScores().IndexOf(curAbsoliteExp);
        return place >= 0 && Login.ReceiveSeasonAward(place + 1);
    }
}
