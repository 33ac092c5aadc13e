using System.Collections;

namespace ZyQ;

/// <summary>Camera, screen and what of the world is in view.</summary>
public partial class GameManager
{
    public float delayShowBattleResultTickTime;
    public float delayShowSettleTickTime;
    private const float PortraitCameraSize = 300;
    private const float MostCameraDrift = 15;
    private static readonly Vec2 landscape = new(1334, 750);
    private static readonly Vec2 portrait = new(750, 1334);

    public static Transform logicObjectRoot;

    /// <summary>The part of the viewport that counts as in camera.</summary>
    public static Box2 cameraRect = new(0, 0, 1, 1);

    /// <summary>The parent of all logic companions.</summary>
    public static Transform LogicObjectRoot => logicObjectRoot.Alive() ?? (logicObjectRoot = new SceneObject("LogicObjectRoot").Transform);

    public Camera mainCamera;

    /// <summary>Anchors the camera while the main player is dead.</summary>
    public SceneObject ghost;
    public Box2 mainPlayerViewRange;
    public bool screenIsPortrait;

    private bool autoRotatesLandscape;

    /// <summary>The window's shape when the view was measured.</summary>
    private float viewAspect;

    public Camera MainCamera => mainCamera;
    public Box2 MainPlayerViewRange => mainPlayerViewRange;

    public void ResetMainCamera()
    {
        if (mainCamera.Alive() is not { } camera)
            return;
        camera.Size = DataManager.Constant.GameCmera;
        camera.Object.SetParent(null);
        if (mainPlayer.Alive() is { IsAlive: true } me && me.HasLogicObject())
            camera.Transform.Position = new Vec3((float)me.LogicPos.x, (float)me.LogicPos.y, camera.Transform.Position.Z);
    }

    public void UpdateCamera()
    {
        if (mainCamera.Alive() is { } camera && camera.Aspect != viewAspect)
            MeasureView();
        CameraManager.Update();
        CorrectCameraPos();
    }

    /// <summary>Shakes stay below the limit; whoever moves the camera further has lost it.</summary>
    public void CorrectCameraPos()
    {
        if (mainCamera.Alive() is not { } camera || camera.Object.Parent.Alive() is null || mainPlayer.Alive() is null)
            return;
        var place = camera.Transform.LocalPosition;
        if ((place.XY - new Vec2(0, DataManager.Constant.GameCmeraHeight)).Length > MostCameraDrift)
            Centre(place.Z);
    }

    public void MainCameraSetParent(Transform parent)
    {
        if (mainCamera.Alive() is null)
            return;
        mainCamera.Object.SetParent(parent.Alive()?.Object);
        Centre(mainCamera.Transform.LocalPosition.Z);
    }

    public bool InMainPlayerView(float x, float y)
    {
        if (mainPlayer.Alive() is null || mainCamera.Alive() is null)
            return false;
        mainPlayerViewRange = Box2.Around(mainCamera.Transform.Position.XY, mainPlayerViewRange.Size);
        var view = mainPlayerViewRange;
        return x >= view.XMin && x <= view.XMax && y >= view.YMin && y <= view.YMax;
    }

    public bool InMainPlayerView(Vec2 pos) => InMainPlayerView(pos.X, pos.Y);

    public bool IsInCamera(Vec3 worldPosition) => cameraRect.Contains(mainCamera.WorldToViewport(worldPosition).XY);

    [Scripted] public void SwitchScreenOrientation(bool isPortrait) => SwitchScreenOrientationForce(isPortrait, false);

    [Scripted]
    public void SwitchScreenOrientationForce(bool isPortrait, bool forceSwitch)
    {
        bool wasPortrait = screenIsPortrait;
        screenIsPortrait = isPortrait;
        if (isPortrait)
        {
            if (wasPortrait)
            {
                Log.Info("已经是竖屏");
                return;
            }
            autoRotatesLandscape = false;
            SetScreenResolution();
            SetLayout(PortraitCameraSize, portrait);
            return;
        }
        if (!forceSwitch && autoRotatesLandscape)
        {
            Log.Info("已经是横屏");
            return;
        }
        Run(FitLandscape());
        float shorter = Math.Min(Screen.Width, Screen.Height);
        float longer = Math.Max(Screen.Width, Screen.Height);
        SetLayout(PortraitCameraSize * (shorter / longer), landscape);
    }

    public void SetScreenResolution()
    {
        // The fit reckons with a device that is held upright: its shorter side first.
        int shorter = Math.Min(deviceWidth, deviceHeight);
        int longer = Math.Max(deviceWidth, deviceHeight);
        if (FitResolution(shorter, longer, screenIsPortrait) is { } size)
            Screen.SetResolution(size.Width, size.Height);
    }

    public void SetLandscapAutoRotation() => autoRotatesLandscape = true;

    /// <summary>The picture's size on a device of that size; none where it may stay as it is.</summary>
    public static (int Width, int Height)? FitResolution(int deviceWidth, int deviceHeight, bool isPortrait)
    {
        float a = isPortrait ? deviceWidth : deviceHeight;
        float b = isPortrait ? deviceHeight : deviceWidth;
        int width = isPortrait ? 750 : 1334;
        int height = isPortrait ? 1334 : 750;
        float ratio = (float)width / height;
        if (a > width && b > height)
        {
            float given = a / b;
            if (ratio < given)
                width = (int)MathF.Floor(given * height);
            else if (ratio > given)
                height = (int)MathF.Floor(width / given);
            if (width / a >= 1)
                return null;
        }
        else if (a > width && b < height)
        {
            width = (int)MathF.Floor(b * ratio);
            height = (int)b;
        }
        else
        {
            height = (int)MathF.Floor(a / ratio);
            width = (int)a;
        }
        return width >= 1 && height >= 1 ? (width ^ 1, height) : null;
    }

    private void PlaceCamera()
    {
        if (mainCamera.Alive() is not { } camera)
            return;
        camera.Object.SetParent(isMainCameraHang ? mainPlayer.Alive()?.Object : null);
        Centre(GameLogicProcess.zCamera);
        camera.Size = DataManager.Constant.GameCmera;
    }

    private void Centre(float depth) => mainCamera.Transform.LocalPosition = new Vec3(0, DataManager.Constant.GameCmeraHeight, depth);

    private void MeasureView()
    {
        viewAspect = mainCamera.Aspect;
        var corner = mainCamera.ViewportToWorld(new Vec3(0, 0, 0));
        var right = mainCamera.ViewportToWorld(new Vec3(1, 0, 0));
        var top = mainCamera.ViewportToWorld(new Vec3(0, 1, 0));
        var size = new FixVector2((Fix64)right.X - (Fix64)corner.X, (Fix64)top.Y - (Fix64)corner.Y);
        if (DataManager.Constant.MainPlayerViewRange is { } margin)
            size += Common.Position2Vector(margin);
        mainPlayerViewRange = Box2.Around(Vec2.Zero, size.ToVector2);
    }

    private void SetLayout(float cameraSize, Vec2 reference)
    {
        if (mainCamera.Alive() is { } camera)
            camera.Size = cameraSize;
        if (UIManager.Ins.Alive()?.canvasScaler.Alive() is { } scaler)
            scaler.Reference = reference;
    }

    private IEnumerator FitLandscape()
    {
        SetScreenResolution();
        yield return Wait.Seconds(0.1f);
        SetLandscapAutoRotation();
    }
}
