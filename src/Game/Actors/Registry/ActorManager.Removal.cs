/*
 * Removal runs OnRecycle while the object still exists, takes the actor from its lists and then
 * gives the object up. ClearAll sends the registered actors through these methods and empties the
 * rest, side lists and loaded monster templates included.
 */
namespace ZyQ;

/// <summary>Heroes, monsters and buildings are destroyed outright; followers and chests go back to their pool.</summary>
public static partial class ActorManager
{
    public static void DestroyPlayer(Player player)
    {
        // From here on GetUser no longer finds the hero, not even during its OnRecycle.
        playerMap.Remove(player.userID);
        player.OnRecycle();
        players.Remove(player);
        humanPlayers.Remove(player);
        robotePlayers.Remove(player);
        player.Object.DestroyNow();
    }

    public static void DestroyPlayer(int userId)
    {
        if (GetUser(userId).Alive() is { } player)
            DestroyPlayer(player);
    }

    public static void DestroyNPC(NPC npc)
    {
        npc.OnRecycle();
        npcs.Remove(npc);
        ObjectPool.RecycleObject(npc.Object);
    }

    public static void DestroyWildMonster(WildMonster wildMonster)
    {
        wildMonster.OnRecycle();
        wildMonsters.Remove(wildMonster);
        wildMonster.Object.DestroyNow();
    }

    public static void DestroyTower(AnimActorBase tower)
    {
        tower.OnRecycle();
        towers.Remove(tower);
        tower.Object.DestroyNow();
    }

    public static void DestroyTreasure(TreasureActor treasure)
    {
        treasure.OnRecycle();
        treasures.Remove(treasure);
        ObjectPool.RecycleObject(treasure.Object);
    }

    public static void ClearAll()
    {
        // A copy is walked because DestroyPlayer removes from players, and changing a list inside
        // its own foreach throws.
        foreach (var player in players.ToArray())
            DestroyPlayer(player);
        // DestroyPlayer has taken the spawned heroes out of the map; what remains was prepared but
        // isn't in players.
        foreach (var prepared in playerMap.Values)
            prepared.Alive()?.Object.DestroyNow();
        players.Clear();
        playerMap.Clear();
        humanPlayers.Clear();
        robotePlayers.Clear();
        // Walking backward stays valid while DestroyNPC shortens the list.
        for (int i = npcs.Count - 1; i >= 0; i--)
            DestroyNPC(npcs[i]);
        foreach (var monster in wildMonsters.ToArray())
            DestroyWildMonster(monster);
        wildMonsters.Clear();
        // Monster kinds must be loaded again before InitWildMonster can place them.
        wildMonsterMap.Clear();
        foreach (var tower in towers.ToArray())
            DestroyTower(tower);
        towers.Clear();
        defenders.Clear();
        blueTowers.Clear();
        redTowers.Clear();
        redDefenseTowers.Clear();
        blueDefenseTowers.Clear();
        foreach (var chest in treasures.ToArray())
            DestroyTreasure(chest);
        treasures.Clear();
        mapActor = null;
    }
}
