using ZyQBase;

namespace ZyQ;

public static partial class ActorManager
{
    public static void DestroyPlayer(Player player) { /*shape*/ }

    public static void DestroyPlayer(int userId) { /*shape*/ }

    public static void DestroyNPC(NPC npc) { /*shape*/ }

    public static void DestroyWildMonster(WildMonster wildMonster) { /*shape*/ }

    public static void DestroyTower(AnimActorBase tower) { /*shape*/ }

    public static void DestroyTreasure(TreasureActor treasure) { /*shape*/ }

    public static void ClearAll() { /*shape*/ }
}
