using System.Globalization;

namespace ZyQ;

/// <summary>What the player had when the battle began, and so what it has brought him.</summary>
public readonly record struct Winnings(int Gold, int Experience, int Activity, int Stars)
{
    private static Winnings before;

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

/// <summary>Shows it behind the battle, and takes at one tap whatever rewards it was enough for. The server may take a moment to pay.</summary>
public class WinningsPanel : Component
{
    private const int WeekText = 207;

    [Authored] public Text gold;
    [Authored] public Text experience;
    [Authored] public Text activity;
    [Authored] public Text stars;

    [Authored] public Button take;

    /// <summary>How much of the week's gold matches have paid already.</summary>
    [Authored] public Text week;

    private bool isTaking;

    private static int Waiting => Login.GetAccumulateRewardCount((int)Login.RewardType.DailyReward) + Login.GetAccumulateRewardCount((int)Login.RewardType.SeasonReward);

    protected override void OnStart() => take.Clicked.Add(TakeNext);

    protected override void OnActivated()
    {
        isTaking = false;
        UIEventSystem.AddEventListen(ZyQUIEvent.AccumulateRewardValueSuccess, OnTaken);
        bool isPaid = GameLogicProcess.isOnline && !GameLogicProcess.IsReplaying && Login.roomType == game.RoomType.rt_match;
        week.Value = isPaid ? string.Format(CultureInfo.InvariantCulture, Lang.Text(WeekText), Login.userData.acccumulateGoldInWeek, GameManager.Ins.GetFightGoldWeekMax()) : "";
        OnUpdate();
    }

    protected override void OnDeactivated() => UIEventSystem.RemoveEventListen(ZyQUIEvent.AccumulateRewardValueSuccess, OnTaken);

    protected override void OnUpdate()
    {
        var won = Winnings.OfBattle;
        Show(gold, won.Gold);
        Show(experience, won.Experience);
        Show(activity, won.Activity);
        Show(stars, won.Stars);
        take.SetActive(Waiting > 0 && !isTaking);
    }

    private static void Show(Text label, int won)
    {
        label.Object.Parent.SetActive(won > 0);
        label.Value = "+" + won.ToString(CultureInfo.InvariantCulture);
    }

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
        // By itself the board waits until the battlefield has gone.
        UIManager.Ins.Alive()?.SendEvent("通用奖励界面", "FoundEvent");
    }
}
