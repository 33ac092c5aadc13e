/*
 * Starts rounds on this machine and builds the roster entries for bots and the local player.
 * StartPractice stores the difficulty and hands GameLogicProcess.Start a callback; that callback,
 * EnterPracticeRoom, makes the room message and the offline mode and initialises it. The
 * BuildOffline methods fill user infos from random draws, the stored spawn choices and the login
 * data. LogIn and TakeOwnNumber keep loginServerID steady while a local battle runs.
 */
namespace ZyQ;

/// <summary>Rounds against bots, without a server.</summary>
public partial class GameManager
{
    /// <summary>The local player's user id as long as no server has given one.</summary>
    public const int OfflineUserId = UserIds.FirstHuman;

    private const int TutorialHeroQuality = 8;
    /// <summary>
    /// Score of a main player whose hero GetHeroByHeroId does not find, in place of the stars.
    /// </summary>
    private const int UnknownHeroScore = 9999;

    /// <summary>
    /// Resource names, not ids, of what the local player takes into the round.
    /// BuildOfflineMainPlayerUserGameInfo translates them to ids, with 0 for a name that is empty
    /// or unknown in the case of skin, weapon and head wear.
    /// </summary>
    public string spawnPlayerID;
    public string spawnPlayerSkinResID;
    public string spawnPlayerWeaponResID;
    public string spawnPlayerHeadWearResID;
    public string spawnPlayerForceResID;

    public bool isPracticeMode;
    public AIDifficultyLevel practiceDifficultyLevel = AIDifficultyLevel.Novice;

    /// <summary>Who has logged in during a battle or a replay on this machine: it ends under the number that it began with.</summary>
    private int? loggedInMeanwhile;

    /// <summary>
    /// Without a stated difficulty the bots play at Master, although the field itself starts at
    /// Novice.
    /// </summary>
    [Scripted] public void StartPractice(GameModeType type) => StartPracticeByDifficultyLevel(type, AIDifficultyLevel.Master);

    [Scripted]
    public void StartPracticeByDifficultyLevel(GameModeType type, AIDifficultyLevel level) =>
        StartPractice(type, level, Common.GenerateLocalRandomSeed());

    public void StartPractice(GameModeType type, AIDifficultyLevel level, int seed)
    {
        // Has to be stored before Start, because EnterPracticeRoom copies it into the battle
        // record.
        practiceDifficultyLevel = level;
        GameLogicProcess.Start((_, _) => EnterPracticeRoom(type, seed), false, "", 0, recordBattle, null, true, null);
    }

    public void LogIn(int userId)
    {
        // Online, in the lobby or without a mode the new number counts at once. In any other local
        // mode it waits in loggedInMeanwhile, since IsMe compares with loginServerID and would
        // stop recognising the local player in mid-battle. TakeOwnNumber puts it in force
        // afterwards.
        if (GameLogicProcess.isOnline || gameMode is null or LobbyGameMode)
            loginServerID = userId;
        else
            loggedInMeanwhile = userId;
    }

    /// <summary>Behind a battle on this machine.</summary>
    public void TakeOwnNumber() => (loginServerID, loggedInMeanwhile) = (loggedInMeanwhile ?? loginServerID, null);

    public game.UserGameInfo BuildOfflineUserGameInfo(List<game.UserGameInfo> list, int userId, string name)
    {
        // The draws come from one shared sequence in the order hero, country, weapon, skin.
        // Reordering them, or adding one between, gives other rosters for the same seed.
        var info = new game.UserGameInfo
        {
            heroId = RandomChar(),
            userId = userId,
            roleName = name,
            score = 1,
            heroQuality = 1,
            country = RandomCountry(),
        };
        var row = DataManager.GameData.GetHeroInfoById(info.heroId);
        // Without a row or a list of weapons the id is 0; the skin falls back on the hero's own
        // skin first. Draw takes nothing from the random sequence in these cases.
        info.weaponId = Draw(row?.WeaponIds, 0);
        info.skinId = Draw(row?.SkinIds, row?.SkinId ?? 0);
        // The entry is both added to the caller's list and returned, so callers must not add it
        // again.
        list.Add(info);
        return info;
    }

    public game.UserGameInfo BuildOfflineMainPlayerUserGameInfo(RandomPlayerName names)
    {
        var data = DataManager.GameData;
        var hero = data.GetHeroInfoByResId(spawnPlayerID);
        var info = new game.UserGameInfo
        {
            heroId = hero?.Id ?? 0,
            userId = loginServerID,
            skinId = IsSet(spawnPlayerSkinResID) ? data.GetSkinInfoByResId(spawnPlayerSkinResID)?.Id ?? 0 : 0,
            weaponId = IsSet(spawnPlayerWeaponResID) ? data.GetWeaponInfoByResId(spawnPlayerWeaponResID)?.Id ?? 0 : 0,
            headWearId = IsSet(spawnPlayerHeadWearResID) ? data.GetHeadWearInfoByResId(spawnPlayerHeadWearResID)?.Id ?? 0 : 0,
            country = Login.country != 0 ? Login.country : RandomCountry(),
        };
        // Looks only among the forces this hero can have. A chosen force that belongs to another
        // hero leaves forceId untouched.
        foreach (int force in hero?.ForceIds ?? new List<int>())
        {
            if (data.GetForceInfoById(force)?.ResId == spawnPlayerForceResID)
                info.forceId = force;
        }
        if (IsSet(Login.roleName))
        {
            info.roleName = Login.roleName;
            // Keeps the same generator from giving the player's own name to a bot, which works for
            // names drawn after this call.
            names.AddExcludeName(info.roleName);
        }
        else
        {
            info.roleName = names.Name();
        }
        var mine = data.GetHeroByHeroId(info.heroId);
        info.heroQuality = mine?.Quality ?? 1;
        info.score = mine?.Stars ?? UnknownHeroScore;
        // At tutorial stage 0 a hero found in the player's data gets the fixed quality 8 whatever
        // its real one; a hero not found keeps 1.
        if (mine is not null && Login.curTutorialStage == 0)
            info.heroQuality = TutorialHeroQuality;
        return info;
    }

    private static bool IsSet(string value) => !string.IsNullOrEmpty(value);

    private void EnterPracticeRoom(GameModeType type, int seed)
    {
        // Only now: a replay that made room for this practice has just given back who watched it, which may be nobody.
        if (loginServerID == 0)
            loginServerID = OfflineUserId;
        var room = new game.StartRoomNtf { gameMode = type.InMessages(), frameTime = GameLogicProcess.FRAME_TIME, uploadCrc = 0, seed = seed };
        GameMode mode;
        // Map and mode must be chosen together, as each offline mode is paired with its
        // battlefield.
        switch (type)
        {
            case GameModeType.ForceRite:
                (room.mapId, mode) = (Battlefields.ForceRite, new OfflineForceRiteGameMode());
                break;
            case GameModeType.MOBA:
                (room.mapId, mode) = (Battlefields.Arena, new OfflineMobaGameMode());
                break;
            case GameModeType.Dungeon:
                (room.mapId, mode) = (Battlefields.Dungeon, new OfflineDungeonGameMode());
                break;
            case GameModeType.AbysmDungeon:
                (room.mapId, mode) = (Battlefields.Abyss, new OfflineAbysmDungeonGameMode());
                break;
            default:
                // Thrown before gameMode and isPracticeMode are touched, so an unsupported type
                // leaves the previous mode in place.
                throw new ArgumentOutOfRangeException(nameof(type), type, "there is no practice for this mode");
        }
        // Set before Init, so that whatever Init reaches through the manager already sees the new
        // mode.
        gameMode = mode;
        isPracticeMode = true;
        mode.Init(room, null);
        // Which trees the bots got is part of the battle.
        if (GameLogicProcess.battleRecord is { } record)
            (record.isPractice, record.difficulty) = (true, practiceDifficultyLevel);
        UIManager.Ins.Alive()?.SetGlobalVariableValue("g_gameMode", room.gameMode);
    }
}
