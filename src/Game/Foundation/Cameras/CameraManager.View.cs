using ZyQ;

namespace ZyQBase;

/// <summary>Lets the camera glide after the main player while switched on.</summary>
public static class CameraManager
{
    public static bool IsUpdate { get; set; }

    public static void Init() => IsUpdate = true;
    public static void UnInit() => IsUpdate = false;
    public static void Update() { /*shape*/ }
}
