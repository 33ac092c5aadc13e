/*
 * Summoned units and monsters are initialised, spawned, given a server id and filed in their list;
 * the methods return null when no object could be made. Wild monsters come by two ways that meet
 * in Place: straight from the pool, or from a template that LoadWildMonster fetched beforehand.
 * Chests take a shorter way and get neither OnSpawn nor a server id here.
 */
namespace ZyQ;

/// <summary>Summoned units, wild monsters and chests come in.</summary>
public static partial class ActorManager
{
    private const int besideMaster = 30;

    /// <summary>One loaded template per kind of monster.</summary>
    private static readonly Dictionary<string, Template> wildMonsterMap = new();

    public static NPC SpawnNPC(string npcID, PlayerBase master, FixVector2 pos)
    {
        var npc = ObjectPool.CreateObjectFromPool<NPC>(npcID, null);
        if (npc.Alive() is null)
            return null;
        npc.Init();
        // Camp, name and master are set before OnSpawn; the master must not be null.
        npc.camp = master.camp;
        // The unit spawns at the valid map position found for pos, which can differ from pos
        // itself.
        npc.spawnPoint = CommonHelper.FindMapValidPos(pos).ToVector2;
        npc.roleName = master.roleName;
        npc.Master = master;
        npc.OnSpawn((FixVector2)npc.spawnPoint);
        npcs.Add(npc);
        npc.enableAI = false;
        npc.AgentEnable = false;
        npc.serverID = GameManager.Ins.GetGlobalServerId();
        BettleField.StatAddValue(master.Object, (int)StatField.NpcSummonCounts, 1);
        // The event goes out last, so its listeners find the unit listed and with its server id.
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_SUMMON_NPC, npc);
        return npc;
    }

    /// <summary>Beside the master; two draws of the battle's random.</summary>
    public static NPC SpawnNPC(string npcID, PlayerBase master)
    {
        Fix64 x = GameLogicProcess.RandomRange((Fix64)(-besideMaster), (Fix64)besideMaster);
        Fix64 y = GameLogicProcess.RandomRange((Fix64)(-besideMaster), (Fix64)besideMaster);
        // With the master at (100, 50) and draws of 10 and -20 the request is (110, 30), which the
        // other overload then fits to the map.
        return SpawnNPC(npcID, master, master.LogicPos + new FixVector2(x, y));
    }

    public static WildMonster SpawnWildMonster(string monsterID, FixVector2 pos) =>
        Place(ObjectPool.CreateObjectFromPool<WildMonster>(monsterID, null), pos);

    /// <summary>
    /// The template arrives through the callback; until then InitWildMonster logs an error and
    /// returns null. Loading the same kind again replaces the template.
    /// </summary>
    public static void LoadWildMonster(string path, string monsterID) =>
        ObjectPool.LoadResourceAsync(path, monsterID, false, template => wildMonsterMap[monsterID] = template);

    /// <summary>Another monster of a loaded kind with every call.</summary>
    public static WildMonster InitWildMonster(string monsterID, FixVector2 pos)
    {
        if (wildMonsterMap.GetValueOrDefault(monsterID).Alive() is { } template)
            return Place(Assets.Instantiate(template).Get<WildMonster>(), pos);
        Log.Error($"the monster {monsterID} wasn't loaded");
        return null;
    }

    public static TreasureActor CreateTreasureActor(string resID, FixVector2 pos)
    {
        var chest = ObjectPool.CreateObjectFromPool<TreasureActor>(resID, null);
        if (chest.Alive() is null)
            return null;
        chest.Init();
        float radius = DataManager.Constant.ItemRadius;
        // A radius of 1.5 is kept as 2.25.
        chest.sqrRadius = radius * radius;
        chest.CD = DataManager.Constant.ItemCD;
        chest.Pos = pos;
        treasures.Add(chest);
        return chest;
    }

    private static WildMonster Place(WildMonster monster, FixVector2 pos)
    {
        if (monster.Alive() is null)
            return null;
        monster.Init();
        monster.camp = Camp.Yellow;
        monster.OnSpawn(pos);
        monster.spawnPoint = pos.ToVector2;
        monster.enableAI = false;
        monster.AgentEnable = false;
        monster.serverID = GameManager.Ins.GetGlobalServerId();
        wildMonsters.Add(monster);
        return monster;
    }
}
