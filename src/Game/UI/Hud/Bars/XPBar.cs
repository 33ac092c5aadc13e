using ZyQBase;

namespace ZyQ;

/// <summary>The bar of the ultimate skill; it lights up when full.</summary>
public class XPBar
{
    protected Image bar;
    protected UiRect light;
    protected Animator animBar;

    public void Init(Transform root, string progressBarName, string lightName) { /*shape*/ }

    public void SetFillAmount(float fillAmount) { /*shape*/ }
}
