/*
 * Searches over a list walk it from the front, so among equal candidates the first in list order
 * wins, and they return null when nothing matches. Side queries pick one of two lists by camp,
 * where a camp other than Red counts as blue. Since the lists are live, a caller that spawns or
 * destroys actors while walking one changes it under its own feet.
 */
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

    /// <summary>
    /// Finds a prepared hero whether or not SpawnPlayer has put it into players; null for an
    /// unknown user.
    /// </summary>
    public static Player GetUser(int userId) => playerMap.GetValueOrDefault(userId);
    public static Player GetHero(int userId) => GetUser(userId);

    public static Player GetPlayerByCampAndIndex(Camp camp, int index)
    {
        for (int i = 0; i < players.Count; i++)
        {
            // The index counts down only on heroes of the camp. Index 1 for Red over Red, Blue,
            // Red: the first Red lowers it to 0, Blue is passed over, the second Red is returned.
            if (players[i].camp == camp && index-- == 0)
                return players[i];
        }
        return null;
    }

    public static int GetAlivePlayerCount(Camp camp)
    {
        int count = 0;
        for (int i = 0; i < players.Count; i++)
        {
            if (players[i].camp == camp && players[i].IsAlive)
                count++;
        }
        return count;
    }

    /// <summary>
    /// Also true for a camp without heroes.
    /// </summary>
    public static bool IsAllPlayerDead(Camp camp) => GetAlivePlayerCount(camp) == 0;

    /// <summary>Main towers and guards of the camp's own side, or of the other.</summary>
    public static List<AnimActorBase> GetTowers(Camp camp, bool enemy) => (camp == Camp.Red) != enemy ? redTowers : blueTowers;

    /// <summary>Guards and defence towers of the camp's own side, or of the other.</summary>
    public static List<AnimActorBase> GetDefenseTowers(Camp camp, bool enemy) => (camp == Camp.Red) != enemy ? redDefenseTowers : blueDefenseTowers;

    public static AnimActorBase GetClosestDefenseTower(ActorBase actor, bool enemy)
    {
        // With enemy true the sides swap: a Red actor searches blueDefenseTowers, a Blue one
        // redDefenseTowers. With false they search their own.
        var list = GetDefenseTowers(actor.camp, enemy);
        AnimActorBase closest = null;
        Fix64 best = Fix64.MaxValue;
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i].IsDead)
                continue;
            Fix64 distance = FixVector2.Distance(list[i].LogicPos, actor.LogicPos);
            if (distance >= best)
                continue;
            best = distance;
            closest = list[i];
        }
        return closest;
    }

    public static AnimActorBase GetMinHPDefenseTower(ActorBase actor, bool enemy)
    {
        var list = GetDefenseTowers(actor.camp, enemy);
        AnimActorBase weakest = null;
        int best = int.MaxValue;
        for (int i = 0; i < list.Count; i++)
        {
            // Dead towers are skipped, and an equal hp doesn't replace the earlier find: living
            // towers with 300, 200, 200 return the second.
            if (list[i].IsDead || list[i].hp >= best)
                continue;
            best = list[i].hp;
            weakest = list[i];
        }
        return weakest;
    }

    public static bool AllDefenseTowerDestroyed(Camp camp)
    {
        // An empty list gives true, so before any tower is listed the side counts as destroyed.
        var list = GetDefenseTowers(camp, false);
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i].IsAlive)
                return false;
        }
        return true;
    }

    public static bool AllEnemyDefenseTowerDestroyed(Camp camp) => AllDefenseTowerDestroyed(camp == Camp.Red ? Camp.Blue : Camp.Red);

    public static bool AllAnyCampDefenseTowerDestroyed() =>
        AllEnemyDefenseTowerDestroyed(Camp.Blue) || AllEnemyDefenseTowerDestroyed(Camp.Red);

    public static AnimActorBase GetTower(int serverId) => ById(towers, serverId);

    public static NPC GetNPC(int serverId) => ById(npcs, serverId);

    /// <summary>
    /// Tells whether the hero is the master of at least one NPC that follows it; GetPlayerNpcCount
    /// counts those that don't follow as well.
    /// </summary>
    public static bool IsSummonedNpc(PlayerBase player)
    {
        for (int i = 0; i < npcs.Count; i++)
        {
            if (npcs[i].isFollowMaster && npcs[i].Master == player)
                return true;
        }
        return false;
    }

    public static int GetPlayerNpcCount(PlayerBase player)
    {
        int count = 0;
        for (int i = 0; i < npcs.Count; i++)
        {
            if (npcs[i].Master == player)
                count++;
        }
        return count;
    }

    /// <summary>Chests outside the safe area don't count.</summary>
    public static TreasureActor GetClosetTreasure(FixVector2 pos, Fix64 range)
    {
        var mode = GameManager.Ins.gameMode;
        TreasureActor closest = null;
        Fix64 best = Fix64.MaxValue;
        for (int i = 0; i < treasures.Count; i++)
        {
            // The distance is squared, so range is squared too: a range of 5 admits 25 and rejects
            // 26. The edge itself counts.
            Fix64 distance = (treasures[i].LogicPos - pos).sqrMagnitude;
            Vec2 place = treasures[i].LogicPos.ToVector2;
            if (distance > range * range || distance >= best || !mode.InSafeArea(place.X, place.Y))
                continue;
            best = distance;
            closest = treasures[i];
        }
        return closest;
    }

    /// <summary>
    /// Loaded buildings get their serverID in InitTowers, so a search by it finds them only after
    /// that.
    /// </summary>
    private static T ById<T>(List<T> actors, int serverId) where T : AnimActorBase
    {
        for (int i = 0; i < actors.Count; i++)
        {
            if (actors[i].serverID == serverId)
                return actors[i];
        }
        return null;
    }
}
