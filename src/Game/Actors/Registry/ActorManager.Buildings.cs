using ZyQBase;

namespace ZyQ;

/// <summary>Buildings come in. Those loaded later join the lists in the order of the requests.</summary>
public static partial class ActorManager
{
    public static void SpawnMainTower(string towerID, FixVector2 pos, Camp camp) { /*shape*/ }

    public static void SpawnDefender(string defenderID, FixVector2 pos, Camp camp) { /*shape*/ }

    public static DefenseTower SpawnDefenseTower(string towerID, float x, float y, Camp camp) => default /*shape*/;

    public static void SpawnAltar(string path, string altarID, FixVector2 pos, Action<Altar> cb) { /*shape*/ }

    public static void SpawnAbysmAltar(string path, string altarID, FixVector2 pos, Action<AbysmAltar> cb) { /*shape*/ }

    public static void InitTowers() { /*shape*/ }
}
