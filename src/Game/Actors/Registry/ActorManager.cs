using ZyQBase;

namespace ZyQ;

/// <summary>All actors of the running round, in lists whose order is part of the simulation.</summary>
public static partial class ActorManager
{
    /// <summary>One prepared hero per user of the round.</summary>
    public static readonly Dictionary<int, Player> playerMap = new();

    public static readonly List<Player> players = new();
    public static readonly List<Player> humanPlayers = new();
    public static readonly List<Player> robotePlayers = new();
    public static readonly List<NPC> npcs = new();
    public static readonly List<WildMonster> wildMonsters = new();
    public static readonly List<TreasureActor> treasures = new();

    /// <summary>Every building: main towers, guards, defence towers and altars.</summary>
    public static readonly List<AnimActorBase> towers = new();
    public static readonly List<Defender> defenders = new();

    /// <summary>Main towers and guards. The red side is camp Red, the blue side is every other camp.</summary>
    public static readonly List<AnimActorBase> blueTowers = new(), redTowers = new();

    /// <summary>Guards and defence towers.</summary>
    public static readonly List<AnimActorBase> blueDefenseTowers = new(), redDefenseTowers = new();

    public static MapActor mapActor;

    /// <summary>The order of the steps and the way each list is walked are the same on every client.</summary>
    public static void Tick() { /*shape*/ }

    public static void WriteLogicLog() { /*shape*/ }

    public static void EnablePlayerRigidbody(bool enable) { /*shape*/ }

    public static void EnableAllActorRigidbody(bool enable) { /*shape*/ }
}
