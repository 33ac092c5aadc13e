using ZyQBase;

namespace ZyQ;

/// <summary>Honours, the best player, and what a battle changes in the player's records.</summary>
public partial class GameManager
{
    public int FindMostXXXIndex(Camp camp, List<Player> players, StatField stat) => default /*shape*/;

    public void SetFlag(Camp camp, List<Player> players, StatField flag, int index, StatField stat) { /*shape*/ }

    public float ComputeMVPScore(int kills, int assists, int deaths, int forceCount) => default /*shape*/;

    public int GetMVPUserIdByCamp(Camp camp) => default /*shape*/;

    /// <summary>The smallest int when nobody is good enough. The list is changed.</summary>
    public int GetPlayerMVPUserId(List<Player> players) => default /*shape*/;

    public void UpdateHeroInfo(RoundResult result) { /*shape*/ }

    public void UpdateHeroRankOfRoom(RoundResult result) { /*shape*/ }

    public int GetSecondsToThisWeekend() => default /*shape*/;

    public void UpdateRewardGold(int gold) { /*shape*/ }

    public int GetFightGoldWeekMax() => default /*shape*/;
}
