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

    public void SetIconPos(SceneObject icon, Vec3 worldPos) => icon.Transform.LocalPosition = (Vec3)TransformToMap(worldPos.XY);

    public void DisplayIcon(SceneObject icon, Vec3 worldPos)
    {
        icon.SetParent(Object, keepWorld: false);
        SetIconPos(icon, worldPos);
    }

    public Image CreateImage() => Clone(iconImageTemplate);

    /// <summary>The mark of the team that leads in force.</summary>
    public Image CreateForcesImage() => Clone(iconImageAbysmDungeonMaxForce);

    public Image CreateTowerImage(bool isMainTower) => Clone(isMainTower ? towerIconImageTemplate : defenseTowerIconImageTemplate);

    public MinimapCDIcon CreateCDIcon(Vec3 worldPos)
    {
        var icon = Scene.Clone(CDIcon.Object);
        DisplayIcon(icon, worldPos);
        icon.SetActive(true);
        return icon.Get<MinimapCDIcon>();
    }

    public void ShowPoisonCircle(int poisonCircleIndex)
    {
        for (int i = 0; i < poisonCircles.Length; i++)
            poisonCircles[i].SetActive(i == poisonCircleIndex);
    }

    public void InvisibleAllPoisonCircles() => ShowPoisonCircle(-1);

    private Image Clone(Image template)
    {
        var icon = Scene.Clone(template.Object, Object);
        icon.Transform.LocalScale = Vec3.One;
        icon.SetActive(true);
        GameLogicProcess.MirrorTransform(icon.Transform);
        return icon.Get<Image>();
    }
}
