using ZyQBase;

namespace ZyQ;

/// <summary>Summoned units, wild monsters and chests come in.</summary>
public static partial class ActorManager
{
    public static NPC SpawnNPC(string npcID, PlayerBase master, FixVector2 pos) => default /*shape*/;

    /// <summary>Beside the master; two draws of the battle's random.</summary>
    public static NPC SpawnNPC(string npcID, PlayerBase master) => default /*shape*/;

    public static WildMonster SpawnWildMonster(string monsterID, FixVector2 pos) => default /*shape*/;

    public static void LoadWildMonster(string path, string monsterID) { /*shape*/ }

    /// <summary>Another monster of a loaded kind with every call.</summary>
    public static WildMonster InitWildMonster(string monsterID, FixVector2 pos) => default /*shape*/;

    public static TreasureActor CreateTreasureActor(string resID, FixVector2 pos) => default /*shape*/;
}
