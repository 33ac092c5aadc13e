using ZyQBase;

namespace ZyQ;

/// <summary>A jungle monster: answers hits, goes home when drawn too far, and comes back after its death.</summary>
public class WildMonster : PlayerBase
{
    /// <summary>0 or less: it never follows.</summary>
    [Authored] public float maxTraceRange;

    /// <summary>Cast for the killer's camp at death; empty for none.</summary>
    [Authored] public string buffSkillId;

    /// <summary>Seconds; set by the mode.</summary>
    public int respawnTime;

    protected float sqrMaxTraceRange;

    /// <summary>It has lost its target and must go home.</summary>
    protected bool forceGobackSpawnPoint;
    protected FixVector2 initDir;
    protected string functionName;

    /// <summary>The countdown on the minimap.</summary>
    protected MinimapCDIcon CD;

    public WildMonster() => actorType = ActorType.Monster;

    public void SetFunctionName(string v) { /*shape*/ }

    public void SetInitDir(FixVector2 dir) { /*shape*/ }

    public void GobackSpawnPoint() { /*shape*/ }

    public void Behit_EventCallback(object[] p) { /*shape*/ }

    public override void InitImpl() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    /// <summary>The rule by which it goes home.</summary>
    public virtual void TickImpl() { /*shape*/ }

    public override void OnSearching() { /*shape*/ }

    public override void OnLostLockedTarget() => forceGobackSpawnPoint = true;

    public override void DeathImpl() { /*shape*/ }

    public override void OnDeath() { /*shape*/ }

    /// <summary>The reward, and the way back to life.</summary>
    public virtual void OnWildDeath() { /*shape*/ }

    public override void OnRecycle() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }
}
