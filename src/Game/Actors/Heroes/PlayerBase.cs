using ZyQBase;

namespace ZyQ;

/// <summary>The common base of every hero-like unit: heroes, summoned units, wild monsters and guards.</summary>
public abstract partial class PlayerBase : MoveableAnimActor
{
    [Authored] public int maxMP = 100;
    [Authored] public int recoverMP = 1;
    [Authored] public int mgAtk = 20;
    [Authored] public int mgDef = 3;

    /// <summary>Played at death when the unit is of another camp than the main player, and when it is of his.</summary>
    [Authored] public string deathEffect, isMainDeathEffect;

    public int curMaxMP;
    public int maxMPAdditive;
    public int heroId;
    public int heroQuality;

    /// <summary>Driven by a behaviour tree.</summary>
    public bool enableAI;

    /// <summary>Where the unit is spawned, comes back, and goes home to.</summary>
    public Vec2 spawnPoint;
    public bool canRespawn = true;

    /// <summary>Lost hit points since its last step.</summary>
    public bool isBehitDecreaseHP;

    protected float fAutoIncreaseMPTime;

    public int CurMP { get; set; }
    public float CurMPPercent => (float)CurMP / curMaxMP;

    public override void InitImpl() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override void DeathImpl() { /*shape*/ }

    /// <summary>Called when the death state begins.</summary>
    public virtual void OnDeath() { /*shape*/ }

    public virtual void Respawn(Vec2 position) { /*shape*/ }

    /// <summary>Hits without an attacker do nothing, so this leaves the unit alive; the modes end a round themselves.</summary>
    public void ForceDead() { /*shape*/ }

    public void ChangeMP(int deltaMP) { /*shape*/ }

    public virtual void OnChangeMP() { }

    public bool IsMyTowerDanger() => default /*shape*/;

    public override void WriteLogicLog() { /*shape*/ }
}
