namespace ZyQ;

/// <summary>The minimap: turns places of the battle into places on it and makes its icons.</summary>
public class MiniMap : Component
{
    private const string PictureFolder = "MiniMap/";

    /// <summary>World units for each unit of the picture.</summary>
    private const float WorldUnits = 10;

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

    /// <summary>The map itself. Its sprite has a tenth of the world's size.</summary>
    [Authored] public Image picture;

    /// <summary>No map is shown larger.</summary>
    [Authored] public Vec2 largest = new(270, 180);

    /// <summary>Frames what the poison leaves.</summary>
    [Authored] public UiRect safeArea;

    public void ShowSafeArea(Box2 area)
    {
        var map = picture.Rect.Rect.Size;
        var size = area.Size * mapScale;
        safeArea.SetActive(true);
        safeArea.Anchored = TransformToMap(area.Centre);
        safeArea.SizeDelta = new Vec2(Math.Min(size.X, map.X), Math.Min(size.Y, map.Y));
    }

    public void HideSafeArea() => safeArea.Alive()?.SetActive(false);

    /// <summary>Takes the small picture of a map, and its measures from it. The widget hangs at its upper left corner.</summary>
    public void ShowMap(string smallMapRes)
    {
        if (ResourceMgr.Instance.GetObj<Sprite>(PictureFolder + smallMapRes, smallMapRes, false).Alive() is not { } map)
            return;
        float zoom = Math.Min(largest.X / map.Size.X, largest.Y / map.Size.Y);
        picture.Sprite = map;
        mapScale = zoom / WorldUnits;
        mapOffset = map.Size * (WorldUnits * 0.5f);
        Object.Rect.SizeDelta = map.Size * zoom;
        Object.Rect.Anchored = new Vec2(map.Size.X, -map.Size.Y) * (zoom * 0.5f);
        foreach (var icon in Object.Children)
            icon.Get<AltarIcon>().Alive()?.FollowMap();
    }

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
