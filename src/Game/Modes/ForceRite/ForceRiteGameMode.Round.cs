using ZyQBase;

namespace ZyQ;

public partial class ForceRiteGameMode
{
    /// <summary>Counts the battle seconds.</summary>
    public IntervalTick it;

    public RoundResult result = RoundResult.Win;
    public bool isHeroCanRespawn = true;

    /// <summary>Battle second of the last force release.</summary>
    public int lastGenerateForceTime;

    public override void BeginRound() { /*shape*/ }
    public void StartBattleTime() { /*shape*/ }
    public void OnEndRound() { /*shape*/ }
    public void Hero_Dead_EventCallback(object[] args) { /*shape*/ }
    public void SpawnForces(int force, FixVector2 pos, float minRange, float maxRange) { /*shape*/ }

    protected virtual void OnStartRound() { /*shape*/ }
    protected virtual void OnEndRoundImpl() { /*shape*/ }
}
