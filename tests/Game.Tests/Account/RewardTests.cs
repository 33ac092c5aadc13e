/*
 * Checks how won items are parted into notices and how Login counts the steps of the four reward
 * tracks. The server tells points and claimed steps as two lists, one place for each track; Login
 * makes of them the step reached, the number waiting, the next to claim and whether all is
 * claimed. A claim goes out as a request, and its answer moves the counts and adds a notice to
 * Data.CommonReward. That list and Login's arrays are shared state, which the tests read directly.
 */
using ZyQ;

namespace Game.Tests.Account;

/// <summary>Rewards waiting to be shown, and the four tracks.</summary>
public sealed class RewardTests : IDisposable
{
    private const int WoodenChest = 24000011;

    private readonly GameServerSide server = new();

    public void Dispose() => server.Dispose();

    private static GameData Data => DataManager.GameData;

    /// <summary>
    /// Twelve items fill two notices and leave two for a third. A chest takes no place: four coins
    /// and a chest give a notice of four, and a chest alone gives none.
    /// </summary>
    [Theory]
    [InlineData(12, -1, "5 5 2")]
    [InlineData(5, -1, "5")]
    [InlineData(5, 4, "4")] // a chest is shown when it is opened
    [InlineData(6, 5, "5")]
    [InlineData(1, 0, "")]
    public void Five_items_stand_on_a_notice(int items, int chest, string notices)
    {
        var ids = new List<int>();
        // A chest index of -1 meets no item, so those rows have only gold.
        for (int i = 0; i < items; i++)
            ids.Add(i == chest ? WoodenChest : DataManager.goldId);
        Login.AddRewardItem(CommonRewardType.Other, ids, ids, 7);
        Assert.Equal(notices, string.Join(" ", Data.CommonReward.ConvertAll(static notice => notice.RewardItems.Count)));
        Assert.All(Data.CommonReward, static notice => Assert.Equal(7, notice.TreasureBoxId));
    }

    /// <summary>
    /// Waiting is what was passed less what was claimed: 45 passes 10, 20 and 40, one is claimed,
    /// two wait. Reached and next are indexes and stop at 4, the last step, so at 100 with nothing
    /// claimed reached is 4 though five wait.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0, false)]
    [InlineData(10, 0, 1, 1, 0, false)]
    [InlineData(45, 1, 3, 2, 1, false)]
    [InlineData(99, 4, 4, 0, 4, false)]
    [InlineData(100, 0, 4, 5, 0, false)]
    [InlineData(170, 5, 4, 0, 4, true)]
    public void The_days_track_says_what_waits(int value, int claimed, int reached, int waiting, int next, bool isOver)
    {
        // The rows above are worked out from these steps; if the table changes, this line fails
        // first.
        Assert.Equal([10, 20, 40, 70, 100], Data.GetActiveValueConfigByRank(1).ActiveReward.ConvertAll(static step => step.Active));
        Tell(1, [value], [claimed]);
        Assert.Equal((reached, waiting, next, isOver), (Login.accumulateIndex[0], Login.accumulateCount[0], Login.preAccumulateIndex[0], Login.isGetAllReward[0]));
    }

    [Fact]
    public void A_claim_counts_once_and_shows_what_was_won()
    {
        // 25 points pass the steps at 10 and 20, so two wait before the claim and one after it.
        Tell(1, [25], [0]);
        Claim(Login.RewardType.DailyReward, 21000000, 30);
        Assert.Equal((1, 1, 1), (Login.accumulateCount[0], Login.preAccumulateIndex[0], Login.userData.preActiveRewardCount));
        var shown = Assert.Single(Data.CommonReward);
        Assert.Equal((CommonRewardType.AccumulateReward, 21000000, 30), (shown.Type, shown.RewardItems[0].ID, shown.RewardItems[0].Count));
    }

    [Fact]
    public void What_was_claimed_to_the_end_stays_claimed_for_the_day()
    {
        Tell(1, [100], [4]);
        Claim(Login.RewardType.DailyReward, 22000000, 10);
        Assert.True(Login.isGetAllReward[0]);
        // More points on the same day must not make the last step, already claimed, wait again.
        Login.ActiveReward(130, Login.preAccumulateIndex[0]);
        Assert.Equal(0, Login.accumulateCount[0]);
    }

    /// <summary>Twelve steps: six of all seasons, six of its own.</summary>
    [Fact]
    public void The_seasons_track_goes_one_step_further()
    {
        // 120 points pass all twelve steps and ten are claimed, so two wait. The index then runs
        // on to 12, past the last step, where the days' track stops at its last one. The claims
        // alone do not set isGetAllReward.
        Tell(1, [0, 120], [0, 10]);
        Assert.Equal(2, Login.accumulateCount[1]);
        Claim(Login.RewardType.SeasonReward, 21000000, 1);
        Claim(Login.RewardType.SeasonReward, 21000000, 1);
        Assert.Equal((12, 0, false), (Login.preAccumulateIndex[1], Login.accumulateCount[1], Login.isGetAllReward[1]));
    }

    [Fact]
    public void A_new_season_begins_at_nothing()
    {
        // Told by the server, twelve claimed steps do set the mark. The new season has to clear
        // it, or the 3 points told at the end would not count as a waiting step.
        Tell(1, [0, 120, 200, 0], [0, 12, 6, 0]);
        Assert.True(Login.isGetAllReward[1] && Login.isGetAllReward[2]);
        Tell(2, [0, 0, 0, 0], [0, 0, 0, 0]);
        Assert.Equal((2, 0, 0, false), (Login.userData.seasonId, Login.accumulateCount[1], Login.accumulateIndex[1], Login.isGetAllReward[1]));
        Assert.False(Login.isGetAllReward[2]);
        Tell(2, [0, 3], [0, 0]);
        Assert.Equal(1, Login.accumulateCount[1]);
    }

    [Fact]
    public void Short_lists_of_the_server_count_as_nothing()
    {
        // The fourth value and all claimed steps are missing and count as 0. Season 0 ends up as
        // the Id of the first season row.
        Tell(0, [10, 3, 5], []);
        Assert.Equal(Data.SeasonConfig[0].Id, Login.userData.seasonId);
        Assert.Equal([1, 1, 1, 0], Login.accumulateCount);
    }

    private void Tell(int season, int[] values, int[] claimed)
    {
        var notice = new game.AccumulateRewardValueNtf { seasonId = season };
        notice.currentAccumulateValue.AddRange(values);
        notice.currentRewardIndex.AddRange(claimed);
        server.Tell(notice);
    }

    /// <summary>
    /// One whole claim: event, request, answer. The request is read each time, so that a second
    /// claim does not find the first one's.
    /// </summary>
    private void Claim(Login.RewardType track, int item, int count)
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.AccumulateRewardValueCancel, track, 10);
        Assert.Equal((int)track, server.Read<game.AccumulateRewardValueReq>().rewardType);
        var answer = new game.AccumulateRewardValueAck();
        answer.currentReward.Add(item);
        answer.currentRewardCount.Add(count);
        server.Tell(answer);
    }
}
