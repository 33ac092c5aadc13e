/*
 * Gives screens, bots and scripts a flat surface of questions about the battle, the match room,
 * the versions and the local player. Most members forward to gameMode, ActorManager, Match or
 * DataManager and have an answer ready when no mode is running. Questions about the own side go
 * through CampOfMainPlayer, which works before the player has spawned. CurGameMode decides the
 * mode checks, and other parts of the manager rely on it too.
 */
namespace ZyQ;

/// <summary>What screens, bots and scripts ask about the running battle.</summary>
public partial class GameManager
{
    public bool isNovice;

    /// <summary>Set by each mode when it is made.</summary>
    [Scripted] public GameModeType CurGameMode { get; set; }

    [Scripted] public bool IsForceRiteMode => CurGameMode == GameModeType.ForceRite;
    [Scripted] public bool IsMOBAMode => CurGameMode == GameModeType.MOBA;
    [Scripted] public bool IsDungeonBattleGameMode => CurGameMode == GameModeType.Dungeon;
    [Scripted] public bool IsLobbyMode => CurGameMode == GameModeType.Lobby;
    [Scripted] public bool IsAbysmDungeonBattleGameMode => CurGameMode == GameModeType.AbysmDungeon;

    [Scripted] public bool IsPracticeMode { get => isPracticeMode; set => isPracticeMode = value; }
    [Scripted] public bool IsNovice { get => isNovice; set => isNovice = value; }
    [Scripted] public bool IsOverTime { get => isOverTime; set => isOverTime = value; }

    [Scripted]
    public bool InBattleGame => isBattleRunning;
    /// <summary>
    /// 0 without a game mode, which cannot be told from a battle whose time is 0.
    /// </summary>
    [Scripted] public int CurBattleTime => gameMode?.CurBattleTime ?? 0;
    [Scripted] public float BattleTime => (float)GameTime.time;
    /// <summary>
    /// Assignments are accepted and ignored; the value comes from GameLogicProcess alone.
    /// BuildVersion and ResourceVersion behave the same way.
    /// </summary>
    [Scripted] public bool isOnline { get => GameLogicProcess.isOnline; set { } }
    /// <summary>
    /// Needs both: no online battle and no connection to the game server. A connected player in a
    /// local practice is not stand-alone.
    /// </summary>
    [Scripted] public bool IsStandAlone => !isOnline && !Login.IsConnectedGameServer();
    [Scripted] public bool IsEditor => false;
    [Scripted] public bool IsiOSPlatform => false;
    /// <summary>
    /// The camp found in the rosters, while GetCamp and the tower queries prefer the camp of the
    /// living player.
    /// </summary>
    [Scripted] public Camp MainPlayCamp => mainPlayerCamp;

    [Scripted] public int MatchRedPlayerAmount => Match.RedPlayerMatchInfoList.Count;
    [Scripted] public int MatchBluePlayerAmount => Match.BluePlayerMatchInfoList.Count;
    [Scripted] public int MatchPinkPlayerAmount => Match.PinkPlayerMatchInfoList.Count;
    [Scripted] public int MatchGreenPlayerAmount => Match.GreenPlayerMatchInfoList.Count;
    [Scripted] public int MatchPlayerAmount => MatchRedPlayerAmount + MatchBluePlayerAmount + MatchPinkPlayerAmount + MatchGreenPlayerAmount;
    [Scripted] public bool HasOtherMatchPlayer => DataManager.GameData.MatchRoom.Count > 1;

    [Scripted] public int[] AllEnableHeroIDs => DataManager.AllEnableHeroIDs;
    [Scripted] public int[] AllEnableWeaponIDs => DataManager.AllEnableWeaponIDs;
    [Scripted] public int[] AllEnableSkinIDs => DataManager.AllEnableSkinIDs;

    /// <summary>
    /// Read from disk at each access; 0 when the file is missing or holds no whole number.
    /// </summary>
    [Scripted] public int Version => ToInt(PackagedText("Version.txt"));
    [Scripted] public string BuildVersion { get => PackagedText("BuildVersion.txt"); set { } }
    [Scripted] public string ResourceVersion { get => TextOf("ResourceVersion") ?? ""; set { } }
    [Scripted] public int LogicVersion => ToInt(TextOf("LogicVersion"));

    [Scripted]
    public void SetCutGameModeType(game.GameMode mode)
    {
        // The town changes nothing, and neither does a mode that nobody plays.
        if (mode is game.GameMode.FORCERITE or game.GameMode.MOBA or game.GameMode.GANK or game.GameMode.ABYSMGANK)
            CurGameMode = GameModeTypes.Of(mode);
    }

    [Scripted]
    public bool CanGotoMainUI()
    {
        bool inBattle = IsLoading() || GameLogicProcess.IsConnected() || GameLogicProcess.inReconnect || isRoundProcessing || isRoundEnding;
        // A round that is ending counts as a battle in the line above, so normally the answer is
        // no. At tutorial stage 0 it is yes nevertheless, even if one of the other conditions
        // holds too.
        return !inBattle || (isRoundEnding && Login.curTutorialStage == 0);
    }

    /// <summary>
    /// Equal truth values pick red: red and ally gives the red tower, blue and not ally gives red
    /// as well, blue and ally gives blue. A camp other than red is treated like blue.
    /// </summary>
    [Scripted] public Tower GetTower(Camp camp, bool isAlly) => (camp == Camp.Red) == isAlly ? redTower : blueTower;
    [Scripted] public Tower GetMyTower() => GetTower(CampOfMainPlayer, true);
    [Scripted] public Tower GetEnemyTower() => GetTower(CampOfMainPlayer, false);

    [Scripted]
    public AnimActorBase GetDefenseTower(Camp camp, int index)
    {
        var towers = ActorManager.GetDefenseTowers(camp, false);
        // Null for an index out of range and for a tower that is no longer alive, so callers need
        // a single test.
        return index >= 0 && index < towers.Count ? towers[index].Alive() : null;
    }

    [Scripted] public AnimActorBase GetMainPlayerClosestEnemyDefenseTower() => ActorManager.GetClosestDefenseTower(mainPlayer, true);

    /// <summary>
    /// Null in any mode that is not a MobaGameMode.
    /// </summary>
    [Scripted] public Altar GetAltar() => (gameMode as MobaGameMode)?.altarActor.Alive();

    /// <summary>None while the altar is closed.</summary>
    [Scripted] public Altar GetOpenAltar() => gameMode is MobaGameMode arena && arena.IsAltarOpen() ? arena.altarActor.Alive() : null;

    [Scripted]
    public TreasureActor GetMainPlayerClosestTreasure()
    {
        // Stays null when there are no treasures. With at least one, mainPlayer must exist, since
        // its position is read without a test.
        TreasureActor closest = null;
        var least = Fix64.MaxValue;
        foreach (var treasure in ActorManager.GetTreasureActors())
        {
            // Squared distances keep the same order as real ones and save the root.
            var distance = (treasure.LogicPos - mainPlayer.LogicPos).sqrMagnitude;
            // An equal distance does not replace the earlier find: with squares 9, 4, 4 the second
            // treasure is returned.
            if (distance >= least)
                continue;
            closest = treasure;
            least = distance;
        }
        return closest;
    }

    [Scripted] public MapActor Spring => ActorManager.mapActor;
    [Scripted] public bool IsPlayerSummonedNpc(Player player) => ActorManager.IsSummonedNpc(player);

    [Scripted]
    public Camp GetCamp(bool isAlly)
    {
        var mine = CampOfMainPlayer;
        if (isAlly)
            return mine;
        // Knows two sides: red's enemy is blue, and for any other camp the enemy is red.
        return mine == Camp.Red ? Camp.Blue : Camp.Red;
    }

    /// <summary>True for every camp while there is no main player.</summary>
    [Scripted] public bool IsMainPlayerCamp(Camp camp) => mainPlayer.Alive() is not { } me || me.camp == camp;

    [Scripted] public bool IsMatchMainPlayerCamp(Camp camp) => camp == Match.GetMatchMainPlayerCamp();
    [Scripted] public bool CurPlayerIsIsRobot(int userId) => Common.IsRobot(userId);

    /// <summary>The frame of an honour title; empty for none.</summary>
    [Scripted]
    public string GetAchievementFrame(AchievementLevel level, int achievementId)
    {
        // An unknown title, a title without frames and a level without a frame all end as an empty
        // text. The levels are compared by their numbers.
        var frames = DataManager.GameData.GetAchievementInfoById(achievementId)?.AchievementFrame;
        return frames?.Find(frame => (int)frame.Level == (int)level)?.ResID ?? "";
    }

    /// <summary>
    /// The living player's own camp goes first; before the spawn or after the player is gone, the
    /// camp from the rosters answers.
    /// </summary>
    private Camp CampOfMainPlayer => mainPlayer.Alive()?.camp ?? mainPlayerCamp;

    /// <summary>
    /// Null, empty or malformed text and numbers too large for an int give 0 instead of an
    /// exception. The invariant culture keeps the result independent of the device's settings.
    /// </summary>
    private static int ToInt(string text) =>
        int.TryParse(text, System.Globalization.NumberStyles.Integer, System.Globalization.CultureInfo.InvariantCulture, out int value) ? value : 0;

    private static string TextOf(string name) => ResourceMgr.Instance.GetObj<TextAsset>(name, name, false).Alive()?.Text;

    private static string PackagedText(string name)
    {
        // A missing file gives an empty text. Trim removes a closing line break, which would
        // otherwise become part of BuildVersion.
        string path = System.IO.Path.Combine(Folders.Packaged, name);
        return System.IO.File.Exists(path) ? System.IO.File.ReadAllText(path).Trim() : "";
    }
}
