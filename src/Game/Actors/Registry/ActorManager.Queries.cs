using ZyQBase;

namespace ZyQ;

/// <summary>Questions by id, camp and distance. The lists handed out are the live ones.</summary>
public static partial class ActorManager
{
    public static List<Player> GetPlayers() => players;
    public static List<Player> GetHumanPlayers() => humanPlayers;
    public static List<Player> GetRobotPlayers() => robotePlayers;
    public static List<NPC> GetNPCs() => npcs;
    public static List<WildMonster> GetWildMonsters() => wildMonsters;
    public static List<AnimActorBase> GetTowers() => towers;
    public static List<TreasureActor> GetTreasureActors() => treasures;

    public static Player GetUser(int userId) => playerMap.GetValueOrDefault(userId);

    public static Player GetHero(int userId) => GetUser(userId);

    public static Player GetPlayerByCampAndIndex(Camp camp, int index) => default /*shape*/;

    public static int GetAlivePlayerCount(Camp camp) => default /*shape*/;

    public static bool IsAllPlayerDead(Camp camp) => default /*shape*/;

    /// <summary>Main towers and guards of the camp's own side, or of the other.</summary>
    public static List<AnimActorBase> GetTowers(Camp camp, bool enemy) => (camp == Camp.Red) != enemy ? redTowers : blueTowers;

    /// <summary>Guards and defence towers of the camp's own side, or of the other.</summary>
    public static List<AnimActorBase> GetDefenseTowers(Camp camp, bool enemy) => (camp == Camp.Red) != enemy ? redDefenseTowers : blueDefenseTowers;

    public static AnimActorBase GetClosestDefenseTower(ActorBase actor, bool enemy) => default /*shape*/;

    public static AnimActorBase GetMinHPDefenseTower(ActorBase actor, bool enemy) => default /*shape*/;

    public static bool AllDefenseTowerDestroyed(Camp camp) => default /*shape*/;

    public static bool AllEnemyDefenseTowerDestroyed(Camp camp) => default /*shape*/;

    public static bool AllAnyCampDefenseTowerDestroyed() => default /*shape*/;

    public static AnimActorBase GetTower(int serverId) => default /*shape*/;

    public static NPC GetNPC(int serverId) => default /*shape*/;

    public static bool IsSummonedNpc(PlayerBase player) => default /*shape*/;

    public static int GetPlayerNpcCount(PlayerBase player) => default /*shape*/;

    public static TreasureActor GetClosetTreasure(FixVector2 pos, Fix64 range) => default /*shape*/;
}
