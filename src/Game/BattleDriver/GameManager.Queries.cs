using ZyQBase;

namespace ZyQ;

/// <summary>What screens, bots and scripts ask about the running battle.</summary>
public partial class GameManager
{
    public bool isNovice;

    /// <summary>Set by each mode when it is made.</summary>
    public GameModeType CurGameMode { get; set; }

    public bool IsForceRiteMode => CurGameMode == GameModeType.ForceRite;
    public bool IsMOBAMode => CurGameMode == GameModeType.MOBA;
    public bool IsDungeonBattleGameMode => CurGameMode == GameModeType.Dungeon;
    public bool IsLobbyMode => CurGameMode == GameModeType.Lobby;
    public bool IsAbysmDungeonBattleGameMode => CurGameMode == GameModeType.AbysmDungeon;

    public bool IsPracticeMode { get => isPracticeMode; set => isPracticeMode = value; }
    public bool IsNovice { get => isNovice; set => isNovice = value; }
    public bool IsOverTime { get => isOverTime; set => isOverTime = value; }

    public bool InBattleGame => isBattleRunning;
    public int CurBattleTime => default /*shape*/;
    public float BattleTime => default /*shape*/;
    public bool isOnline { get => GameLogicProcess.isOnline; set { } }
    public bool IsStandAlone => default /*shape*/;
    public bool IsEditor => false;
    public bool IsiOSPlatform => false;
    public Camp MainPlayCamp => mainPlayerCamp;

    public int MatchRedPlayerAmount => Match.RedPlayerMatchInfoList.Count;
    public int MatchBluePlayerAmount => Match.BluePlayerMatchInfoList.Count;
    public int MatchPinkPlayerAmount => Match.PinkPlayerMatchInfoList.Count;
    public int MatchGreenPlayerAmount => Match.GreenPlayerMatchInfoList.Count;
    public int MatchPlayerAmount => MatchRedPlayerAmount + MatchBluePlayerAmount + MatchPinkPlayerAmount + MatchGreenPlayerAmount;
    public bool HasOtherMatchPlayer => default /*shape*/;

    public int[] AllEnableHeroIDs => default /*shape*/;
    public int[] AllEnableWeaponIDs => default /*shape*/;
    public int[] AllEnableSkinIDs => default /*shape*/;

    public int Version => default /*shape*/;
    public string BuildVersion { get => default /*shape*/; set { } }
    public string ResourceVersion { get => default /*shape*/; set { } }
    public int LogicVersion => default /*shape*/;

    public void SetCutGameModeType(game.GameMode mode) { /*shape*/ }

    public bool CanGotoMainUI() => default /*shape*/;

    public Tower GetTower(Camp camp, bool isAlly) => default /*shape*/;

    public Tower GetMyTower() => default /*shape*/;

    public Tower GetEnemyTower() => default /*shape*/;

    public DefenseTower GetDefenseTower(Camp camp, int index) => default /*shape*/;

    public DefenseTower GetMainPlayerClosestEnemyDefenseTower() => default /*shape*/;

    public Altar GetAltar() => default /*shape*/;

    /// <summary>None while the altar is closed.</summary>
    public Altar GetOpenAltar() => default /*shape*/;

    public TreasureActor GetMainPlayerClosestTreasure() => default /*shape*/;

    public MapActor Spring => default /*shape*/;

    public bool IsPlayerSummonedNpc(Player player) => default /*shape*/;

    public Camp GetCamp(bool isAlly) => default /*shape*/;

    /// <summary>True for every camp while there is no main player.</summary>
    public bool IsMainPlayerCamp(Camp camp) => default /*shape*/;

    public bool IsMatchMainPlayerCamp(Camp camp) => camp == Match.GetMatchMainPlayerCamp();

    public bool CurPlayerIsIsRobot(int userId) => default /*shape*/;

    /// <summary>The frame of an honour title; empty for none.</summary>
    public string GetAchievementFrame(AchievementLevel level, int achievementId) => "" /*shape*/;
}
