/*
 * Moves the camera each frame by a share of its remaining way to the main player, Speed times the
 * frame time: at 0.02 seconds a tenth, so it slows as it nears; depth stays.
 */
using ZyQ;

namespace ZyQBase;

/// <summary>Lets the camera glide after the main player while switched on.</summary>
public static class CameraManager
{
    private const float Speed = 5;

    public static bool IsUpdate { get; set; }

    public static void Init() => IsUpdate = true;
    public static void UnInit() => IsUpdate = false;

    public static void Update()
    {
        if (!IsUpdate)
            return;
        var camera = GameManager.Ins.mainCamera.Transform;
        var from = camera.Position;
        var place = Vec2.Lerp(from.XY, GameManager.Ins.mainPlayer.Transform.Position.XY, Speed * Clock.FrameTime);
        camera.Position = new Vec3(place.X, place.Y, from.Z);
    }
}
