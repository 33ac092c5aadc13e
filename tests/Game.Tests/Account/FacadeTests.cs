using System.Reflection;
using Engine;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>The names by which screens and scripts reach the account. Those who wrote them can't be asked: none may change, misspelt or not.</summary>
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

    [Fact]
    public void Every_value_has_its_name_and_kind()
    {
        int count = 0;
        foreach (var (kind, name) in Split(Values))
        {
            count++;
            var property = typeof(GameManager).GetProperty(name);
            Assert.True(property is not null && property.IsDefined(typeof(ScriptedAttribute)), name);
            Assert.Equal((name, kind), (name, NameOf(property.PropertyType)));
        }
        Assert.Equal(72, count);
    }

    [Fact]
    public void Every_operation_has_its_name_and_takes_what_it_took()
    {
        foreach (var (kind, signature) in Split(Operations))
        {
            string name = signature[..signature.IndexOf('(')];
            var method = Assert.Single(typeof(GameManager).GetMethods(), method => method.Name == name);
            Assert.True(method.IsDefined(typeof(ScriptedAttribute)), name);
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
        { IsArray: true } => NameOf(type.GetElementType()) + "[]",
        { IsGenericType: true } => $"List<{type.GetGenericArguments()[0].Name}>",
        _ => type.Name,
    };
}
