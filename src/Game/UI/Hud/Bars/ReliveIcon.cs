using ZyQBase;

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

    public void ChangeHP(float fillAmount) { /*shape*/ }

    public void ChangeXP(float fillAmount) { /*shape*/ }

    public void ChangeForce(int forceCount) { /*shape*/ }

    public void Show(Sprite headIcon, int countDownCount, bool isAllay) { /*shape*/ }

    public void ShowCDText(bool show) { /*shape*/ }
}
