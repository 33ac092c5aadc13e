namespace ZyQ;

/// <summary>Everybody for himself; the last hero left wins. Who is killed comes back from his time as a ghost, unless he is killed as a ghost.</summary>
public partial class DungeonBattleGameMode : BattleGameMode
{
    /// <summary>Row of the ghost table that this mode uses.</summary>
    public int index;

    public DungeonGhost ghostData;

    /// <summary>Heroes still in the round.</summary>
    public int allLifeAmount;

    /// <summary>The heroes still in the round, in spawn order.</summary>
    public List<Player> battlePlayers = new();

    /// <summary>The heroes now in ghost form, in the order in which they died.</summary>
    public List<PlayerGhost> deadPlayerGhosts = new();

    public List<Player> respawnPlayers = new();

    /// <summary>Null until a trap row has spawned it.</summary>
    public SkillPosionCircle posionCircle;

    public DungeonBattleGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.Dungeon;

    protected override void PreloadPools() => ObjectPool.PreloadDungeonBattleSpawnPools();

    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) => gLoading = new DungeonBattleGameLoading();

    protected override void InitActorsImpl()
    {
        var root = GameManager.Ins;
        var roster = root.blueUseGameInfoList;
        int humans = 0;
        foreach (var info in roster)
        {
            if (Common.IsHuman(info.userId))
                humans++;
        }
        for (int i = 0; i < roster.Count; i++)
            root.UseGameInfoSpawnPlayer(roster[i], (Camp)(i + 1), humans);
        PlaceHeroes();
        root.InitAllActorHPBar();
        foreach (var player in ActorManager.GetPlayers())
            player.ShowForceBar(false);
        allLifeAmount = roster.Count;
        BettleField.StatSetValue((int)StatField.DungeonAllAlive, allLifeAmount);
        BettleField.StatSetValue((int)StatField.DungeonAllAliveAmount, allLifeAmount);
        SpawnGoods();
        ghostData = DataManager.GameData.DungeonGhost[index];
    }

    private void PlaceHeroes()
    {
        var points = GetBornPoints();
        var pos = points[0];
        foreach (var player in ActorManager.GetPlayers())
        {
            // More heroes than places: the last place serves again.
            if (points.Count > 0)
                pos = CommonHelper.RandomUnique(points);
            player.Pos = pos;
            player.canRespawn = false;
            battlePlayers.Add(player);
        }
    }

    public sealed class PlayerGhost
    {
        public Player player;

        /// <summary>Seconds of ghost form left.</summary>
        public Fix64 curCDTime;

        /// <summary>Killed while a ghost.</summary>
        public bool deadTwice;
    }
}
