/*
 * Paints the sprites of a template into a bitmap just large enough for all of them. BoxOf gives
 * each sprite's rectangle, used first to find the common bounds and then to place the picture.
 */
using Engine;
using SkiaSharp;

namespace ContentCompiler.Preview;

/// <summary>Draws all sprites of a template as the game sorts them: a map at a glance.</summary>
internal static class TemplatePreview
{
    public static SKBitmap Draw(Template template, float zoom)
    {
        var sprites = new List<SpriteRenderer>();
        template.Prototype.GetAllInChildren(sprites, inactive: true);
        // BoxOf and Draw both rely on a sprite being there.
        sprites.RemoveAll(static s => s.Sprite is null);
        var bounds = sprites.Select(BoxOf).Aggregate(SKRect.Union);
        var bitmap = CharacterPreview.New(bounds.Width * zoom, bounds.Height * zoom);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(zoom);
        // Comes after the scale, so the shift is counted in the template's units, not in pixels.
        canvas.Translate(-bounds.Left, -bounds.Top);
        // Later ones cover earlier ones: within an order, a Z of 2 is painted before a Z of 1.
        foreach (var sprite in sprites.OrderBy(static s => s.Order).ThenByDescending(static s => s.Transform.Position.Z))
            Draw(canvas, sprite);
        return bitmap;
    }

    private static void Draw(SKCanvas canvas, SpriteRenderer renderer)
    {
        var t = renderer.Sprite!.Texture;
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(renderer.Color.ToSKColor(), SKBlendMode.Modulate) };
        using var image = SKImage.FromBitmap(CharacterPreview.PageOf(t));
        canvas.DrawImage(image, new SKRect(t.PageX, t.PageY, t.PageX + t.Width, t.PageY + t.Height), BoxOf(renderer),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }

    /// <summary>With heights growing downwards, as pictures count them.</summary>
    private static SKRect BoxOf(SpriteRenderer renderer)
    {
        var sprite = renderer.Sprite!;
        // A width of zero means the sprite's own size.
        var size = renderer.Size.X > 0 ? renderer.Size : sprite.Size;
        var at = renderer.Transform.Position;
        float left = at.X - size.X * sprite.Pivot.X;
        float bottom = at.Y - size.Y * sprite.Pivot.Y;
        // Negated to turn y over: a bottom of 80 and a height of 40 give a top of -120 and a
        // bottom of -80.
        return new SKRect(left, -bottom - size.Y, left + size.X, -bottom);
    }
}
