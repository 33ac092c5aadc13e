namespace Engine;

/// <summary>Who lies above whom, for touches and for the drawing side alike.</summary>
public static class CanvasOrder
{
    /// <summary>Fills a list with the canvases that are sorted by themselves, lowest first: those in the world, then overlays.</summary>
    public static void Collect(List<Canvas> into)
    {
        into.Clear();
        for (int i = 0; i < Canvas.All.Count; i++)
        {
            var canvas = Canvas.All[i];
            if (!StandsAlone(canvas) || !RootOf(canvas).IsLive)
                continue;
            // Equal ranks stay in the order of activation.
            int at = into.Count;
            while (at > 0 && Compare(into[at - 1], canvas) > 0)
                at--;
            into.Insert(at, canvas);
        }
    }

    /// <summary>Drawn at an order of its own, not in its place in the tree.</summary>
    public static bool StandsAlone(Canvas canvas) => canvas.OverrideSorting || canvas.IsRoot;

    /// <summary>What lies on the inner canvas is no part of the outer one: it has an order of its own, or is switched off.</summary>
    internal static bool IsApart(Canvas inner, Canvas outer) => inner != outer && (!inner.IsLive || StandsAlone(inner));

    /// <summary>The outermost canvas above; it decides on mode and camera.</summary>
    public static Canvas RootOf(Canvas canvas)
    {
        var root = canvas;
        for (var at = canvas.Object.Parent; at is not null; at = at.Parent)
            root = at.Get<Canvas>() ?? root;
        return root;
    }

    /// <summary>What turns screen points into the plane of an element; none on overlays.</summary>
    public static Camera? CameraOf(SceneObject element) =>
        element.GetInParents<Canvas>() is { } canvas ? RootOf(canvas).EventCamera : null;

    private static int Compare(Canvas a, Canvas b)
    {
        var (rootA, rootB) = (RootOf(a), RootOf(b));
        bool overlayA = rootA.Mode == CanvasMode.Overlay;
        bool overlayB = rootB.Mode == CanvasMode.Overlay;
        if (overlayA != overlayB)
            return overlayA ? 1 : -1;
        int byCamera = overlayA ? 0 : DepthOf(rootA).CompareTo(DepthOf(rootB));
        return byCamera != 0 ? byCamera : a.Order.CompareTo(b.Order);
    }

    private static int DepthOf(Canvas root) => root.EventCamera.Alive()?.Depth ?? 0;
}
