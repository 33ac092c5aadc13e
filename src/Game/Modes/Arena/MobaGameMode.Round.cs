using ZyQBase;

namespace ZyQ;

public partial class MobaGameMode
{
    /// <summary>Counts the battle seconds.</summary>
    public IntervalTick it;

    public RoundResult result = RoundResult.Win;
    public bool isHeroCanRespawn = true;

    /// <summary>Each hero's current respawn delay in seconds.</summary>
    public Dictionary<Player, int> playerReliveTimes = new();

    public override void BeginRound() { /*shape*/ }
    public void StartBattleTime() { /*shape*/ }
    public void OnEndRound() { /*shape*/ }

    protected virtual void OnStartRound() { /*shape*/ }
    protected virtual void OnEndRoundImpl() { /*shape*/ }

    protected void MainTower_Dead_EventCallback(object[] args) { /*shape*/ }
    protected void Hero_Dead_EventCallback(object[] args) { /*shape*/ }
    protected void DefenseTower_Dead_EventCallback(object[] args) { /*shape*/ }
    protected void Summon_NPC_EventCallback(object[] args) { /*shape*/ }
}
