/*
 * Fills the game's static state with made-up people and then opens one social screen on it. Each
 * page class passes a screen path, a guild flag and a room type to CompanyScene, which hands them
 * to an OpensCompany component. Its OnStart sets up the player, friends, chat, guilds and a room
 * through Login and DataManager.GameData. The screen is opened last, when all of that is there to
 * be read.
 */
using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A page about other people, with some of them made up. Nobody answers its buttons.</summary>
public abstract class CompanyScene(string screen, bool hasGuild = true, game.RoomType room = game.RoomType.rt_match) : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        // The three values are set after Add returns, so OpensCompany reads them in OnStart, which
        // has to run later than this assignment.
        var opener = GameScene.BuildScreens().Object.Add<OpensCompany>();
        (opener.Screen, opener.HasGuild, opener.RoomType) = (screen, hasGuild, room);
    }
}

public sealed class FriendsPage() : CompanyScene("Friends/Friends");
public sealed class ChatPage() : CompanyScene("Chat/Chat");
public sealed class GuildPage() : CompanyScene("Guilds/Guild");
/// <summary>
/// Opens the same screen as GuildPage, but JoinGuild is skipped, so neither Login.guildData nor
/// members, applications and log entries are filled in here.
/// </summary>
public sealed class GuildsPage() : CompanyScene("Guilds/Guild", hasGuild: false);
public sealed class RoomPage() : CompanyScene("Rooms/Room");
/// <summary>
/// The room type also moves the third member: position 4 here, position 2 in RoomPage.
/// </summary>
public sealed class RoomOfFriends() : CompanyScene("Rooms/Room", room: game.RoomType.rt_user);

public sealed class OpensCompany : Component
{
    /// <summary>
    /// The player's own id: it signs the login, the player's chat lines and the first guild member,
    /// so these must stay the same number.
    /// </summary>
    private const int Me = 100001;

    /// <summary>
    /// The length sets how many friends and guild members are made. FindGuilds needs at least eight
    /// names, Talk five and EnterRoom three; fewer would run past the end.
    /// </summary>
    private static readonly string[] names = ["Marlow", "Tamsin", "Odo of the Long Barrow", "Fern", "Pike", "Juniper", "天使", "Wren", "Hollis", "Bramble", "Quill", "Sorrel"];

    public string Screen { get; set; } = "";
    public bool HasGuild { get; set; }
    public game.RoomType RoomType { get; set; }

    protected override void OnStart()
    {
        GameManager.Ins.loginServerID = Me;
        (Login.roleName, Login.level, Login.gold, Login.diamond) = ("Wilder", 12, 1850, 96);
        var data = DataManager.GameData;
        foreach (var hero in data.HeroInfo)
            data.Add(new Hero { HeroId = hero.Id, Quality = 2, DefSkinId = hero.SkinId, DefWeaponId = hero.WeaponID, Stars = 9 });
        // The first configured hero is the player's choice, and EnterRoom passes it on, so this
        // must come before that call.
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
            // Each value follows from the index. The last friend, i = 11, gets id 100013, icon
            // 106, level 25, status 6, tick -44000 and score 19. The remainder of 6 keeps icons
            // within 101 to 106 and statuses within 1 to 6.
            var friend = new game.FriendInfoNtf
            {
                userId = 100002 + i, roleName = names[i], roleIcon = 101 + i % 6, level = 3 + i * 2, fs = (game.FriendStatus)(1 + i % 6),
                offlineTick = -4000 * i, seasonScore = 30 - i,
            };
            Login.AppendFriendInfo(friend, i == 2);
            // Runs for i = 0, 3, 6 and 9. The names are taken from the end of the list, so i = 0
            // gives "Sorrel" and i = 3 gives "Hollis"; the + 1 is needed because ^0 lies past the
            // end.
            if (i % 3 == 0)
                DataManager.GameData.Add(new AddFriend { UserId = 100100 + i, RoleName = names[^(i + 1)], RoleIcon = 101 + i % 6, Level = i + 1 });
        }
        DataManager.GameData.Add(new SearchFriend { UserId = 100300, RoleName = "Old Tom", RoleIcon = 103, Level = 40, UnionName = "Mossbeards" });
        Login.SetFriendTalkUserdId();
    }

    private static void Talk()
    {
        string[] lines =
        [
            "Hello everybody!", "Who has seen the golem's seal?",
            "<b>Me!</b> It lies behind the spring, but mind the traps on the way there, they hurt more than one would think", "gg", "Again?",
        ];
        for (int i = 0; i < 14; i++)
        {
            var (id, name) = i % 4 == 3 ? (Me, "Wilder") : (100002 + i % 5, names[i % 5]);
            Login.OnGameTalkNtf(new game.GameTalkNtf
            {
                userId = id, roleName = name, roleIcon = 101 + i % 6, chatTime = i * 60, talkChannel = (game.TalkChannel)(1 + i % 5), chatText = lines[i % lines.Length],
            });
        }
        // Its time of 900 lies after the last line of the loop, 13 * 60 = 780, so the invitation
        // is the newest message.
        Login.OnGameTalkNtf(new game.GameTalkNtf
        {
            userId = 100002, roleName = names[0], roleIcon = 102, chatTime = 900, talkChannel = game.TalkChannel.tc_battleInvit, chatText = "7|1",
        });
    }

    private static void JoinGuild()
    {
        var data = DataManager.GameData;
        Login.guildData = new GuildData
        {
            curUserGuildID = "10007", curUserGuildName = "Mossbeards", memberCount = 12, curUserGuildPosition = 1, joinGuildNeedHonor = 20,
            curUserDeclaration = "Late risers, early strikers. Everybody is welcome who brings biscuits.",
        };
        for (int i = 0; i < names.Length; i++)
        {
            // Index 0 is the player, with the same position 1 as in guildData. The falling values
            // stay above zero for twelve names: the last member has 25 stars, 23 activity and
            // level 19. From i = 13 on, the activity would be negative.
            var member = new GuildMembers
            {
                UserID = Me + i, UserName = i == 0 ? "Wilder" : names[i], UserIcon = 101 + i % 6, Position = i switch { 0 => 1, 1 => 2, < 4 => 3, _ => 4 }, HonorStar = 80 - i * 5,
                ActiveValue = 210 - i * 17, UserLevel = 30 - i, IsOnline = i % 3 == 0 ? FriendStatus.offline : FriendStatus.online,
                FinallyOnlineTime = i == 3 ? Lang.Text(DataManager.Constant.JustTextId) : "",
            };
            // Called once the online state and last time are filled in, and before the member goes
            // into the data.
            Login.SetGuildMemberStatusText(member);
            data.Add(member);
            // Runs for i = 0, 4 and 8, which makes three applications with ids 100200, 100204 and
            // 100208.
            if (i % 4 == 0)
                data.Add(new GuildApply { UserID = 100200 + i, UserName = names[^(i + 1)], UserIcon = 101 + i % 6, HonorStar = 12 + i, HeroCount = 4, SkinCount = 6 });
            string deed = i % 2 == 0 ? "joined the guild" : "got the skin <color=#c79bff>Ember Robe</color>";
            data.GuildLog.Add(new GuildLog { UserID = Me + i, UserName = names[i], StatusMessages = deed, MessagesDateTime = $"{i + 1} hours ago", Time = 1000 - i });
        }
        // Sorting waits until the loop has added all members.
        Login.SortMember();
    }

    private static void FindGuilds()
    {
        for (int i = 0; i < 8; i++)
        {
            // Names are cut to eight characters before the "s", so "Odo of the Long Barrow" gives
            // "Odo of ts". Math.Min is needed because a range past the end of a short name throws.
            DataManager.GameData.Add(new GuildInfo
            {
                GuildID = $"{10001 + i}", GuildName = names[i][..Math.Min(8, names[i].Length)] + "s", MemberCount = 40 - i * 4, AllMemberCount = 50,
                HonorStar = 900 - i * 70, GuildRank = i + 1, GuildMasterUserName = names[i], GuildDeclaration = "We play in the evening.", IsApply = i == 2, GuildHonorNeed = i * 5,
            });
        }
    }

    private void EnterRoom(GameData data)
    {
        Login.roomId = "7";
        Login.roomType = RoomType;
        Login.roomMode = game.GameMode.MOBA;
        // Room id, type and mode are set before the first member enters.
        Login.AddMeMatchRoomInfo(Login.curHeroId);
        // A match room puts the third member at position 2, any other type at position 4.
        int across = RoomType == game.RoomType.rt_match ? 2 : 4;
        // Ids and names repeat those of the friends at index 1 and 2. HeroInfo needs at least four
        // rows for these two lines.
        Login.AddMatchRoomInfo(new game.RoomMemberNtf { userId = 100003, roleName = names[1], pos = 1, ready = true, heroId = data.HeroInfo[2].Id, score = 20 });
        Login.AddMatchRoomInfo(new game.RoomMemberNtf { userId = 100004, roleName = names[2], pos = across, heroId = data.HeroInfo[3].Id, score = 20 });
    }
}
