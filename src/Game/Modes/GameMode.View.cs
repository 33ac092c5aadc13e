namespace ZyQ;

public partial class GameMode
{
    public float cameraZoomRestoreDuration;
    public float cameraZoomRestoreTime;

    /// <summary>Orthographic size taken off per second.</summary>
    public float cameraZoomSpeed;

    public float cameraZoomRestoreStayTime;

    /// <summary>Once per drawn frame: the mode's own work, the camera and the queued skill sounds.</summary>
    public void FrameUpdate()
    {
        UpdateImpl();
        float passed = Clock.SmoothFrameTime;
        FollowMainPlayer(passed);
        RestoreZoom(passed);
        SkillManager.ExecutePlayAllAudioClip();
    }

    public void CameraZoom(float zoomScale)
    {
        if (GameManager.Ins.mainCamera.Alive() is { } camera)
            camera.Size = DataManager.Constant.GameCmera * zoomScale;
    }

    public void CameraZoomRestore(float zoomDuration, float stayDuration)
    {
        if (GameManager.Ins.mainCamera.Alive() is not { } camera)
            return;
        cameraZoomRestoreDuration = cameraZoomRestoreTime = zoomDuration;
        cameraZoomRestoreStayTime = stayDuration;
        cameraZoomSpeed = (camera.Size - DataManager.Constant.GameCmera) / zoomDuration;
    }

    private static void FollowMainPlayer(float passed)
    {
        var root = GameManager.Ins;
        if (root.isMainCameraHang || root.mainCamera.Alive() is not { } camera || root.mainPlayer.Alive() is not { IsAlive: true } me)
            return;
        var place = me.Transform.Position;
        var goal = new Vec3(place.X, place.Y + DataManager.Constant.GameCmeraHeight, GameLogicProcess.zCamera);
        camera.Transform.Position = Vec3.Lerp(camera.Transform.Position, goal, passed * root.mainCameraFollowSpeed);
    }

    private void RestoreZoom(float passed)
    {
        if (cameraZoomRestoreTime <= 0)
            return;
        if (cameraZoomRestoreStayTime != 0)
        {
            cameraZoomRestoreStayTime = Math.Max(0, cameraZoomRestoreStayTime - passed);
            return;
        }
        cameraZoomRestoreTime = Math.Max(0, cameraZoomRestoreTime - passed);
        if (cameraZoomRestoreTime == 0)
            CameraZoom(1);
        else if (GameManager.Ins.mainCamera.Alive() is { } camera)
            camera.Size -= cameraZoomSpeed * passed;
    }
}
