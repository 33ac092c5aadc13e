using ZyQBase;

namespace ZyQ;

public partial class AbysmDungeonGameMode
{
    /// <summary>Counts the battle seconds.</summary>
    public IntervalTick it;

    /// <summary>Each hero's respawn wait in seconds.</summary>
    public Dictionary<Player, int> playerReliveTimes = new();

    /// <summary>The ranking at the end of the time is still to come.</summary>
    public bool isResult;

    public override void BeginRound() { /*shape*/ }
    public void OnEndRound(RoundResult result) { /*shape*/ }
    public void Hero_Dead_EventCallback(object[] args) { /*shape*/ }
    public void SpawnGrowProperty(int growCount, FixVector2 pos, float minRange, float maxRange) { /*shape*/ }

    /// <param name="isCeil">Spawns half of the force only, rounded up.</param>
    /// <returns>The number of pickups spawned.</returns>
    public int SpawnForces(int force, FixVector2 pos, float minRange, float maxRange, bool isCeil) => default /*shape*/;

    protected virtual void OnEndRoundImpl() { /*shape*/ }
}
