/*
 * Names each thing that can be counted and ties it to at most one event for tasks, one for
 * achievements and one for activities. World.Count hands a deed to each ICountsDeeds family, and a
 * family picks out its own event and passes over a deed where that is null. Counts are kept by
 * event or by task, never by deed, so a deed holds no state.
 */
using ZyQ;

namespace Server;

/// <summary>A family that counts what players do.</summary>
internal interface ICountsDeeds
{
    /// <summary>
    /// World.Count lets only times of one or more through, so adding needs no check for zero or
    /// less.
    /// </summary>
    void Count(Player player, Deed deed, int times);
}

/// <summary>Something that players do, and what counts it: tasks, achievements, activities. Whoever sees it happen calls <see cref="World.Count"/>.</summary>
internal sealed record Deed(AccomplishEvent? Task = null, AchievementEvent? Achievement = null, ActivityEvent? Activity = null)
{
    /// <summary>
    /// TasksFamily reports this and ComeByToday together when a player's day begins; they are two
    /// deeds because one deed holds only one activity event.
    /// </summary>
    public static readonly Deed ComeBy = new(AccomplishEvent.LoginOriginal, null, ActivityEvent.CheckIn);
    public static readonly Deed ComeByToday = new(null, null, ActivityEvent.CheckInTime);
    /// <summary>
    /// Reported once a minute by ActivitiesFamily for everybody online.
    /// </summary>
    public static readonly Deed StayMinute = new(null, null, ActivityEvent.OnlineTime);

    public static readonly Deed FinishBattle = new(AccomplishEvent.Match, null, ActivityEvent.FinishBattle);
    /// <summary>
    /// One report moves a task, an achievement and an activity at once.
    /// </summary>
    public static readonly Deed Win = new(AccomplishEvent.Win, AchievementEvent.WinNum, ActivityEvent.WinOnesGame);
    /// <summary>
    /// Apart from Win, because BreakRow sets these tasks back while those that count single wins
    /// keep their progress.
    /// </summary>
    public static readonly Deed WinAgain = new(AccomplishEvent.WinningSteak);
    public static readonly Deed Lose = new(null, AchievementEvent.FailNum);
    public static readonly Deed Kill = new(AccomplishEvent.Kill);
    public static readonly Deed Assist = new(AccomplishEvent.Assist);
    public static readonly Deed Die = new(null, AchievementEvent.DieNum);
    public static readonly Deed BeBest = new(AccomplishEvent.Mvp, AchievementEvent.MVPGotNum);
    public static readonly Deed PlayWithFriend = new(AccomplishEvent.Premade, AchievementEvent.PlayWithFriNum);

    /// <summary>
    /// Deeds of a mode come on top of Win and Kill. They share no event with those, so reporting
    /// both counts nothing twice.
    /// </summary>
    public static readonly Deed WinForceRite = new(null, AchievementEvent.FRWinNum, ActivityEvent.FRWin);
    public static readonly Deed KillInForceRite = new(null, AchievementEvent.FRKillNum);
    public static readonly Deed WinArena = new(null, AchievementEvent.VAWinNum, ActivityEvent.VAWin);
    public static readonly Deed WinDungeon = new(null, null, ActivityEvent.DGWin);
    public static readonly Deed KillInDungeon = new(null, AchievementEvent.DUKillNum);
    public static readonly Deed WinAbyss = new(null, AchievementEvent.ADFirst, ActivityEvent.ADWin);

    public static readonly Deed Praise = new(AccomplishEvent.LikeTimes);
    public static readonly Deed BePraised = new(null, AchievementEvent.GetWinksNum);
    public static readonly Deed MakeFriend = new(null, AchievementEvent.FriendsNum);
    public static readonly Deed DrawGold = new(AccomplishEvent.GoldTreasureTimes);
    public static readonly Deed DrawForce = new(AccomplishEvent.ForceTreasureTimes);
    public static readonly Deed SpendGold = new(AccomplishEvent.GoldConsume);
    public static readonly Deed EarnGold = new(null, AchievementEvent.MoneyGot);
    public static readonly Deed SpendDiamonds = new(null, null, ActivityEvent.CostDiamondsNum);
}
