using ZyQBase;

namespace ZyQ;

/// <summary>A team's badge, which moves between the places of the ranks.</summary>
public class TeamRankIcon : Component
{
    [Authored] public Text teamRank_Text, teamForceCount_Text;

    /// <summary>Holds the badges that lost their place.</summary>
    [Authored] public SceneObject TeamNoneObj;

    [Authored] public SceneObject IsMyCampFlag;

    /// <summary>The first rank is 0.</summary>
    public void ChangeTeamRank(int rank, int forceCount, SceneObject parentObj, bool isRankUp) { /*shape*/ }

    public void SetCampFlag(bool isCamp) => IsMyCampFlag.SetActive(isCamp);
}
