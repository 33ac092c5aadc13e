namespace ZyQ;

/// <summary>The player's own guild.</summary>
[Scripted]
[Lasts(Until.AnotherPlayer)]
public class GuildData
{
    /// <summary>Empty without a guild.</summary>
    public string curUserGuildID = "";

    public string curUserGuildName = "";
    public string curUserGuildIcon = "";
    public string curUserCountryIcon = "";
    public string curUserDeclaration = "";
    public int memberCount;
    public int curUserCountryId;
    public int curUserGuildIconId;

    /// <summary>Seconds until another guild may be founded or joined, as the server said last.</summary>
    public int curGuildQuitTime;

    /// <summary>Guilds that haven't answered yet.</summary>
    public List<string> applyGuildIds = new();

    /// <summary>The guild of the player who is looked at.</summary>
    public string RestsUserGuilID = "";

    public int curUserGuildPosition = 4;
    public int joinGuildNeedHonor;
}
