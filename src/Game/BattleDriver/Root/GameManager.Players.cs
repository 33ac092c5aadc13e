/*
 * Turns the rosters that loading has stored into players on the field and settles which of them is
 * the local one. CreateAllActors, or AbysmDungeonCreateAllActors with four camps, first looks for
 * the local user's camp and then spawns each roster through UseGameInfoSpawnPlayer, which also
 * attaches the bots' behaviour and sets mainPlayer. The IsMe methods compare by user id or by
 * actor, and they pass their answer through Mark, which can leave a trace in GameLogicProcess.
 */
namespace ZyQ;

/// <summary>The rosters, the heroes spawned from them, and who of them is the local player.</summary>
public partial class GameManager
{
    [Lasts(Until.Round)] public Player mainPlayer;
    /// <summary>
    /// Stays blue when the local user is in none of the searched rosters. Queries about the own
    /// camp fall back on it while mainPlayer is missing.
    /// </summary>
    [Lasts(Until.Round)] public Camp mainPlayerCamp = Camp.Blue;

    [Lasts(Until.Round)] public List<game.UserGameInfo> redUseGameInfoList;
    [Lasts(Until.Round)] public List<game.UserGameInfo> blueUseGameInfoList;
    [Lasts(Until.Round)] public List<game.UserGameInfo> pinkUseGameInfoList;
    [Lasts(Until.Round)] public List<game.UserGameInfo> greenUseGameInfoList;

    [Lasts(Until.Round)] public Tower redTower;
    [Lasts(Until.Round)] public Tower blueTower;

    public void CreateAllActors()
    {
        // The camp is settled before the first spawn, so that code running during the spawns can
        // already ask for it while mainPlayer is still empty.
        FindMainPlayerCamp(redUseGameInfoList, Camp.Red);
        FindMainPlayerCamp(blueUseGameInfoList, Camp.Blue);
        Log.Info($"GameManager--redUseGameInfoList:{redUseGameInfoList.Count}");
        Log.Info($"GameManager--blueUseGameInfoList:{blueUseGameInfoList.Count}");
        SpawnRoster(redUseGameInfoList, Camp.Red);
        SpawnRoster(blueUseGameInfoList, Camp.Blue);
    }

    public void AbysmDungeonCreateAllActors()
    {
        FindMainPlayerCamp(redUseGameInfoList, Camp.Red);
        FindMainPlayerCamp(blueUseGameInfoList, Camp.Blue);
        FindMainPlayerCamp(pinkUseGameInfoList, Camp.Pink);
        FindMainPlayerCamp(greenUseGameInfoList, Camp.Green);
        SpawnRoster(redUseGameInfoList, Camp.Red);
        SpawnRoster(blueUseGameInfoList, Camp.Blue);
        SpawnRoster(pinkUseGameInfoList, Camp.Pink);
        SpawnRoster(greenUseGameInfoList, Camp.Green);
    }

    public void UseGameInfoSpawnPlayer(game.UserGameInfo info, Camp camp, int humanCount = 0)
    {
        ushort serverId = GetGlobalServerId();
        // enablePlayerAI is the main switch. With enableMainPlayerAI as well, everybody spawned
        // here becomes a bot, humans included; without it, only user ids that Common.IsRobot
        // recognises.
        bool isBot = enablePlayerAI && (enableMainPlayerAI || Common.IsRobot(info.userId));
        var row = DataManager.GameData.GetHeroInfoById(info.heroId);
        // An unknown hero costs only this one player: the error is logged and SpawnRoster goes on
        // with the next entry.
        if (row is null)
        {
            Log.Error($"英雄信息为空！！！ 英雄 ID：{info.heroId}");
            return;
        }
        var player = ActorManager.SpawnPlayer(
            info.userId,
            row.ResId,
            camp,
            info.heroQuality,
            info.weaponId,
            info.weaponLv,
            info.skinId,
            Vec3.Zero,
            info.headWearId,
            info.forceId,
            info.haveGoldForce,
            info.achievementId,
            (AchievementLevel)(int)info.achievementLevel,
            info.fightSetting,
            info.roleName,
            true);
        if (player.Alive() is null)
            return;
        player.enableAI = isBot;
        player.AgentEnable = isBot;
        player.serverID = serverId;

        // Position in the table of managed trees: 3 for the abyss, otherwise the mode's number
        // less one, so a mode numbered 2 reads entry 1.
        int mode = IsAbysmDungeonBattleGameMode ? 3 : (int)CurGameMode - 1;
        managedAIAsset = Entry(DataManager.Constant.AI_Managed, mode);
        if (isBot)
            AddAIComponent(player, ChooseTree(info.userId, camp, mode));
        // Until this assignment IsMe(actor) is true for any actor, so a check by actor during
        // earlier spawns does not single out the local player; the check by user id does.
        if (IsMe(info.userId))
            mainPlayer = player;
    }

    public void InitAllActorHPBar()
    {
        ActorManager.CreatePlayerTowerHPBar();
        ActorManager.InitPlayersAndTowersMiniMapIcon();
        foreach (var npc in ActorManager.GetNPCs())
            npc.ShowHPBar(true);
    }

    /// <summary>
    /// Works before any player exists, since it compares with the login's number alone.
    /// </summary>
    [Scripted] public bool IsMe(int userId) => Mark(userId == loginServerID);

    /// <summary>True for everybody while there is no main player.</summary>
    public bool IsMe(PlayerBase player) => IsMe((AnimActorBase)player);

    /// <summary>True for everybody while there is no main player.</summary>
    public bool IsMe(AnimActorBase actor) => Mark(mainPlayer.Alive() is null || ReferenceEquals(actor, mainPlayer));

    /// <summary>
    /// Returns its argument unchanged, but a yes during a fill-up frame is noted in
    /// IsMeFillUpFrame. Asking IsMe therefore has an effect: caching an answer or dropping a call
    /// that seems needless can change that flag.
    /// </summary>
    private static bool Mark(bool isMe)
    {
        if (isMe && GameLogicProcess.IsFillUpFrame)
            GameLogicProcess.IsMeFillUpFrame = true;
        return isMe;
    }

    private void FindMainPlayerCamp(List<game.UserGameInfo> roster, Camp camp)
    {
        // Runs through the whole roster without stopping; when the user is not in it,
        // mainPlayerCamp keeps its value.
        foreach (var info in roster)
        {
            if (IsMe(info.userId))
                mainPlayerCamp = camp;
        }
    }

    private void SpawnRoster(List<game.UserGameInfo> roster, Camp camp)
    {
        foreach (var info in roster)
            UseGameInfoSpawnPlayer(info, camp);
    }
}
