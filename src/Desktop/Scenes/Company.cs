using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A page about other people, with some of them made up. Nobody answers its buttons.</summary>
public abstract class CompanyScene(string screen) : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<OpensCompany>().Screen = screen;
    }
}

public sealed class FriendsPage() : CompanyScene("Friends/Friends");
public sealed class ChatPage() : CompanyScene("Chat/Chat");
public sealed class GuildPage() : CompanyScene("Guilds/Guild");
public sealed class GuildsPage() : CompanyScene("Guilds/Guild")
{
    public override void Build()
    {
        base.Build();
        OpensCompany.HasGuild = false;
    }
}

public sealed class RoomPage() : CompanyScene("Rooms/Room");
public sealed class RoomOfFriends() : CompanyScene("Rooms/Room")
{
    public override void Build()
    {
        base.Build();
        OpensCompany.RoomType = game.RoomType.rt_user;
    }
}

public sealed class OpensCompany : Component
{
    private const int Me = 100001;

    private static readonly string[] names = ["Marlow", "Tamsin", "Odo of the Long Barrow", "Fern", "Pike", "Juniper", "天使", "Wren", "Hollis", "Bramble", "Quill", "Sorrel"];

    public static bool HasGuild { get; set; } = true;
    public static game.RoomType RoomType { get; set; } = game.RoomType.rt_match;

    public string Screen { get; set; } = "";

    protected override void OnStart()
    {
        GameManager.Ins.loginServerID = Me;
        (Login.roleName, Login.level, Login.gold, Login.diamond) = ("Wilder", 12, 1850, 96);
        var data = DataManager.GameData;
        foreach (var hero in data.HeroInfo)
            data.Add(new Hero { HeroId = hero.Id, Quality = 2, DefSkinId = hero.SkinId, DefWeaponId = hero.WeaponID, Stars = 9 });
        Login.curHeroId = data.HeroInfo[0].Id;
        MeetPeople();
        Talk();
        if (HasGuild)
            JoinGuild();
        FindGuilds();
        EnterRoom(data);
        UIBattle.Ins.SetActive(false);
        ScreenShelf.Of(Object).Open("Prefab/UI/Screens/" + Screen);
    }

    private static void MeetPeople()
    {
        for (int i = 0; i < names.Length; i++)
        {
            Login.AppendFriendInfo(new game.FriendInfoNtf { userId = 100002 + i, roleName = names[i], roleIcon = 101 + i % 6, level = 3 + i * 2, fs = (game.FriendStatus)(1 + i % 6), offlineTick = -4000 * i, seasonScore = 30 - i }, i == 2);
            if (i % 3 == 0)
                DataManager.GameData.Add(new AddFriend { UserId = 100100 + i, RoleName = names[^(i + 1)], RoleIcon = 101 + i % 6, Level = i + 1 });
        }
        DataManager.GameData.Add(new SearchFriend { UserId = 100300, RoleName = "Old Tom", RoleIcon = 103, Level = 40, UnionName = "Mossbeards" });
        Login.SetFriendTalkUserdId();
    }

    private static void Talk()
    {
        string[] lines = ["Hello everybody!", "Who has seen the golem's seal?", "<b>Me!</b> It lies behind the spring, but mind the traps on the way there, they hurt more than one would think", "gg", "Again?"];
        for (int i = 0; i < 14; i++)
            Login.OnGameTalkNtf(new game.GameTalkNtf { userId = i % 4 == 3 ? Me : 100002 + i % 5, roleName = i % 4 == 3 ? "Wilder" : names[i % 5], roleIcon = 101 + i % 6, chatTime = i * 60, talkChannel = (game.TalkChannel)(1 + i % 5), chatText = lines[i % lines.Length] });
        Login.OnGameTalkNtf(new game.GameTalkNtf { userId = 100002, roleName = names[0], roleIcon = 102, chatTime = 900, talkChannel = game.TalkChannel.tc_battleInvit, chatText = "7|1" });
    }

    private static void JoinGuild()
    {
        var data = DataManager.GameData;
        Login.guildData = new GuildData { curUserGuildID = "10007", curUserGuildName = "Mossbeards", memberCount = 12, curUserDeclaration = "Late risers, early strikers. Everybody is welcome who brings biscuits.", curUserGuildPosition = 1, joinGuildNeedHonor = 20 };
        for (int i = 0; i < names.Length; i++)
        {
            var member = new GuildMembers { UserID = i == 0 ? Me : 100001 + i, UserName = i == 0 ? "Wilder" : names[i], UserIcon = 101 + i % 6, Position = i == 0 ? 1 : i == 1 ? 2 : i < 4 ? 3 : 4, HonorStar = 80 - i * 5, ActiveValue = 210 - i * 17, UserLevel = 30 - i, IsOnline = i % 3 == 0 ? FriendStatus.offline : FriendStatus.online, FinallyOnlineTime = i == 3 ? Lang.Text(DataManager.Constant.JustTextId) : "" };
            Login.SetGuildMemberStatusText(member);
            data.Add(member);
            if (i % 4 == 0)
                data.Add(new GuildApply { UserID = 100200 + i, UserName = names[^(i + 1)], UserIcon = 101 + i % 6, HonorStar = 12 + i, HeroCount = 4, SkinCount = 6 });
            data.GuildLog.Add(new GuildLog { UserID = 100001 + i, UserName = names[i], StatusMessages = i % 2 == 0 ? "joined the guild" : "got the skin <color=#c79bff>Ember Robe</color>", MessagesDateTime = $"{i + 1} hours ago", Time = 1000 - i });
        }
        Login.SortMember();
    }

    private static void FindGuilds()
    {
        for (int i = 0; i < 8; i++)
            DataManager.GameData.Add(new GuildInfo { GuildID = (10001 + i).ToString(System.Globalization.CultureInfo.InvariantCulture), GuildName = names[i][..Math.Min(8, names[i].Length)] + "s", MemberCount = 40 - i * 4, AllMemberCount = 50, HonorStar = 900 - i * 70, GuildRank = i + 1, GuildMasterUserName = names[i], GuildDeclaration = "We play in the evening.", IsApply = i == 2, GuildHonorNeed = i * 5 });
    }

    private static void EnterRoom(GameData data)
    {
        Login.roomId = "7";
        Login.roomType = RoomType;
        Login.roomMode = game.GameMode.MOBA;
        Login.AddMeMatchRoomInfo(Login.curHeroId);
        for (int i = 1; i < 3; i++)
            Login.AddMatchRoomInfo(new game.RoomMemberNtf { userId = 100002 + i, roleName = names[i], pos = i == 1 || RoomType == game.RoomType.rt_match ? i : 4, ready = i == 1, heroId = data.HeroInfo[i + 1].Id, score = 20 });
    }
}
