using ZyQBase;

namespace ZyQ;

public partial class GameMode
{
    public float cameraZoomRestoreDuration;
    public float cameraZoomRestoreTime;

    /// <summary>Orthographic size taken off per second.</summary>
    public float cameraZoomSpeed;

    public float cameraZoomRestoreStayTime;

    /// <summary>Once per drawn frame: the mode's own work, the camera and the queued skill sounds.</summary>
    public void FrameUpdate() { /*shape*/ }

    public void CameraZoom(float zoomScale) { /*shape*/ }
    public void CameraZoomRestore(float zoomDuration, float stayDuration) { /*shape*/ }
}
