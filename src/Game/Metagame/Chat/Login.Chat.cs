using System.Globalization;

namespace ZyQ;

/// <summary>The chat: what the player says, and what he hears in each channel.</summary>
public static partial class Login
{
    // The next row of each list. They go on counting, so that no screen takes an old line for a new one.
    [Lasts(Until.Exit)] public static int allTalkId;
    [Lasts(Until.Exit)] public static int worldTalkId;
    [Lasts(Until.Exit)] public static int guildTalkId;
    [Lasts(Until.Exit)] public static int teamTalkId;
    [Lasts(Until.Exit)] public static int friendTalkId;

    /// <param name="target">The friend who shall read it; 0 in all other channels.</param>
    [ScreenEvent(ZyQUIEvent.GameTalk)]
    public static void OnGameTalkReq(game.TalkChannel channel, string text, int target = 0, int wait = 10) =>
        AskFor<game.GameTalkAck>(new game.GameTalkReq { channel = channel, chatText = text, targetUid = target }, wait, answer =>
        {
            // A notice of its own says why and how long.
            if (answer.ec == game.ErrorCode.ec_user_nosay || !IsGood(answer))
                return;
            // Lines of all other channels come back as notices.
            if (channel == game.TalkChannel.tc_friend)
                EnterOwnLine(answer.chatText, target);
            UIEventSystem.DispachEvent(ZyQUIEvent.GameTalkSuccess);
        });

    /// <summary>Asks everybody into the own room.</summary>
    [ScreenEvent(ZyQUIEvent.WorldTalkInvite)]
    public static void OnWorldTalkInviteReq(int mode, int wait = 10)
    {
        string text = string.Create(CultureInfo.InvariantCulture, $"{roomId}|{mode}");
        Ask<game.GameTalkAck>(new game.GameTalkReq { channel = game.TalkChannel.tc_battleInvit, chatText = text }, wait, static _ =>
        {
            UIEventSystem.DispachEvent(ZyQUIEvent.GameTalkSuccess);
            UIManager.Ins.Alive()?.BroadcastEvent("AllAskedEvent");
        });
    }

    [ServerNotice]
    public static void OnGameTalkNtf(game.GameTalkNtf said) => Hear(said, isNews: true);

    private static void Hear(game.GameTalkNtf said, bool isNews)
    {
        var line = ChatLine.Of(said);
        AddToAll(line, said.talkChannel);
        var data = DataManager.GameData;
        switch (said.talkChannel)
        {
            case game.TalkChannel.tc_world:
                var shouted = line.ForWorld(worldTalkId++);
                data.Add(shouted);
                SortWorldTalk();
                Tell("NewWorldTalkId", shouted.Id, ZyQUIEvent.WorldTalkNtf);
                break;
            case game.TalkChannel.tc_guild:
                var shared = line.ForGuild(guildTalkId++);
                data.Add(shared);
                SortGuildTalk();
                Tell("NewGuildTalkId", shared.Id, ZyQUIEvent.GuildTalkNtf);
                break;
            case game.TalkChannel.tc_team:
                OnAddTeamTalk(line.ForTeam(teamTalkId++));
                break;
            case game.TalkChannel.tc_friend:
                AddToFriend(line, said.userId, 0, isNews);
                break;
        }
    }

    public static void OnAddTeamTalk(TeamTalk line)
    {
        DataManager.GameData.Add(line);
        Tell("NewTeamTalkId", line.Id, ZyQUIEvent.TeamTalkNtf);
    }

    /// <summary>The team's chat tells who has come.</summary>
    public static partial void OnJoinTeamTalk(game.RoomMemberNtf member)
    {
        if (!IsConnectedGameServer())
            return;
        OnAddTeamTalk(new TeamTalk
        {
            Id = teamTalkId++,
            UserID = member.userId,
            RoleName = member.roleName,
            RoleIcon = member.roleIcon,
            RoleFrame = member.iconFrame,
            ChatBubble = member.chatBubble,
            IsJoinRoom = true,
            DateTime = GameServerSeconds,
        });
    }

    public static void SortAllTalk() => SortAndCut(DataManager.GameData.AllTalk, static line => line.DateTime);

    public static void SortWorldTalk() => SortAndCut(DataManager.GameData.WorldTalk, static line => line.DateTime);

    public static void SortGuildTalk() => SortAndCut(DataManager.GameData.GuildTalk, static line => line.DateTime);

    public static void ClearTalk() => Begin(Until.Talk);

    public static partial void ClearTeamTalk() => DataManager.GameData.ClearTeamTalk();

    private static void AddToAll(ChatLine line, game.TalkChannel channel)
    {
        var row = line.ForAll(allTalkId++, channel);
        DataManager.GameData.Add(row);
        SortAllTalk();
        Tell("NewAllTalkId", row.Id, ZyQUIEvent.AllTalkNtf);
    }

    /// <summary>The oldest lines leave the list, but are still found by their number.</summary>
    private static void SortAndCut<T>(List<T> lines, Func<T, int> time)
    {
        StableSort.Sort(lines, (a, b) => time(a).CompareTo(time(b)));
        while (lines.Count > DataManager.Constant.ChatNum)
            lines.RemoveAt(0);
    }

    private static void Tell(string variable, int id, ZyQUIEvent news)
    {
        UIManager.Ins.Alive()?.SetGlobalVariableValue(variable, id);
        UIEventSystem.DispachEvent(news);
    }
}
