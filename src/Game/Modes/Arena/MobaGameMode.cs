using ZyQBase;

namespace ZyQ;

/// <summary>Two camps with towers and an altar; the fall of a main tower decides.</summary>
public partial class MobaGameMode : GameMode
{
    /// <summary>Null until its template has loaded.</summary>
    public Altar altarActor;

    public SkillBase redRecoverHPPoint;
    public SkillBase blueRecoverHPPoint;
    public List<Player> redPlayers = new();
    public List<Player> bluePlayers = new();

    /// <summary>Living summoned units.</summary>
    public List<NPC> redNpcs = new();

    /// <inheritdoc cref="redNpcs"/>
    public List<NPC> blueNpcs = new();

    public bool isSpawnWildMonsters = true;
    public bool isSpawnAltar = true;
    public List<Position> avalibleBluePlayerSpawnPoints = new();
    public List<Position> avalibleRedPlayerSpawnPoints = new();

    /// <summary>The last spawn point handed out, to either camp.</summary>
    public FixVector2 spawnPos;

    public MobaGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.MOBA;

    public bool IsAltarOpen() => default /*shape*/;
    public SkillBase GetRecoverHPPoint(Camp camp) => camp == Camp.Red ? redRecoverHPPoint : blueRecoverHPPoint;
    public FixVector2 GetHeroSpawnPosition(Camp camp) => default /*shape*/;

    protected override void PreloadPools() { /*shape*/ }
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
    protected override void InitActorsImpl() { /*shape*/ }
}
