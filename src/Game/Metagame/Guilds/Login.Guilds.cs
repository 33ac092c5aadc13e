using System.Globalization;

namespace ZyQ;

/// <summary>Guilds as they are seen from outside: found, looked for, asked to let the player in, and left.</summary>
public static partial class Login
{
    public static GuildData guildData = new();

    [ScreenEvent(ZyQUIEvent.GuildCreateReq)]
    public static void OnGuildCreateReq(string name, int country, int icon, int wait = 10)
    {
        if (NameWeight(name) > DataManager.Constant.MaxGuildName)
        {
            Announce("CurGuildNameMecismEvent");
            return;
        }
        AskFor<game.GuildCreateAck>(new game.GuildCreateReq { name = name, country = country, icon = icon }, wait, static answer =>
        {
            if (answer.ec == game.ErrorCode.ec_guild_nameinvalid)
                Announce("CurGuildNameInvalidEvent");
            else if (IsGood(answer) && !HasToWait(answer.cd, "UserInGuildCDNoCreateEvent"))
                UIEventSystem.DispachEvent(ZyQUIEvent.GuildCreateReqSuccess);
        });
    }

    [ScreenEvent(ZyQUIEvent.GuildSearchReq)]
    public static void OnGuildSearchReq(string id, int wait = 10)
    {
        if (!int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number))
            return;
        Ask<game.GuildSearchAck>(new game.GuildSearchReq { id = number }, wait, static answer =>
        {
            var data = DataManager.GameData;
            data.ClearGuildInfo();
            // Guilds without members keep their place in the order, but aren't shown.
            for (int i = 0; i < answer.guildInfos.Count; i++)
            {
                if (answer.guildInfos[i].memberCount > 0)
                    data.Add(GuildRows.Found(answer.guildInfos[i], i + 1));
            }
            UIEventSystem.DispachEvent(ZyQUIEvent.GuildSearchReqSuccess);
        });
    }

    [ScreenEvent(ZyQUIEvent.GuildJoinReq)]
    public static void OnGuildJoinReq(string id, int wait = 10)
    {
        if (!int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number))
            return;
        Ask<game.GuildJoinAck>(new game.GuildJoinReq { id = number }, wait, answer =>
        {
            if (HasToWait(answer.cd, "UserInGuildCDNoJoinEvent"))
                return;
            RememberApplication(id);
            foreach (var guild in DataManager.GameData.GuildInfo)
                guild.IsApply |= IsSameGuild(guild.GuildID, id);
            UIEventSystem.DispachEvent(ZyQUIEvent.GuildJoinReqSuccess);
        });
    }

    [ScreenEvent(ZyQUIEvent.CancelGuildApplyReq)]
    public static void OnCancelGuildApplyReq(string id, int wait = 10)
    {
        if (!long.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out long number))
            return;
        Ask<game.CancelGuildApplyAck>(new game.CancelGuildApplyReq { guildId = number }, wait, _ =>
        {
            guildData.applyGuildIds.RemoveAll(known => IsSameGuild(known, id));
            UIEventSystem.DispachEvent(ZyQUIEvent.CancelGuildApplyReqSuccess);
        });
    }

    [ScreenEvent(ZyQUIEvent.GetApplyListReq)]
    public static void OnGetApplyListReq(int userId, int wait = 10) => Ask<game.GetApplyListAck>(new game.GetApplyListReq { userId = userId }, wait, static answer =>
    {
        foreach (long id in answer.guildIds)
            RememberApplication(GuildIdToString(id));
        UIEventSystem.DispachEvent(ZyQUIEvent.GetApplyListReqSuccess);
    });

    [ScreenEvent(ZyQUIEvent.GuildLeaveReq)]
    public static void OnGuildLeaveReq(int wait = 10) => Ask<game.GuildLeaveAck>(new game.GuildLeaveReq(), wait, static _ =>
    {
        guildData.applyGuildIds.RemoveAll(static id => IsSameGuild(id, guildData.curUserGuildID));
        EnterGuild(0, "", 0);
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildLeaveReqSuccess);
    });

    [ScreenEvent(ZyQUIEvent.UserGuildIdReq)]
    public static void OnUserGuildIdReq(int userId, int wait = 10) => Ask<game.UserGuildIdAck>(new game.UserGuildIdReq { userId = userId }, wait, static answer =>
    {
        guildData.RestsUserGuilID = answer.guildId == 0 ? "" : answer.guildId.ToString(CultureInfo.InvariantCulture);
        UIEventSystem.DispachEvent(ZyQUIEvent.UserGuildIdReqSuccess);
    });

    /// <summary>At least five digits.</summary>
    public static string GuildIdToString(long id) => id.ToString("00000", CultureInfo.InvariantCulture);

    /// <summary>What the login tells of the own guild; the rest is asked for when the player looks at it.</summary>
    private static void EnterGuild(long id, string name, int position)
    {
        string guild = id == 0 ? "" : GuildIdToString(id);
        // Words and sign were those of the one before.
        if (guild != guildData.curUserGuildID)
            guildData = new GuildData { applyGuildIds = guildData.applyGuildIds, curGuildQuitTime = guildData.curGuildQuitTime };
        guildData.curUserGuildID = guild;
        guildData.curUserGuildName = id == 0 ? "" : name;
        guildData.curUserGuildPosition = id == 0 ? 0 : position;
    }

    /// <summary>Most letters of the world are as wide as two of these.</summary>
    private static int NameWeight(string name)
    {
        int weight = 0;
        foreach (char letter in name)
            weight += char.IsAsciiLetterOrDigit(letter) ? 1 : 2;
        return weight;
    }

    /// <summary>Who has just left a guild can't go to the next one yet.</summary>
    private static bool HasToWait(int seconds, string news)
    {
        if (seconds <= 0)
            return false;
        guildData.curGuildQuitTime = seconds;
        Announce(news);
        return true;
    }

    private static void RememberApplication(string id)
    {
        if (!guildData.applyGuildIds.Exists(known => IsSameGuild(known, id)))
            guildData.applyGuildIds.Add(id);
    }

    /// <summary>Players don't type the leading zeros.</summary>
    internal static bool IsSameGuild(string one, string other) =>
        long.TryParse(one, out long first) && long.TryParse(other, out long second) && first == second;

    private static void Announce(string news) => UIManager.Ins.Alive()?.BroadcastEvent(news);
}
