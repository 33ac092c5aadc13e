/*
 * Walks the sorted canvases from last to first, and in each the object tree, later siblings before
 * earlier ones and children before their parent. The first graphic that contains the point and
 * accepts it ends the search. Null means that nothing took the touch.
 */
namespace Engine;

/// <summary>Finds what a finger touches: the reverse of the order of drawing.</summary>
internal static class TouchSearch
{
    private static readonly List<Canvas> Sorted = [];

    public static Graphic? Find(Vec2 screen)
    {
        CanvasOrder.Collect(Sorted);
        for (int i = Sorted.Count - 1; i >= 0; i--)
        {
            var canvas = Sorted[i];
            if (Search(canvas.Object, canvas, CanvasOrder.RootOf(canvas).EventCamera, screen) is { } found)
                return found;
        }
        return null;
    }

    private static Graphic? Search(SceneObject at, Canvas canvas, Camera? camera, Vec2 screen)
    {
        if (!at.Active)
            return null;
        var rect = at.Rect;
        Graphic? own = null;
        // A return inside this loop drops the object with all its children, even when a graphic
        // was already found, so a mask works whether it stands before or after it.
        foreach (var component in at.ComponentList)
        {
            // Only the first such graphic of an object is asked; if it refuses, another beside it
            // gets no turn.
            if (component is Graphic { IsLive: true, CatchesTouches: true } graphic)
                own ??= graphic;
            else if (component is Mask { IsLive: true } && rect is not null && !rect.ContainsScreen(screen, camera))
                return null;
            else if (component is Canvas other && CanvasOrder.IsApart(other, canvas))
                return null;
        }
        for (int i = at.ChildList.Count - 1; i >= 0; i--)
        {
            if (Search(at.ChildList[i], canvas, camera, screen) is { } found)
                return found;
        }
        return own is not null && rect is not null && IsSeen(rect) && rect.ContainsScreen(screen, camera) && Accepts(own, screen) ? own : null;
    }

    private static bool Accepts(Graphic graphic, Vec2 screen)
    {
        try
        {
            return graphic.AcceptsTouch(screen);
        }
        catch (Exception e)
        {
            Lifecycle.Report(graphic, nameof(Graphic.AcceptsTouch), e);
            // A graphic that throws counts as refusing, and the search goes on behind it.
            return false;
        }
    }

    /// <summary>A scale of zero leaves no surface to touch.</summary>
    private static bool IsSeen(UiRect rect) => rect.WorldScale is { X: not 0, Y: not 0 };
}
