/*
 * Shows the charge as a fill and, from 1 upwards, turns on the light and the animation. Init finds
 * the parts and empties the bar.
 */
namespace ZyQ;

/// <summary>The bar of the ultimate skill; it lights up when full.</summary>
public class XPBar
{
    protected Image bar;
    protected UiRect light;
    protected Animator animBar;

    public void Init(Transform root, string progressBarName, string lightName)
    {
        bar = root.Child(progressBarName).Get<Image>();
        light = root.Child(lightName).Rect;
        animBar = root.Get<Animator>();
        SetFillAmount(0);
    }

    public void SetFillAmount(float fillAmount)
    {
        bar.Fill = fillAmount;
        bool isFull = fillAmount >= 1;
        animBar.Enabled = isFull;
        Common.ShowUI(light, isFull);
        // Each call with a full value starts the animation again, not just the one that fills the
        // bar.
        if (isFull)
            animBar.Restart();
    }
}
