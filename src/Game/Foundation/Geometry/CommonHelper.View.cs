/*
 * Serves the view: tells whether an animation still runs, clears a transform's children and draws
 * debug outlines. Nothing here draws a random number, so these calls leave the order of draws
 * alone.
 */
namespace ZyQBase;

public static partial class CommonHelper
{
    public static bool IsAnimatorPlaying(Animator anim) => IsAnimatorPlaying(anim, 0);
    /// <summary>
    /// An inactive animator counts as not playing; otherwise 0.99 still plays and 1 is finished.
    /// </summary>
    public static bool IsAnimatorPlaying(Animator anim, int layer) => anim.Active && anim.NormalisedTime(layer) < 1;

    /// <summary>At once without a delay.</summary>
    public static void DestroyChildren(Transform root, float delayTime = 0)
    {
        if (root.Alive() is null)
            return;
        var children = root.Object.Children;
        if (delayTime > 0)
        {
            foreach (var child in children)
                child.Destroy(delayTime);
            return;
        }
        // Takes the first child each time, since the list shrinks under the loop; it ends only
        // because DestroyNow removes the child at once.
        while (children.Count > 0)
            children[0].DestroyNow();
    }

    public static void DrawRect(Box2 rect, Color color) => DebugDraw.Box(rect, color);

    public static void DrawLineHelper(Vec3[] points, Color color)
    {
        for (int i = 1; i < points.Length; i++)
            DebugDraw.Line(points[i - 1].XY, points[i].XY, color);
    }

    public static void DrawCircle(float radius, Vec3 position, Color color, float theta = 0.1f) => DrawEllipse(radius, radius, position, color, theta);

    public static void DrawEllipse(float ellipseWidth, float ellipseHeight, Vec3 position, Color color, float theta = 0.1f)
    {
        if (!DebugDraw.On)
            return;
        // A step of zero or less would never reach the full turn and loop forever.
        float turn = theta > 0 ? theta : 0.001f;
        var first = position.XY + new Vec2(ellipseWidth, 0);
        var last = first;
        for (float angle = turn; angle < 2 * MathF.PI; angle += turn)
        {
            var next = position.XY + new Vec2(ellipseWidth * ExactMath.Cos(angle), ellipseHeight * ExactMath.Sin(angle));
            DebugDraw.Line(last, next, color);
            last = next;
        }
        // Closes the gap that the steps leave: at 0.1 the loop stops after 62 lines, at angle 6.2
        // of about 6.283.
        DebugDraw.Line(last, first, color);
    }
}
