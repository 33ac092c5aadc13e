using ZyQBase;

namespace ZyQ;

/// <summary>The bar that floats above the actor. Hidden bars are parked out of sight, not switched off.</summary>
public partial class AnimActorBase
{
    [Authored] public bool showHPUI = true;
    [Authored] public bool showHurtText = true;
    [Authored] public int lableYOffset = 50;
    [Authored] public int hpUIWidth = 100;

    public UiRect tmHPBar { get; protected set; }

    protected Bar hpBar;
    protected bool isHPBarVisible = true;

    public virtual void CreateHPBar() { }

    public void LoadHPBar(string meHpBar, string enumeyHpBar) { /*shape*/ }

    public void ShowHPBar(bool show) { /*shape*/ }

    public void UpdateHPUI() { /*shape*/ }

    public void RecycleHPBar() { /*shape*/ }
}
