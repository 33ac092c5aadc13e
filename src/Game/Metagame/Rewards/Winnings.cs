using System.Globalization;

namespace ZyQ;

/// <summary>What the player had when the battle began, and so what it has brought him.</summary>
public readonly record struct Winnings(int Gold, int Experience, int Activity, int Stars)
{
    private static Winnings before;

    /// <summary>The battle, or the one that was just fought, brings gold and experience: friends and bots alone are practice.</summary>
    public static bool ArePaid => GameLogicProcess.isOnline && !GameLogicProcess.IsReplaying && Login.roomType == game.RoomType.rt_match;

    private static Winnings Now => new(Login.gold, Login.userData.amountExp, Login.userData.dailyRewardsActiveValue, Login.userData.seasonRankSumStar);

    /// <summary>Midnight in the middle of a battle takes nothing away.</summary>
    public static Winnings OfBattle
    {
        get
        {
            var now = Now;
            return new Winnings(
                Math.Max(0, now.Gold - before.Gold),
                Math.Max(0, now.Experience - before.Experience),
                Math.Max(0, now.Activity - before.Activity),
                Math.Max(0, now.Stars - before.Stars));
        }
    }

    public static void Remember() => before = Now;
}

public partial class GameManager
{
    partial void RememberWinnings()
    {
        Login.ResetPreLevelAndPreExp();
        Winnings.Remember();
    }
}

/// <summary>Shows it behind the battle, and takes at one tap whatever rewards it was enough for. The server may take a moment to pay.</summary>
public class WinningsPanel : Component
{
    private const int WeekText = 207;

    /// <summary>The title comes first, then one thing after the other.</summary>
    private const double FirstPause = 0.6, Pause = 0.25;

    [Authored] public RunningSum gold, experience, activity, stars;

    [Authored] public Button take;

    /// <summary>How much of the week's gold matches have paid already.</summary>
    [Authored] public Text week;

    private bool isTaking;
    private double due;

    private static int Waiting => Login.GetAccumulateRewardCount((int)Login.RewardType.DailyReward) + Login.GetAccumulateRewardCount((int)Login.RewardType.SeasonReward);

    protected override void OnStart() => take.Clicked.Add(TakeNext);

    protected override void OnActivated()
    {
        isTaking = false;
        due = Clock.RealTime + FirstPause;
        UIEventSystem.AddEventListen(ZyQUIEvent.AccumulateRewardValueSuccess, OnTaken);
        week.Value = Winnings.ArePaid ? string.Format(CultureInfo.InvariantCulture, Lang.Text(WeekText), Login.userData.acccumulateGoldInWeek, GameManager.Ins.GetFightGoldWeekMax()) : "";
        foreach (var sum in (ReadOnlySpan<RunningSum>)[gold, experience, stars, activity])
            sum.SetActive(false);
        take.SetActive(false);
    }

    protected override void OnDeactivated() => UIEventSystem.RemoveEventListen(ZyQUIEvent.AccumulateRewardValueSuccess, OnTaken);

    protected override void OnUpdate()
    {
        var won = Winnings.OfBattle;
        Show(gold, won.Gold);
        Show(experience, won.Experience);
        Show(stars, won.Stars);
        Show(activity, won.Activity);
        if (take.Active || IsTurn())
            take.SetActive(Waiting > 0 && !isTaking);
    }

    /// <summary>A sum that has grown comes anew.</summary>
    private void Show(RunningSum sum, int won)
    {
        if (won > sum.Target)
            sum.SetActive(false);
        sum.Target = won;
        if (won > 0 && !sum.Active && IsTurn())
        {
            due = Clock.RealTime + Pause;
            sum.SetActive(true);
        }
    }

    private bool IsTurn() => Clock.RealTime >= due;

    private void TakeNext()
    {
        isTaking = true;
        var track = Login.GetAccumulateRewardCount((int)Login.RewardType.DailyReward) > 0 ? Login.RewardType.DailyReward : Login.RewardType.SeasonReward;
        UIEventSystem.DispachEvent(ZyQUIEvent.AccumulateRewardValueCancel, track);
    }

    private void OnTaken(object[] args)
    {
        if (!isTaking)
            return;
        if (Waiting > 0)
        {
            TakeNext();
            return;
        }
        isTaking = false;
        // Gold joins its sum before the player's eyes.
        var rewards = DataManager.GameData.CommonReward;
        rewards.RemoveAll(static reward => reward.Type == CommonRewardType.AccumulateReward && reward.RewardItems.TrueForAll(static item => item.ID == DataManager.goldId));
        // By itself the board waits until the battlefield has gone.
        if (rewards.Count > 0)
            UIManager.Ins.Alive()?.SendEvent(UIManager.RewardMachine, "FoundEvent");
    }
}

/// <summary>Runs up to what was won when it comes into sight.</summary>
public class RunningSum : Component
{
    private const float RunSeconds = 0.5f;

    [Authored] public Text label;

    private float shown;

    public int Target { get; set; }

    protected override void OnActivated() => shown = 0;

    protected override void OnUpdate()
    {
        shown = MathF.Min(Target, shown + MathF.Max(1, Target) * Clock.FrameTime / RunSeconds);
        label.Value = "+" + ((int)shown).ToString(CultureInfo.InvariantCulture);
    }
}
