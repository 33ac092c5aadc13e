/*
 * Shows a hero's head, HP and force, and counts down the seconds given to Show. The number lives
 * in curReliveCD, which each tick lowers and writes to the label. At the end an ally's icon stays
 * and loses only its countdown, while any other icon leaves its group and is hidden.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>A hero's head icon with his HP and the time until he is back.</summary>
public class ReliveIcon : Component
{
    /// <summary>The countdown.</summary>
    [Authored] public Text text;

    [Authored] public Image headImage;

    /// <summary>Shows the HP, whatever its name says.</summary>
    [Authored] public Image xpFillAmount;

    [Authored] public SceneObject xpEffect;
    [Authored] public Animator killHeroAni;

    /// <summary>On the templates: where the icons of either side go.</summary>
    [Authored] public Transform meGroup, enemyGroup;

    [Authored] public Text force_Text;

    public int curReliveCD;

    /// <summary>
    /// No label has been written yet at -1, so a first force of 0 is still shown.
    /// </summary>
    private int shownForce = -1;

    public void ChangeHP(float fillAmount)
    {
        if (xpFillAmount.Alive() is { } fill)
            fill.Fill = fillAmount;
    }

    public void ChangeXP(float fillAmount) => xpEffect.SetActive(fillAmount == 1);

    public void ChangeForce(int forceCount)
    {
        if (shownForce == forceCount || force_Text.Alive() is not { } label)
            return;
        shownForce = forceCount;
        label.Value = forceCount.ToString(CultureInfo.InvariantCulture);
    }

    public void Show(Sprite headIcon, int countDownCount, bool isAllay)
    {
        bool isDungeon = GameManager.Ins.IsDungeonBattleGameMode;
        headImage.Sprite = headIcon;
        text.SetActive(!isDungeon);
        ShowCount(countDownCount);
        Object.SetActive(true);
        // The tick ignores the timer's argument and goes on from curReliveCD, so a new value in
        // that field shifts the number shown. In a dungeon no timer starts and the icon simply
        // stays.
        if (!isDungeon)
            DisplayTimers.CountSeconds(countDownCount, _ => ShowCount(curReliveCD - 1), () => EndCount(isAllay));
    }

    public void ShowCDText(bool show) => Common.ShowUI(text.Object.Parent.Rect, show);

    private void ShowCount(int seconds)
    {
        curReliveCD = seconds;
        if (text.Alive() is { } label)
            label.Value = seconds.ToString(CultureInfo.InvariantCulture);
    }

    private void EndCount(bool isAllay)
    {
        // The timer can outlast the icon, so its end must not touch a destroyed one.
        if (this.Alive() is null)
            return;
        if (isAllay)
        {
            ShowCDText(false);
            return;
        }
        Object.SetParent(null);
        Common.ShowUI(Object.Rect, false);
    }
}
