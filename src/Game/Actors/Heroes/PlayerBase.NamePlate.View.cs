using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    public string roleName = "";

    /// <summary>The name is drawn with the special material.</summary>
    public bool haveForcePass;
    public int achievementId;
    public AchievementLevel achievementLevel;

    public string Achievementname => default /*shape*/;

    public void SetRoleName(string v, string roleTextName, string achievementTextName, string achievementname, bool haveForcePass) { /*shape*/ }
}
