using ZyQBase;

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

    public void AddPlayerForce(Player player, int force) { /*shape*/ }
    public void RemovePlayerForce(Player player, int force) { /*shape*/ }
    public void OnForceChanged() { /*shape*/ }
    public void SetBattleFieldStatForceAmount() { /*shape*/ }

    public bool IsWinCountDown(Camp camp) => camp == curCountDownCamp && curCountDown > 0;
    public void StartCountDown(Camp camp) { /*shape*/ }
    public void BreakCountDown() { /*shape*/ }
    public void StartOrBreakCountDown() { /*shape*/ }
}
