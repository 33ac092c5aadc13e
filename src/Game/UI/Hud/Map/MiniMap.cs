using ZyQBase;

namespace ZyQ;

/// <summary>The minimap: turns places of the battle into places on it and makes its icons.</summary>
public class MiniMap : Component
{
    /// <summary>The place in the world that lies at the widget's origin.</summary>
    [Authored] public Vec2 mapOffset;

    [Authored] public float mapScale;
    [Authored] public Image iconImageTemplate;
    [Authored] public Image iconImageAbysmDungeonMaxForce;
    [Authored] public Image towerIconImageTemplate;
    [Authored] public Image defenseTowerIconImageTemplate;

    /// <summary>One for each stage.</summary>
    [Authored] public SceneObject[] poisonCircles;

    [Authored] public MinimapCDIcon CDIcon;
    [Authored] public int mainPlayerIconOrder = 2;

    /// <summary>The marker of signals.</summary>
    [Authored] public Animator signalAnimator;

    public Vec2 TransformToMap(Vec2 pos) => (pos - mapOffset) * mapScale;

    public void SetIconPos(SceneObject icon, Vec3 worldPos) { /*shape*/ }

    public void DisplayIcon(SceneObject icon, Vec3 worldPos) { /*shape*/ }

    public Image CreateImage() => default /*shape*/;

    /// <summary>The mark of the team that leads in force.</summary>
    public Image CreateForcesImage() => default /*shape*/;

    public Image CreateTowerImage(bool isMainTower) => default /*shape*/;

    public MinimapCDIcon CreateCDIcon(Vec3 worldPos) => default /*shape*/;

    public void ShowPoisonCircle(int poisonCircleIndex) { /*shape*/ }

    public void InvisibleAllPoisonCircles() { /*shape*/ }
}
