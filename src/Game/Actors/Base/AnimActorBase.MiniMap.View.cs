using ZyQBase;

namespace ZyQ;

public partial class AnimActorBase
{
    public enum MiniMapIconType
    {
        Actor = 0,
        MainTower = 1,
        DefenseTower = 2,
    }

    [Authored] public Sprite headIcon;
    [Authored] public Sprite miniMapBlueIcon;
    [Authored] public Sprite miniMapRedIcon;
    [Authored] public Sprite miniMapYellowIcon;
    [Authored] public MiniMapIconType miniMapIconType;
    [Authored] public Sprite towerMiniMapBGIcon;

    public Image MiniMapIcon { get; protected set; }

    /// <summary>Marks the holder of the most force in the four-team mode.</summary>
    protected Image forcesMaxIconImage;
    protected bool isMiniMapIconVisible = true;
    protected bool isMiniForcesMapIconVisible = true;

    public void InitMiniMapIcon(bool isShow) { /*shape*/ }

    public Sprite GetCampMiniMapIcon(Camp testCamp) => default /*shape*/;

    public Image GetTowerMiniMapFGImage() => default /*shape*/;

    public void SetMiniMapIconSprite(Sprite sprite) { /*shape*/ }

    public void VisibleMinimapIcon(bool visible) { /*shape*/ }

    public void VisibleMinimapIconAbysm(bool visible) { /*shape*/ }

    public void VisibleForcesMaxIcon(bool visible) { /*shape*/ }

    public void VisibleForcesMaxIconIsNull(bool visible) { /*shape*/ }

    public void VisibleDestroyMinimapIcon(bool visible) { /*shape*/ }

    public void UpdateMiniMapPos() { /*shape*/ }
}
