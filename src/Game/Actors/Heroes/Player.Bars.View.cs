using ZyQBase;

namespace ZyQ;

/// <summary>The widgets of the hero's bar, his minimap icon and his head icon.</summary>
public partial class Player
{
    /// <summary>This hero's head icon, set by the HUD.</summary>
    public ReliveIcon icon;

    public MPBar mpBar;
    public XPBar xpBar;
    public Transform xpBarRoot;

    protected UiRect hpGridGroup;
    protected SceneObject forceBar, growIcon;
    protected Text forceText, growText;
    protected Animator forceAnimator;
    protected Image Power_Bar;

    public override void CreateHPBar() { /*shape*/ }

    public void GenerateHpGridGroup() { /*shape*/ }

    public void CreateHpGrids() { }

    public override void OnChangeMP() { /*shape*/ }

    public void ShowHPBarCurLevel(int level) { /*shape*/ }

    public void ShowHPBarCurGrowCount(int growCount) { /*shape*/ }

    public void ShowBarHP(bool visible) { /*shape*/ }

    public void ShowForceBar(bool visible) { /*shape*/ }

    public void ShowGrowProperty(bool visible) { /*shape*/ }

    public void UpdatePressChargeCD(float t) { /*shape*/ }

    public void ShowPressChargeCD(bool show) { /*shape*/ }

    public void InitMainPlayerMiniMapIcon() { /*shape*/ }

    public void SetMiniMapIconTopMost() { /*shape*/ }

    public void SetHPBarTopMost() { /*shape*/ }
}
