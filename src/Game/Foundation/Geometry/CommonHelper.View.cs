using ZyQ;

namespace ZyQBase;

public static partial class CommonHelper
{
    public static bool IsAnimatorPlaying(Animator anim) => IsAnimatorPlaying(anim, 0);
    public static bool IsAnimatorPlaying(Animator anim, int layer) => anim.Active && anim.NormalisedTime(layer) < 1;

    /// <summary>At once without a delay.</summary>
    public static void DestroyChildren(Transform root, float delayTime = 0) { /*shape*/ }

    public static void DrawRect(Box2 rect, Color color) => DebugDraw.Box(rect, color);
    public static void DrawLineHelper(Vec3[] points, Color color) { /*shape*/ }
    public static void DrawCircle(float radius, Vec3 position, Color color, float theta = 0.1f) => DrawEllipse(radius, radius, position, color, theta);
    public static void DrawEllipse(float ellipseWidth, float ellipseHeight, Vec3 position, Color color, float theta = 0.1f) { /*shape*/ }
}
