using ZyQBase;

namespace ZyQ;

/// <summary>A chest that opens for a hero who stands next to it long enough.</summary>
public class TreasureActor : ActorBase
{
    [Authored] public string openEffect, allyPlayEffect;

    /// <summary>Bullet skills that it throws out.</summary>
    [Authored] public List<string> dropHalos = new();

    public float sqrRadius;

    /// <summary>Seconds to open it.</summary>
    public int CD;

    /// <summary>Skills of the cards that it throws out, with the cards' ids.</summary>
    public readonly List<(string SkillId, string CardId)> dropSkillCards = new();

    /// <summary>Seconds that each hero next to it has stood there.</summary>
    protected readonly Dictionary<Player, float> openingPlayers = new();
    protected ParticleSystem effect;

    public void Init() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    /// <summary>False once the chest has opened.</summary>
    public bool Enter(Player player) => default /*shape*/;

    public void Leave(Player player) { /*shape*/ }

    public void Open(Player player) { /*shape*/ }

    public void DropSkillCards() { /*shape*/ }

    public void DropHalos() { /*shape*/ }

    public override void UpdateRender() { }

    public override void WriteLogicLog() { /*shape*/ }
}
