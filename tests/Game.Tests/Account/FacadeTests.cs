using System.Reflection;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>The names by which screens and scripts reach account and battle. Those who wrote them can't be asked: none may change, misspelt or not.</summary>
public sealed class FacadeTests
{
    private const string Values = """
        string RoleName Token GameServerIp RoomId RoleIconRes RoleIconFrame ChatBubble CountryIcon TipsContent Authrul Noticeurl
        int Gold AdmissionTicket HonorIntegral Diamond LoginAuthServerIndex PlayerRanking LoginType GameServerPort RenameTimes Level PreLevel
        int CurExp PreExp CurHeroId CurTutorialStage CurFightCount CurDungeonGameCount CurFreeGoldCount RoleIcon MyRank MyDungeonRank
        int TaskSeasonEndTime LoginDays LoginAccumDays CoinAddedField ExpAddedField Tickets OriginalCurrency AchievementID StartRanking
        int CurQuestAutoRefreshTime TipsEndTime RankToNextHourTime CoinAddedTimeSeconds ExpAddedTimeSeconds CountryId QuestBuyPrice
        int QuestAvalibleHeroCount
        bool EndOfRequest ReceiveTodayAward CloseFishShop IsNormalLogin IsHaveForcePass IsConnectedGameServer isSendCreateRoleReq
        float QuestAutoRefreshTimeRate
        int[] QuestHeroId QuestAwayRewardsId QuestAwayRewardsCount
        GuildData GuildData
        UserData UserData
        ShopData ShopData
        AchievementLevel AchievementLevel
        InviteInfo InviteInfo
        RoomType RoomType
        LinkInType BindPlatformType
        List<taskInfo> DailyTaskInfo SpecialTaskInfo
        Constant GlobalConstant
        GuildInviteInfo guildInviteInfo
        SForceInfo ForcePassRewardPreview
        """;

    private const string Operations = """
        int GetPraiseCount(int) GuildGetCurInviteInfo(int) GetCurInviteInfo(int) GetUnlockWeaponCount() IsNetWorkConnet(bool)
        int GetSecondToTomorrow() NowToTomorrowZeroSeconds() GetRemainSecondOnCurrentSeason() GetNextWatchVideoTime(int) GetTeamCountDown()
        void GetGoHero(int) ClearAllFriendsIsNew() BuildMainPlayerData() GuildRepulseInvite(int) RemoveButtomSystemMessage()
        void RemoveTopSystemMessage() OpenMailSetDateTimeStr() OpenFriendSetDateTimeStr() FriendOfflineTime() AddFriendRalkRedDotList(int)
        void DelFriendRalkRedDotList(int) CancelIsNewFriend() ClearSearchFriendsTable() RecalculateCoinExpAddField() TodayZeroReset()
        void SetTeamCountDown(bool) GuidBILogReq() CheckResourceVersion()
        bool HasNewMail() UpdateInviteInfo() GuildUpdateInviteInfo() ButtomUpdateSystemMessage() TopUpdateSystemMessage()
        bool ShowFriendTalkRedDot(int) IsFriend(int) IsBuyCoin(int) IsActivityExpired(int) IsCanChat()
        string ButtomShowSystemMessage() TopShowSystemMessage() GetCreateRoleDatetimeStr(int)
        int[] FriendTalkUserId() GetFriendTalkList(int) HonorShopList(int)
        DateTime GetCreateRoleDatetime(int)
        """;

    private const string BattleValues = """
        bool IsForceRiteMode IsMOBAMode IsDungeonBattleGameMode IsLobbyMode IsAbysmDungeonBattleGameMode IsPracticeMode IsNovice IsOverTime
        bool InBattleGame isOnline IsStandAlone IsEditor IsiOSPlatform HasOtherMatchPlayer IsPlayBattleRecord EnableUnLimitMasterSkill
        bool CanMoveSkillIndicator SmoothBool PermanentPosition
        int CurBattleTime MatchRedPlayerAmount MatchBluePlayerAmount MatchPinkPlayerAmount MatchGreenPlayerAmount MatchPlayerAmount Version
        int LogicVersion Smooth
        int[] AllEnableHeroIDs AllEnableWeaponIDs AllEnableSkinIDs
        float BattleTime CurFrameFillAmount RouletteOffset UpAndDownRouletteOffset SkillRouletteOffset SkillIndicatorMoveCoeff
        string BuildVersion ResourceVersion GetBattleRecorGameTime
        GameModeType CurGameMode
        Camp MainPlayCamp
        MapActor Spring
        ReplayInfo ReplayInfo
        """;

    private const string BattleOperations = """
        void SetCutGameModeType(GameMode) GetCurReplayInfo(int) DeteleBattleRecord(string) UseEmojiInBattle(string) UseSginalBattle(int)
        void ChangeBattleHero(int) PauseBattleFrame() ResumeBattleFrame() DestroyPlayer(Player) DestroySkill(SkillBase)
        void ClearAllPlayersDeathStatFieldInfo() LocalFinishedCurTutorialStage() SkipCurGuideStep() FinishedTutorialBattleStage() ActorIdle()
        void ShowUIBattleElement(string,bool) StartConnectGameServerCoroutine() StopGameServerConnect() ClearMatchRoomInfo() ReturnLogin()
        void StartPractice(GameModeType) StartPracticeByDifficultyLevel(GameModeType,AIDifficultyLevel) StopBattle() InnerEndRound()
        void SwitchScreenOrientation(bool) SwitchScreenOrientationForce(bool,bool) UnloadUnusedAssets() GetCurBatteryLevel() HeroLoadingDone()
        void EnableBGM(bool) EnableBGMValue(float) EnableSoundEffect(bool) EnableSoundValue(float) EnableSavePowerMode(bool)
        bool CanGotoMainUI() IsPlayerSummonedNpc(Player) IsMainPlayerCamp(Camp) IsMatchMainPlayerCamp(Camp) CurPlayerIsIsRobot(int) IsMe(int)
        bool IsCurTutorialStage(int) IsLoading() IsAllLoadingDone() IsLoadingFinished() GetBGMSettings() GetCurBGMSettings() CheckFirstOpenInToday()
        int GetReplayInfoCount() LoadTipsId(int) GetFightGoldWeekMax() GetSecondsToThisWeekend()
        float GetLoadingProcess()
        Camp GetCamp(bool)
        Tower GetTower(Camp,bool) GetMyTower() GetEnemyTower()
        AnimActorBase GetDefenseTower(Camp,int) GetMainPlayerClosestEnemyDefenseTower()
        Altar GetAltar() GetOpenAltar()
        TreasureActor GetMainPlayerClosestTreasure()
        SkillBase SpawnTutorialSkill(string,Vec2) SpawnTutorialMainPlayerSkill(string,Vec2?) SpawnTutorialPlayerSkill(string,Player)
        Vec2 GetUIBattleElementPos(string)
        """;

    [Fact]
    public void Every_value_has_its_name_and_kind()
    {
        foreach (var (kind, name) in Split(Values).Concat(Split(BattleValues)))
        {
            var property = typeof(GameManager).GetProperty(name);
            Assert.True(property is not null && property.IsDefined(typeof(ScriptedAttribute)), name);
            Assert.Equal((name, kind), (name, NameOf(property.PropertyType)));
        }
    }

    [Fact]
    public void Every_operation_has_its_name_and_takes_what_it_took()
    {
        foreach (var (kind, signature) in Split(Operations).Concat(Split(BattleOperations)))
        {
            string name = signature[..signature.IndexOf('(')];
            var open = typeof(GameManager).GetMethods().Where(method => method.Name == name && method.IsDefined(typeof(ScriptedAttribute))).ToArray();
            Assert.True(open.Length == 1, name);
            var method = open[0];
            Assert.Equal($"{kind} {signature}", $"{NameOf(method.ReturnType)} {name}({string.Join(',', method.GetParameters().Select(static p => NameOf(p.ParameterType)))})");
        }
    }

    private static IEnumerable<(string Kind, string Name)> Split(string lines) =>
        from line in lines.Split('\n') let words = line.Trim().Split(' ') from name in words.Skip(1) select (words[0], name);

    private static string NameOf(Type type) => type switch
    {
        _ when type == typeof(int) => "int",
        _ when type == typeof(bool) => "bool",
        _ when type == typeof(float) => "float",
        _ when type == typeof(string) => "string",
        _ when type == typeof(void) => "void",
        _ when Nullable.GetUnderlyingType(type) is { } given => NameOf(given) + "?",
        { IsArray: true } => NameOf(type.GetElementType()) + "[]",
        { IsGenericType: true } => $"List<{type.GetGenericArguments()[0].Name}>",
        _ => type.Name,
    };
}
