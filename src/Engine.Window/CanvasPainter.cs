namespace Engine.Window;

/// <summary>Draws interface elements: canvases in space first, then those that lie on the screen; each in the order of its tree.</summary>
internal sealed class CanvasPainter(Batch batch, ScenePainter scene, TextPainter texts)
{
    /// <summary>Pixels beyond an element's rectangle in which it may still draw.</summary>
    private const float Margin = 200;

    private readonly record struct Sheet(Canvas Canvas, CanvasMode Mode, Camera? Camera, int Age);

    private readonly List<Sheet> sheets = [];
    private readonly Vec3[] corners = new Vec3[4];
    private Affine view;
    private Clip whole;
    private float pixelsX;
    private float pixelsY;

    public void Draw(Clip picture)
    {
        whole = picture;
        sheets.Clear();
        for (int i = 0; i < Canvas.All.Count; i++)
        {
            var canvas = Canvas.All[i];
            if (canvas.IsRoot)
                sheets.Add(new Sheet(canvas, canvas.Mode, canvas.EventCamera, sheets.Count));
            else if (canvas.OverrideSorting && RootOf(canvas) is { } root)
                sheets.Add(new Sheet(canvas, root.Mode, root.EventCamera, sheets.Count));
        }
        sheets.Sort(static (a, b) =>
            a.Mode == CanvasMode.Overlay != (b.Mode == CanvasMode.Overlay) ? (a.Mode == CanvasMode.Overlay ? 1 : -1)
            : a.Canvas.Order != b.Canvas.Order ? a.Canvas.Order.CompareTo(b.Canvas.Order)
            : a.Age - b.Age);
        foreach (var sheet in sheets)
        {
            if (sheet.Mode != CanvasMode.Overlay && sheet.Camera.Alive() is null)
                continue;
            view = sheet.Mode == CanvasMode.Overlay ? Affine.Screen(Screen.Width, Screen.Height) : Affine.View(sheet.Camera!);
            pixelsX = picture.Width * 0.5f;
            pixelsY = picture.Height * 0.5f;
            batch.Clip = whole;
            DrawTree(sheet.Canvas.Object, sheet.Canvas);
        }
        batch.Clip = whole;
    }

    private static Canvas? RootOf(Canvas canvas)
    {
        var root = canvas;
        while (root.Object.Parent.Alive()?.GetInParents<Canvas>() is { } above)
            root = above;
        return root.IsActive ? root : null;
    }

    private void DrawTree(SceneObject at, Canvas sheet)
    {
        if (!at.Active)
            return;
        var components = at.ComponentList;
        var outside = batch.Clip;
        for (int i = 1; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.IsLive)
                continue;
            switch (component)
            {
                case Canvas { OverrideSorting: true } other when other != sheet:
                    return;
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
        if (at.Rect is { } rect && at.Get<Mask>() is { Enabled: true })
            batch.Clip = outside.Intersect(PixelsOf(rect));
        if (batch.Clip is { Width: > 0, Height: > 0 })
        {
            foreach (var child in at.ChildList)
                DrawTree(child, sheet);
        }
        batch.Clip = outside;
    }

    /// <summary>Elements are hidden by moving them far away: those build no mesh.</summary>
    private bool IsSeen(UiRect rect)
    {
        var pixels = PixelsOf(rect);
        return pixels.X < whole.X + whole.Width + Margin && pixels.X + pixels.Width > whole.X - Margin
            && pixels.Y < whole.Y + whole.Height + Margin && pixels.Y + pixels.Height > whole.Y - Margin;
    }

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
        int x = whole.X + ToPixel((left + 1) * pixelsX);
        int y = whole.Y + ToPixel((low + 1) * pixelsY);
        return new Clip(x, y, whole.X + ToPixel((right + 1) * pixelsX) - x, whole.Y + ToPixel((high + 1) * pixelsY) - y);
    }

    private static int ToPixel(float value) => (int)MathF.Round(Math.Clamp(value, -100000, 100000));
}
