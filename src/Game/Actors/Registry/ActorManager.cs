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

    /// <summary>
    /// The order of the steps and the way each list is walked are the same on every client.
    /// Backward walks let an actor take itself out; what they add is ticked from the next step on.
    /// </summary>
    public static void Tick()
    {
        BrokenObstacleManager.Ins.Alive()?.Tick();
        var grass = GrassManager.Ins.Alive();
        if (grass is not null)
        {
            grass.Tick();
            for (int i = 0; i < players.Count; i++)
                players[i].SetGrassCampBitFlag();
            for (int i = 0; i < npcs.Count; i++)
                npcs[i].SetGrassCampBitFlag();
        }
        for (int i = 0; i < players.Count; i++)
            players[i].CheckHideInGrasses();
        for (int i = 0; i < npcs.Count; i++)
            npcs[i].CheckHideInGrasses();
        for (int i = npcs.Count - 1; i >= 0; i--)
            StepFaults.Tick(npcs[i]);
        for (int i = 0; i < players.Count; i++)
            StepFaults.Tick(players[i]);
        for (int i = wildMonsters.Count - 1; i >= 0; i--)
            StepFaults.Tick(wildMonsters[i]);
        for (int i = towers.Count - 1; i >= 0; i--)
            StepFaults.Tick(towers[i]);
        for (int i = treasures.Count - 1; i >= 0; i--)
            StepFaults.Tick(treasures[i]);
        mapActor.Alive()?.Tick();
        grass.Alive()?.LateTick();
    }

    public static void WriteLogicLog()
    {
        GrassManager.Ins.Alive()?.WriteLogicLog();
        BrokenObstacleManager.Ins.Alive()?.WriteLogicLog();
        foreach (var player in players)
            player.WriteLogicLog();
        foreach (var npc in npcs)
            npc.WriteLogicLog();
        foreach (var monster in wildMonsters)
            monster.WriteLogicLog();
        foreach (var tower in towers)
            tower.WriteLogicLog();
        foreach (var chest in treasures)
            chest.WriteLogicLog();
    }

    public static void EnablePlayerRigidbody(bool enable)
    {
        foreach (var player in players)
            player.EnableLogicRigidbody(enable);
    }

    public static void EnableAllActorRigidbody(bool enable)
    {
        EnablePlayerRigidbody(enable);
        foreach (var npc in npcs)
            npc.EnableLogicRigidbody(enable);
        foreach (var monster in wildMonsters)
            monster.EnableLogicRigidbody(enable);
        foreach (var tower in towers)
            tower.EnableLogicRigidbody(enable);
        BrokenObstacleManager.Ins.Alive()?.EnableRigidbody(enable);
        GrassManager.Ins.Alive()?.EnableRigidbody(enable);
    }
}
