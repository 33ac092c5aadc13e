/*
 * Poses a skeleton at a chosen moment and paints its quads with Skia. Pose must succeed before
 * Draw, which paints whatever quads the skeleton holds at that time. Texture pages are decoded on
 * first use and kept by name for the life of the drawer.
 */
using Engine;
using SkiaSharp;

namespace ContentCompiler.Preview;

/// <summary>Draws posed characters without a window. Pages are decoded once.</summary>
internal sealed class PoseDrawer
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly Dictionary<string, SKBitmap> pages = new(StringComparer.Ordinal);

    /// <summary>Puts the character at a moment of a clip, from 0 to 1, with no trace of the clip before. False when it has no such clip.</summary>
    public static bool Pose(SkeletonAnimation skeleton, string clip, float moment)
    {
        skeleton.Stop();
        skeleton.Play(clip);
        for (int i = 0; i < 8; i++)
            ((IAnimated)skeleton).Advance(0.02f);
        if (skeleton.Current is not { } state || state.Name != clip)
            return false;
        // Stays just short of the end, so a share of 1 is posed at 0.9999.
        state.NormalisedTime = MathF.Min(moment, 0.9999f);
        // With no speed, the next Advance poses at the time just set instead of moving past it.
        // The speed goes back to 1 because the caller uses the same skeleton for its next cell.
        skeleton.SetSpeed(0);
        ((IAnimated)skeleton).Advance(0.02f);
        skeleton.SetSpeed(1);
        return true;
    }

    /// <summary>On a canvas in the character's units, y upwards.</summary>
    public void Draw(SKCanvas canvas, SkeletonAnimation skeleton)
    {
        foreach (ref readonly var quad in skeleton.Quads)
            Draw(canvas, quad);
    }

    /// <summary>
    /// The bitmap stays in the cache and is handed out again, so callers must not dispose it.
    /// </summary>
    public SKBitmap PageOf(Texture texture)
    {
        if (!pages.TryGetValue(texture.Page, out var page))
            pages[texture.Page] = page = SKBitmap.Decode(Assets.ReadRaw("page", texture.Page));
        return page;
    }

    private void Draw(SKCanvas canvas, in PoseQuad quad)
    {
        var t = quad.Texture;
        var x = quad.LowerRight - quad.LowerLeft;
        var y = quad.UpperLeft - quad.LowerLeft;
        canvas.Save();
        // Maps texture pixels onto the quad: (0, 0) lands on UpperLeft, (Width, 0) one x edge
        // further, (0, Height) on LowerLeft. The y terms are negative because pixel rows run down
        // while that edge points up.
        canvas.Concat(new SKMatrix(x.X / t.Width, -y.X / t.Height, quad.UpperLeft.X, x.Y / t.Width, -y.Y / t.Height, quad.UpperLeft.Y, 0, 0, 1));
        using var paint = new SKPaint { IsAntialias = true };
        paint.ColorFilter = SKColorFilter.CreateBlendMode(quad.Color.ToSKColor(), SKBlendMode.Modulate);
        using var image = SKImage.FromBitmap(PageOf(t));
        canvas.DrawImage(image, new SKRect(t.PageX, t.PageY, t.PageX + t.Width, t.PageY + t.Height), new SKRect(0, 0, t.Width, t.Height), Smooth, paint);
        canvas.Restore();
    }
}

internal static class Colors
{
    public static SKColor ToSKColor(this Color c) => new(Part(c.R), Part(c.G), Part(c.B), Part(c.A));

    /// <summary>
    /// Clamped before the cast, so 1.2 gives 255; fractions are cut, so 0.5 gives 127.
    /// </summary>
    private static byte Part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255);
}
