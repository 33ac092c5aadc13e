using ZyQBase;

namespace ZyQ;

/// <summary>An actor's HP bar: the fill, and a second one that follows it after a while.</summary>
public class Bar
{
    protected Image bar, barAni;
    protected float currentInterval, currentDelay;
    protected Text text;
    protected Animator animBarBG, animBar;
    protected Color origBarColor, origBarAniColor;
    protected int value;

    /// <summary>The type names the children: itself the fill, with "_Ani" the trailing fill, with "_Text" the value.</summary>
    public void Init(Transform root, string type) { /*shape*/ }

    /// <summary>Once for each drawn frame.</summary>
    public void SetFillAmount(float fillAmount, int curValue) { /*shape*/ }

    public void ChangeColor(Color barColor, Color barAniColor) { /*shape*/ }

    public void RestoreColor() { /*shape*/ }

    public void Visible(bool visible) { /*shape*/ }
}
