/*
 * Finds the banner's pieces and sorts them into the lists that the play methods use. FindParts
 * fetches the containers first and then what lies below them. heroKillTexts and heroKillEffect
 * share one index, the capped kill count, and details is what SwitchLayout hides before each
 * announcement.
 */
namespace ZyQ;

/// <summary>The parts of the banner, found by their paths.</summary>
public partial class KillUIAnim
{
    protected Animator animator;

    /// <summary>
    /// The containers: SwitchLayout shows either the first three, for kills and towers, or
    /// Altar_Info.
    /// </summary>
    protected SceneObject Black_BG, Kill_Info, Light_Yellow, Altar_Info;

    /// <summary>
    /// Killer and dead each have a blue and a red head, and an announcement of a kill shows one of
    /// each pair.
    /// </summary>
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

    /// <summary>Everything that an announcement may switch on.</summary>
    private SceneObject[] details;

    /// <summary>
    /// Init calls this only while there is no live animator; a further run would append to both
    /// lists again.
    /// </summary>
    private void FindParts()
    {
        animator = Get<Animator>();
        // The containers come first, because FindHead and the lookups below search inside them.
        Black_BG = Child("Black_BG");
        Kill_Info = Child("Kill_Info");
        Light_Yellow = Child("Light_Yellow");
        Altar_Info = Child("Altar_Info");
        (blueKiller, blueKillerHeadIcon, blueKillerName) = FindHead("Head_01_Blue");
        (redKiller, redKillerHeadIcon, redKillerName) = FindHead("Head_01_Red");
        (blueDead, blueDeadHeadIcon, blueDeadName) = FindHead("Head_02_Blue");
        (redDead, redDeadHeadIcon, redDeadName) = FindHead("Head_02_Red");
        firstBlood = Kill_Info.Child("Text");
        oneKill = Kill_Info.Child("Text_One");
        twoKill = Kill_Info.Child("Text_Two");
        threeKill = Kill_Info.Child("Text_Three");
        fourKill = Kill_Info.Child("Text_Four");
        fiveKill = Kill_Info.Child("Text_Five");
        maxKill = Kill_Info.Child("Text_06");
        terminator = Kill_Info.Child("Text_ShutDown");
        allDead = Kill_Info.Child("Text_ACE");
        oneKillEffect = Black_BG.Child("Level_01");
        twoKillEffect = Black_BG.Child("Level_02");
        threeKillEffect = Black_BG.Child("Level_03");
        fourKillEffect = Black_BG.Child("Level_04");
        fiveKillEffect = Black_BG.Child("Level_05");
        destroyEnemyDefenseTower = Kill_Info.Child("Text_Enemy");
        destroySelfDefenseTower = Kill_Info.Child("Text_Me");
        Altar_Open = Altar_Info.Child("Altar_BG_Group/Altar_Open");
        Altar_Blue = Altar_Info.Child("Altar_BG_Group/Altar_Blue");
        Altar_Red = Altar_Info.Child("Altar_BG_Group/Altar_Red");
        // Seven entries, for levels 0 to 6: 0 gives firstBlood, 1 oneKill, 5 fiveKill, and 6 or
        // more maxKill.
        heroKillTexts.AddRange([firstBlood, oneKill, twoKill, threeKill, fourKill, fiveKill, maxKill]);
        // Seven again, to match the texts: with five effects, levels 0 and 1 share the first and 5
        // and 6 the last.
        heroKillEffect.AddRange([oneKillEffect, oneKillEffect, twoKillEffect, threeKillEffect, fourKillEffect, fiveKillEffect, fiveKillEffect]);
        // A new piece that gets switched on has to be added here, or it stays visible under the
        // next announcement. The effects are named singly, as heroKillEffect holds two of them
        // twice.
        details =
        [
            blueKiller, redKiller, blueDead, redDead, .. heroKillTexts, terminator, allDead,
            oneKillEffect, twoKillEffect, threeKillEffect, fourKillEffect, fiveKillEffect,
            destroyEnemyDefenseTower, destroySelfDefenseTower, Altar_Open, Altar_Blue, Altar_Red,
        ];
    }

    private (SceneObject Head, Image Picture, Text Name) FindHead(string name)
    {
        var head = Kill_Info.Child(name);
        return (head, head.Child("CharThumb_Mask/DC_CharThumb").Get<Image>(), head.Child("Text").Get<Text>());
    }
}
