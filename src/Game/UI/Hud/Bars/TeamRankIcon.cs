using System.Globalization;

namespace ZyQ;

/// <summary>A team's badge, which moves between the places of the ranks.</summary>
public class TeamRankIcon : Component
{
    [Authored] public Text teamRank_Text, teamForceCount_Text;

    /// <summary>Holds the badges that lost their place.</summary>
    [Authored] public SceneObject TeamNoneObj;

    [Authored] public SceneObject IsMyCampFlag;

    /// <summary>The first rank is 0.</summary>
    public void ChangeTeamRank(int rank, int forceCount, SceneObject parentObj, bool isRankUp)
    {
        teamRank_Text.Value = (rank + 1).ToString(CultureInfo.InvariantCulture);
        teamForceCount_Text.Value = forceCount.ToString(CultureInfo.InvariantCulture);
        if (parentObj.ChildCount > 0 && parentObj.Children[0] != Object)
            parentObj.Children[0].SetParent(TeamNoneObj, keepWorld: false);
        Object.SetParent(parentObj, keepWorld: false);
        Transform.LocalPosition = Vec3.Zero;
        if (!isRankUp)
            return;
        Object.SetActive(false);
        Object.SetActive(true);
    }

    public void SetCampFlag(bool isCamp) => IsMyCampFlag.SetActive(isCamp);
}
