namespace ZyQ;

/// <summary>What screens ask about guilds.</summary>
public partial class GameManager
{
    [Scripted]
    public GuildData GuildData { get => Login.guildData; set => Login.guildData = value; }

    /// <summary>Until somebody who has left a guild comes into the next one, as the server said last.</summary>
    [Scripted]
    public int GuildWaitMinutes => (Login.guildData.curGuildQuitTime + 59) / 60;

    /// <summary>The invitation that is shown.</summary>
    [Scripted]
    public GuildInviteInfo guildInviteInfo => Login.GuildInviteInfo;

    [Scripted]
    public bool GuildUpdateInviteInfo() => Login.GuildUpdateInviteInfo();

    [Scripted]
    public int GuildGetCurInviteInfo(int index) => Login.GuildGetCurInviteInfo(index);

    [Scripted]
    public void GuildRepulseInvite(int userId) => Login.GuildRepulseInvite(userId);
}
