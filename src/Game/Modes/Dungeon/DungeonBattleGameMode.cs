using ZyQBase;

namespace ZyQ;

/// <summary>Everybody for himself; the last hero left wins. Who is killed comes back from his time as a ghost, unless he is killed as a ghost.</summary>
public partial class DungeonBattleGameMode : GameMode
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

    protected override void PreloadPools() { /*shape*/ }
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
    protected override void InitActorsImpl() { /*shape*/ }

    public sealed class PlayerGhost
    {
        public Player player;

        /// <summary>Seconds of ghost form left.</summary>
        public Fix64 curCDTime;

        /// <summary>Killed while a ghost.</summary>
        public bool deadTwice;
    }
}
