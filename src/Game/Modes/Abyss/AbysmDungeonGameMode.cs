using ZyQBase;

namespace ZyQ;

/// <summary>Four camps around a boss; the force that their heroes carry ranks them when the time is up.</summary>
public partial class AbysmDungeonGameMode : GameMode
{
    /// <summary>The boss; null until its template has loaded.</summary>
    public AbysmAltar altarActor;

    public bool isSpawnAltar = true;

    /// <summary>All heroes, in the registry's order.</summary>
    public List<Player> battlePlayers = new();

    public List<Player> bluePlayers = new();
    public List<Player> redPlayers = new();
    public List<Player> pinkPlayers = new();
    public List<Player> greenPlayers = new();

    public AbysmDungeonGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.AbysmDungeon;

    public bool IsAltarOpen() => default /*shape*/;

    protected override void PreloadPools() { /*shape*/ }
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
    protected override void InitActorsImpl() { /*shape*/ }
}
