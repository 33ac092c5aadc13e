using ZyQBase;

namespace ZyQ;

/// <summary>The parts of the banner, found by their paths.</summary>
public partial class KillUIAnim
{
    protected Animator animator;

    protected SceneObject Black_BG, Kill_Info, Light_Yellow, Altar_Info;

    protected SceneObject blueKiller, redKiller, blueDead, redDead;
    protected Image blueKillerHeadIcon, redKillerHeadIcon, blueDeadHeadIcon, redDeadHeadIcon;
    protected Text blueKillerName, redKillerName, blueDeadName, redDeadName;

    protected SceneObject firstBlood, oneKill, twoKill, threeKill, fourKill, fiveKill, maxKill;
    protected SceneObject terminator, allDead;
    protected SceneObject oneKillEffect, twoKillEffect, threeKillEffect, fourKillEffect, fiveKillEffect;
    protected SceneObject destroyEnemyDefenseTower, destroySelfDefenseTower;
    protected SceneObject Altar_Open, Altar_Blue, Altar_Red;

    /// <summary>By the level of a multiple kill; the last one stands for all above.</summary>
    protected readonly List<SceneObject> heroKillTexts = new(), heroKillEffect = new();
}
