using ZyQBase;

namespace ZyQ;

/// <summary>Who killed, who helped, and what streaks that makes. Times are whole logic seconds.</summary>
public partial class Player
{
    public readonly record struct HitRecord(int UserId, int Second);

    /// <summary>Off: this hero's death credits neither kill nor assists through the direct killer.</summary>
    [Authored] public bool enableStatPlayerKill = true;

    /// <summary>The last enemy hero whose skill hit this one, and the values from before the latest hit of any kind.</summary>
    protected int curAttackUserId, curAttackTime, preAttackUserId, preAttackTime;

    /// <summary>The last hit of each enemy hero in this life, in the order of their first hits.</summary>
    protected readonly List<HitRecord> playerAttackTimes = new();

    /// <summary>Kills since the last death.</summary>
    public int MultiKillCount { get; set; }

    public override void OnDeath() { /*shape*/ }

    public void AddKillCount(Player dead) { /*shape*/ }

    public void StatAllAssistPlayers(Player attackPlayer) { /*shape*/ }

    public void AddAssistKillCount() { /*shape*/ }

    /// <summary>Of all heroes of the battle.</summary>
    public int GetKillAmount() => default /*shape*/;
}
