namespace ZyQ;

public partial class ForceRiteGameMode
{
    public int blueForceAmount;
    public int redForceAmount;

    /// <summary>The running win countdown, or null.</summary>
    public IntervalTick itCountDown;

    /// <summary>Yellow while no countdown runs.</summary>
    public Camp curCountDownCamp = Camp.Yellow;

    public int curCountDown;

    public void AddPlayerForce(Player player, int force)
    {
        CarriedForce.Add(player, force);
        OnForceChanged();
    }

    public void RemovePlayerForce(Player player, int force)
    {
        CarriedForce.Remove(player, force);
        OnForceChanged();
    }

    public void OnForceChanged()
    {
        UpdateTotal(bluePlayers, ref blueForceAmount, Camp.Blue);
        UpdateTotal(redPlayers, ref redForceAmount, Camp.Red);
        // The first pass may only end the former leader's countdown; the second starts the new one's.
        CheckCountDown();
        CheckCountDown();
    }

    public void SetBattleFieldStatForceAmount()
    {
        bool isBlue = GameManager.Ins.IsMainPlayerCamp(Camp.Blue);
        BettleField.StatSetValue((int)StatField.MyScore, isBlue ? blueForceAmount : redForceAmount);
        BettleField.StatSetValue((int)StatField.EnemyScore, isBlue ? redForceAmount : blueForceAmount);
    }

    public bool IsWinCountDown(Camp camp) => camp == curCountDownCamp && curCountDown > 0;

    public void StartCountDown(Camp camp)
    {
        int seconds = DataManager.Constant.Fr__Count;
        curCountDownCamp = camp;
        curCountDown = seconds;
        ShowCountDown(true);
        itCountDown = IntervalTick.New(1, _ => CountDown(), seconds, () => Win(camp), false);
    }

    public void BreakCountDown()
    {
        curCountDown = 0;
        ShowCountDown(false);
        if (itCountDown is not null)
            IntervalTick.Remove(itCountDown);
        itCountDown = null;
        curCountDownCamp = Camp.Yellow;
    }

    public void StartOrBreakCountDown()
    {
        if (blueForceAmount == redForceAmount)
            BreakCountDown();
        else if (itCountDown is null)
            StartCountDown(redForceAmount < blueForceAmount ? Camp.Blue : Camp.Red);
    }

    private void UpdateTotal(List<Player> players, ref int total, Camp camp)
    {
        if (!CarriedForce.Sum(players, ref total))
            return;
        SetBattleFieldStatForceAmount();
        UIEventSystem.DispachEvent(
            GameManager.Ins.IsMainPlayerCamp(camp) ? ZyQUIEvent.AllyForceAmountChanged : ZyQUIEvent.EnemyForceAmountChanged);
    }

    private void CheckCountDown()
    {
        CheckCountDown(Camp.Blue, blueForceAmount, redForceAmount);
        CheckCountDown(Camp.Red, redForceAmount, blueForceAmount);
    }

    private void CheckCountDown(Camp camp, int own, int other)
    {
        bool hasEnough = own >= DataManager.Constant.Fr__WinMineral;
        if (curCountDownCamp == camp && (!hasEnough || own < other))
            BreakCountDown();
        else if (hasEnough)
            StartOrBreakCountDown();
    }

    private void CountDown()
    {
        curCountDown--;
        ShowCountDown(true);
    }

    private void Win(Camp camp)
    {
        itCountDown = null;
        result = ResultFor(GameManager.Ins.IsMainPlayerCamp(camp));
        OnEndRound();
    }
}
