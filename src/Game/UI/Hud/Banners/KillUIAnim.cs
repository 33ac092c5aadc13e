/*
 * Plays the kill, tower and altar banners. Init must run first, as it finds the parts and hides
 * the banner. The play methods then go one way: SwitchLayout picks the containers and hides the
 * details, the wanted heads, text and effect are switched on, and Play starts the animation. An
 * announcement that comes while another is showing replaces it at once.
 */
namespace ZyQ;

/// <summary>The banner: it shows one announcement at a time. Blue parts are the own side's, red ones the enemy's.</summary>
public partial class KillUIAnim : Component
{
    public void Init()
    {
        // Further calls keep the parts already found and only hide the banner again.
        if (animator.Alive() is null)
            FindParts();
        Object.SetActive(false);
    }

    /// <summary>A count of 0 is the first kill of the battle.</summary>
    public void PlayHeroKillHeroMultiKillAnim(Sprite killerIcon, string killerName, Sprite deadIcon, string deadName, int killCount, bool isSelf)
    {
        ShowKill(killerIcon, killerName, deadIcon, deadName, killCount, isSelf);
        Show(heroKillTexts[LevelOf(killCount)], true);
        Play();
    }

    public void PlayTerminatorAnim(Sprite killerIcon, string killerName, Sprite deadIcon, string deadName, int killCount, bool isSelf)
    {
        // Here killCount picks just the effect behind the heads, since the text is fixed.
        ShowKill(killerIcon, killerName, deadIcon, deadName, killCount, isSelf);
        Show(terminator, true);
        Play();
    }

    public void PlayACEAnim(Sprite killerIcon, string killerName, Sprite deadIcon, string deadName, int killCount, bool isSelf)
    {
        ShowKill(killerIcon, killerName, deadIcon, deadName, killCount, isSelf);
        Show(allDead, true);
        Play();
    }

    public void PlayDestroyDefenseAnim(bool isSelf) => PlaySingle(isSelf ? destroySelfDefenseTower : destroyEnemyDefenseTower, isKill: true);

    /// <summary>
    /// Call it after Init, which finds the three altar objects whose texts are set here.
    /// </summary>
    public void NameAltar(int opened, int ours, int theirs)
    {
        Languages.Follow(Altar_Open.Get<Text>(), opened);
        Languages.Follow(Altar_Blue.Get<Text>(), ours);
        Languages.Follow(Altar_Red.Get<Text>(), theirs);
    }

    public void PlayAltarOpenUIAnim() => PlaySingle(Altar_Open, isKill: false);

    public void PlayAltarOccupyUIAnim(bool isSelf) => PlaySingle(isSelf ? Altar_Blue : Altar_Red, isKill: false);

    /// <summary>
    /// Each side is given on its own, so killer and dead can have the same colour. The text is
    /// fixed at level 1, no names are written and no effect is shown.
    /// </summary>
    public void PlayOtherKillHeroAnim(Sprite killerIcon, Sprite deadIcon, bool killerIsSelf, bool deadIsSelf)
    {
        SwitchLayout(isKill: true);
        ShowHead(killerIsSelf ? blueKiller : redKiller, killerIsSelf ? blueKillerHeadIcon : redKillerHeadIcon, killerIcon);
        ShowHead(deadIsSelf ? blueDead : redDead, deadIsSelf ? blueDeadHeadIcon : redDeadHeadIcon, deadIcon);
        Show(heroKillTexts[1], true);
        Play();
    }

    public void Show(SceneObject obj, bool isShow) => obj.SetActive(isShow);

    /// <summary>
    /// With seven texts the last index is 6: a count of 3 stays 3 and 9 becomes 6. The count must
    /// be 0 or more, as it is used as an index.
    /// </summary>
    private int LevelOf(int killCount) => Math.Min(killCount, heroKillTexts.Count - 1);

    private void PlaySingle(SceneObject announcement, bool isKill)
    {
        SwitchLayout(isKill);
        Show(announcement, true);
        Play();
    }

    /// <summary>
    /// isSelf is the killer's side and the dead hero gets the opposite one: true gives a blue
    /// killer and a red dead.
    /// </summary>
    private void ShowKill(Sprite killerIcon, string killerName, Sprite deadIcon, string deadName, int killCount, bool isSelf)
    {
        SwitchLayout(isKill: true);
        (isSelf ? blueKillerName : redKillerName).Value = killerName;
        (isSelf ? redDeadName : blueDeadName).Value = deadName;
        ShowHead(isSelf ? blueKiller : redKiller, isSelf ? blueKillerHeadIcon : redKillerHeadIcon, killerIcon);
        ShowHead(isSelf ? redDead : blueDead, isSelf ? redDeadHeadIcon : blueDeadHeadIcon, deadIcon);
        Show(heroKillEffect[LevelOf(killCount)], true);
    }

    private void ShowHead(SceneObject head, Image picture, Sprite icon)
    {
        Show(head, true);
        picture.Sprite = icon;
    }

    private void SwitchLayout(bool isKill)
    {
        Show(Black_BG, isKill);
        Show(Kill_Info, isKill);
        Show(Light_Yellow, isKill);
        Show(Altar_Info, !isKill);
        // Clears what the last announcement left on. Callers switch their own pieces on
        // afterwards, so this has to run before them.
        foreach (var detail in details)
            Show(detail, false);
    }

    private void Play()
    {
        // Switching on a banner that is still up would change nothing, so that one is restarted
        // instead.
        if (Object.Active)
            animator.Restart();
        else
            Object.SetActive(true);
    }
}
