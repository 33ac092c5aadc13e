using ZyQBase;

namespace ZyQ;

public partial class DungeonBattleGameMode
{
    /// <summary>Counts the battle seconds.</summary>
    public IntervalTick it;

    public override void BeginRound() { /*shape*/ }
    public void OnEndRound(RoundResult result) { /*shape*/ }
    public void SpawnGrowProperty(int growCount, FixVector2 pos, float minRange, float maxRange) { /*shape*/ }

    /// <summary>The safe area follows the poison circle, and ghosts whose time is up come back.</summary>
    protected override void TickBattleUI() { /*shape*/ }

    protected void Hero_Dead_EventCallback(object[] args) { /*shape*/ }
}
