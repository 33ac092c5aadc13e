/*
 * Main towers, guards and altars load asynchronously through LoadBuilding, which instantiates the
 * prefab, places it and hands it to a callback that files it in the lists. Init, OnSpawn and the
 * server id come from InitTowers, which walks the list as it is then, so that call has to come
 * after the loads have finished. SpawnDefenseTower takes its tower from the pool instead and does
 * the whole spawn at once.
 */
namespace ZyQ;

/// <summary>Buildings come in. Those loaded later join the lists in the order of the requests.</summary>
public static partial class ActorManager
{
    public static void SpawnMainTower(string towerID, FixVector2 pos, Camp camp) =>
        LoadBuilding<Tower>("Prefab/Moba/Moba_Base/", towerID, pos, tower =>
        {
            tower.camp = camp;
            SideOf(camp, redTowers, blueTowers).Add(tower);
            // Camps other than Red end up as blueTower, matching SideOf.
            if (camp == Camp.Red)
                GameManager.Ins.redTower = tower;
            else
                GameManager.Ins.blueTower = tower;
            towers.Add(tower);
        });

    public static void SpawnDefender(string defenderID, FixVector2 pos, Camp camp) =>
        LoadBuilding<Defender>("Prefab/Moba/Moba_Guard/", defenderID, pos, defender =>
        {
            defender.camp = camp;
            defender.spawnPoint = pos.ToVector2;
            towers.Add(defender);
            defenders.Add(defender);
            SideOf(camp, redTowers, blueTowers).Add(defender);
            // A guard counts as a tower and as a defence tower, so both GetTowers and
            // GetDefenseTowers return it for its side.
            SideOf(camp, redDefenseTowers, blueDefenseTowers).Add(defender);
        });

    public static DefenseTower SpawnDefenseTower(string towerID, float x, float y, Camp camp)
    {
        var tower = ObjectPool.CreateObjectFromPool<DefenseTower>(towerID, null);
        if (tower.Alive() is null)
            return null;
        tower.Init();
        tower.OnSpawn(new FixVector2(x, y));
        towers.Add(tower);
        tower.camp = camp;
        tower.serverID = GameManager.Ins.GetGlobalServerId();
        SideOf(camp, redTowers, blueTowers).Add(tower);
        SideOf(camp, redDefenseTowers, blueDefenseTowers).Add(tower);
        return tower;
    }

    public static void SpawnAltar(string path, string altarID, FixVector2 pos, Action<Altar> cb) => LoadAltar(path, altarID, pos, cb);

    public static void SpawnAbysmAltar(string path, string altarID, FixVector2 pos, Action<AbysmAltar> cb) => LoadAltar(path, altarID, pos, cb);

    /// <summary>Initialises and spawns all that was loaded; the order of the list gives the server ids.</summary>
    public static void InitTowers()
    {
        for (int i = 0; i < towers.Count; i++)
        {
            var tower = towers[i];
            tower.Init();
            // The position comes back from the transform, where LoadBuilding put the requested
            // pos.
            tower.OnSpawn((FixVector2)tower.Transform.LocalPosition);
            tower.serverID = GameManager.Ins.GetGlobalServerId();
        }
    }

    private static void LoadAltar<T>(string path, string altarID, FixVector2 pos, Action<T> cb) where T : AnimActorBase
    {
        Log.Info("path: " + path + " altarID:" + altarID + " pos:" + pos + " cb" + cb?.Method.Name);
        LoadBuilding<T>(path, altarID, pos, altar =>
        {
            towers.Add(altar);
            // The caller gets the altar already listed but before InitTowers has run on it. Altars
            // join no side list, so the queries by camp don't return them.
            cb?.Invoke(altar);
        });
    }

    private static void LoadBuilding<T>(string path, string id, FixVector2 pos, Action<T> ready) where T : AnimActorBase =>
        ObjectPool.LoadResourceAsync(path, id, false, template =>
        {
            var building = template.Alive() is null ? null : Assets.Instantiate(template).Get<T>();
            // A missing template, or one that yields no T, is logged and dropped; ready isn't
            // called, so no list holds a missing building.
            if (building.Alive() is null)
            {
                Log.Error($"the building {path}{id} can't be made");
                return;
            }
            building.Transform.LocalPosition = pos.ToVector3;
            ready(building);
        });

    private static List<AnimActorBase> SideOf(Camp camp, List<AnimActorBase> red, List<AnimActorBase> blue) => camp == Camp.Red ? red : blue;
}
