namespace ZyQ;

/// <summary>Somebody asks the player into his guild.</summary>
[Scripted]
public class GuildInviteInfo
{
    public int userId;
    public string roleName;
    public string icon;
    public string iconFrame;
    public string country;
    public int level;
    public string guildId;
    public string guildName;
    public string guildCountry;
    public string guildIcon;
    public int guildSeasonScore;
    public int guildActiveVale;
    public bool haveForcePass;
}
