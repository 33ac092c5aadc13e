namespace ZyQ;

/// <summary>One player of the match, as the loading screens show him.</summary>
public class MatchInfo
{
    public game.MatchUserInfo matchUserInfo;
    public int heroId;
    public int weaponId;
    public int skinId;
    public int headWearId;
    public int forceId;

    /// <summary>In percent.</summary>
    public int loadingProcess;

    public string rankIcon;
    public int rankStars;
    public int rankShowStars;
    public int rankTitle;
    public int heroQuality;
    public int country;
    public bool isHaveForcePass;
}
