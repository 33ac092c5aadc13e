using ZyQBase;

namespace ZyQ;

/// <summary>Camera, screen and what of the world is in view.</summary>
public partial class GameManager
{
    public static Transform logicObjectRoot;

    /// <summary>The part of the viewport that counts as in camera.</summary>
    public static Box2 cameraRect = new(0, 0, 1, 1);

    /// <summary>The parent of all logic companions.</summary>
    public static Transform LogicObjectRoot => logicObjectRoot /*shape*/;

    public Camera mainCamera;

    /// <summary>Anchors the camera while the main player is dead.</summary>
    public SceneObject ghost;

    public Box2 mainPlayerViewRange;
    public bool screenIsPortrait;

    public Camera MainCamera => mainCamera;
    public Box2 MainPlayerViewRange => mainPlayerViewRange;

    public void ResetMainCamera() { /*shape*/ }

    public void UpdateCamera() { /*shape*/ }

    public void CorrectCameraPos() { /*shape*/ }

    public void MainCameraSetParent(Transform parent) { /*shape*/ }

    public bool InMainPlayerView(float x, float y) => default /*shape*/;

    public bool InMainPlayerView(Vec2 pos) => InMainPlayerView(pos.X, pos.Y);

    public bool IsInCamera(Vec3 worldPosition) => default /*shape*/;

    public void SwitchScreenOrientation(bool isPortrait) => SwitchScreenOrientationForce(isPortrait, false);

    public void SwitchScreenOrientationForce(bool isPortrait, bool forceSwitch) { /*shape*/ }

    public void SetScreenResolution() { /*shape*/ }

    public void SetLandscapAutoRotation() { /*shape*/ }
}
