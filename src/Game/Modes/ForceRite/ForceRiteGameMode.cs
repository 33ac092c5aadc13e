using ZyQBase;

namespace ZyQ;

/// <summary>Two camps gather force; the one that leads with enough of it long enough wins.</summary>
public partial class ForceRiteGameMode : GameMode
{
    public List<Player> bluePlayers = new();
    public List<Player> redPlayers = new();
    public List<Position> avalibleBluePlayerSpawnPoints = new();
    public List<Position> avalibleRedPlayerSpawnPoints = new();

    /// <summary>The last spawn point handed out, to either camp.</summary>
    public FixVector2 spawnPos;

    public ForceRiteGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.ForceRite;

    public FixVector2 GetHeroSpawnPosition(Camp camp) => default /*shape*/;

    protected override void PreloadPools() { /*shape*/ }
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
    protected override void InitActorsImpl() { /*shape*/ }
}
