namespace ZyQ;

/// <summary>What screens ask about guilds.</summary>
public partial class GameManager
{
    public GuildData GuildData { get => Login.guildData; set => Login.guildData = value; }

    /// <summary>The invitation that is shown.</summary>
    public GuildInviteInfo guildInviteInfo => Login.GuildInviteInfo;

    public bool GuildUpdateInviteInfo() => Login.GuildUpdateInviteInfo();

    public int GuildGetCurInviteInfo(int index) => Login.GuildGetCurInviteInfo(index);

    public void GuildRepulseInvite(int userId) => Login.GuildRepulseInvite(userId);
}
