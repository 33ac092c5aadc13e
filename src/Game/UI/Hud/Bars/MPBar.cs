using ZyQBase;

namespace ZyQ;

/// <summary>A bar with marks that come up as it fills.</summary>
public class MPBar
{
    protected Image bar;
    protected Animator animBar;
    protected SceneObject[] grids;
    protected Vec3[] gridsOrigPos;

    /// <summary>The width of one part in thousandths.</summary>
    protected int avg;

    public void Init(Transform root, string type) { /*shape*/ }

    public void SetFillAmount(float fillAmount) { /*shape*/ }

    public void PlayNotEnoughAnim() { /*shape*/ }
}
