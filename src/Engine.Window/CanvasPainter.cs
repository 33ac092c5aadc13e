/*
 * Walks the tree of each canvas and passes what it finds to the scene and text painters, which
 * share one batch. Draw sets up the view for a canvas, DrawTree goes down through the children and
 * narrows the batch's clip at masks, and elements far outside the picture are left out. The view
 * and the picture's measures are fields that hold only for the canvas and frame being drawn, so
 * they must be set before the walk.
 */
namespace Engine.Window;

/// <summary>Draws interface elements: canvases in space first, then those that lie on the screen; each in the order of its tree.</summary>
internal sealed class CanvasPainter(Batch batch, ScenePainter scene, TextPainter texts)
{
    /// <summary>Pixels beyond an element's rectangle in which it may still draw.</summary>
    private const float Margin = 200;

    private readonly List<Canvas> sheets = [];
    private readonly Vec3[] corners = new Vec3[4];
    private Affine view;
    private Clip whole;
    /// <summary>
    /// Half the picture's size, which turns the view's -1 to 1 into pixels.
    /// </summary>
    private float pixelsX;
    private float pixelsY;

    public void Draw(Clip picture)
    {
        whole = picture;
        pixelsX = picture.Width * 0.5f;
        pixelsY = picture.Height * 0.5f;
        CanvasOrder.Collect(sheets);
        foreach (var sheet in sheets)
        {
            var root = CanvasOrder.RootOf(sheet);
            if (root.Mode == CanvasMode.Overlay)
                view = Affine.Screen(Screen.Width, Screen.Height);
            else if (root.EventCamera.Alive() is { } camera)
                view = Affine.View(camera);
            else
                continue;
            batch.Clip = whole;
            DrawTree(sheet.Object, sheet);
        }
        batch.Clip = whole;
    }

    private void DrawTree(SceneObject at, Canvas sheet)
    {
        if (!at.Active)
            return;
        var components = at.ComponentList;
        bool cuts = false;
        for (int i = 1; i < components.Count; i++)
        {
            // A canvas that counts as apart has its own turn in the list; going on would draw it
            // twice.
            if (components[i] is Canvas other && CanvasOrder.IsApart(other, sheet))
                return;
            cuts |= components[i] is Mask { IsLive: true };
        }
        // Drawn before the clip narrows, so a mask cuts its children but not the graphics on its
        // own object.
        for (int i = 1; i < components.Count; i++)
        {
            if (components[i] is { IsLive: true } component)
                Draw(component);
        }
        var outside = batch.Clip;
        // Intersecting with the clip outside keeps an inner mask from showing more than an outer
        // one allows.
        if (cuts && at.Rect is { } rect)
            batch.Clip = outside.Intersect(PixelsOf(rect));
        if (batch.Clip is { Width: > 0, Height: > 0 })
        {
            foreach (var child in at.ChildList)
                DrawTree(child, sheet);
        }
        // Siblings that follow must see the clip as it was before this object.
        if (cuts)
            batch.Clip = outside;
    }

    private void Draw(Component component)
    {
        switch (component)
        {
            case Text text:
                if (IsSeen(text.Rect))
                    texts.Draw(text, view * Affine.Of(text.Transform), pixelsX, pixelsY);
                break;
            case Graphic graphic:
                if (IsSeen(graphic.Rect))
                    scene.Draw(graphic.BuildMesh(), graphic.Picture, graphic.Material, view * Affine.Of(graphic.Transform));
                break;
            case Renderer renderer:
                scene.Draw(renderer, view);
                break;
        }
    }

    /// <summary>Elements are hidden by moving them far away: those build no mesh.</summary>
    private bool IsSeen(UiRect rect)
    {
        // With a picture from 0 to 1280, an element that ends at -150 is still drawn and one that
        // ends at -250 is not.
        var pixels = PixelsOf(rect);
        return pixels.X < whole.X + whole.Width + Margin && pixels.X + pixels.Width > whole.X - Margin
            && pixels.Y < whole.Y + whole.Height + Margin && pixels.Y + pixels.Height > whole.Y - Margin;
    }

    /// <summary>
    /// The upright box round the four corners as seen, so a turned element gets a box larger than
    /// itself.
    /// </summary>
    private Clip PixelsOf(UiRect rect)
    {
        rect.Corners(corners);
        float left = float.MaxValue, right = float.MinValue, low = float.MaxValue, high = float.MinValue;
        foreach (var corner in corners)
        {
            var at = view[corner.X, corner.Y];
            left = MathF.Min(left, at.X);
            right = MathF.Max(right, at.X);
            low = MathF.Min(low, at.Y);
            high = MathF.Max(high, at.Y);
        }
        // Half of 1280 is 640, so a left edge at -0.5 lands on pixel 320 of the picture.
        int x = whole.X + ToPixel((left + 1) * pixelsX);
        int y = whole.Y + ToPixel((low + 1) * pixelsY);
        // Sizes come from rounded edges, not from a rounded width, so that neighbours with a
        // common edge meet without a gap.
        return new Clip(x, y, whole.X + ToPixel((right + 1) * pixelsX) - x, whole.Y + ToPixel((high + 1) * pixelsY) - y);
    }

    /// <summary>
    /// The clamp keeps elements that were moved very far away within what an int can hold.
    /// </summary>
    private static int ToPixel(float value) => (int)MathF.Round(Math.Clamp(value, -100000, 100000));
}
