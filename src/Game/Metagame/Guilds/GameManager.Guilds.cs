namespace ZyQ;

/// <summary>What screens ask about guilds.</summary>
public partial class GameManager
{
    [Scripted]
    public GuildData GuildData { get => Login.guildData; set => Login.guildData = value; }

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
