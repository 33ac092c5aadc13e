using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine.Window;

/// <summary>The picture of a character on the sheet, and where it lies about the pen's point, in pixels.</summary>
internal struct GlyphCell
{
    public short X;
    public short Y;
    public short Width;
    public short Height;
    public short Left;

    /// <summary>From the base line up to its upper edge.</summary>
    public short Top;

    /// <summary>It brings its own colours.</summary>
    public bool IsPicture;
}

/// <summary>Draws characters on a common sheet when they are first shown at a size. A full sheet begins anew.</summary>
internal sealed unsafe class GlyphSheet : IDisposable
{
    public const int Side = 1024;

    /// <summary>Steps within a pixel at which a character may begin.</summary>
    public const int Steps = 4;

    private readonly Batch batch;
    private readonly Dictionary<ulong, GlyphCell> cells = [];
    private readonly SKPaint fill = new() { IsAntialias = true, Color = SKColors.White };
    private readonly SKPaint stroke = new() { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };
    private readonly uint[] empty = new uint[Side * Side];
    private uint[] pixels = new uint[64 * 64];
    private int penX;
    private int penY;
    private int rowHeight;

    public GlyphSheet(Batch batch)
    {
        this.batch = batch;
        fixed (uint* first = empty)
            Page = Pages.Upload(first, Side, Side, smaller: false);
    }

    public uint Page { get; }

    /// <summary>The size is in pixels; the outline's width too, 0 for the character itself.</summary>
    public GlyphCell Find(FontFace face, ushort glyph, float size, int step, int outline)
    {
        ulong key = (ulong)face.Id << 48 | (ulong)glyph << 32 | (ulong)(uint)(size * 4) << 8 | (uint)step << 5 | (uint)outline;
        ref var cell = ref CollectionsMarshal.GetValueRefOrAddDefault(cells, key, out bool exists);
        if (exists)
            return cell;
        var made = Make(face, glyph, size, (float)step / Steps, outline);
        cells[key] = made;
        return made;
    }

    public void Dispose()
    {
        Rlgl.UnloadTexture(Page);
        fill.Dispose();
        stroke.Dispose();
    }

    private GlyphCell Make(FontFace face, ushort glyph, float size, float shift, int outline)
    {
        using var font = new SKFont(face.Typeface, size) { Subpixel = true, Hinting = SKFontHinting.None, Embolden = face.Embolden, SkewX = face.Slant ? -0.2f : 0 };
        using var path = font.GetGlyphPath(glyph);
        // Faces of coloured pictures have no lines to follow, and need none about them.
        bool isPicture = path is null || path.IsEmpty;
        var bounds = path?.TightBounds ?? default;
        if (isPicture && outline == 0)
            font.MeasureText((ReadOnlySpan<ushort>)[glyph], out bounds);
        if (bounds.IsEmpty)
            return default;
        int left = (int)MathF.Floor(bounds.Left + shift) - outline - 1;
        int top = (int)MathF.Floor(bounds.Top) - outline - 1;
        int width = Math.Min(Side / 2, (int)MathF.Ceiling(bounds.Right + shift) + outline + 1 - left);
        int height = Math.Min(Side / 2, (int)MathF.Ceiling(bounds.Bottom) + outline + 1 - top);
        MakeRoom(width, height);

        if (pixels.Length < width * height)
            pixels = new uint[width * height * 2];
        Array.Clear(pixels, 0, width * height);
        fixed (uint* first = pixels)
        {
            using (var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)first, width * 4))
            {
                surface.Canvas.Translate(shift - left, -top);
                stroke.StrokeWidth = outline * 2;
                if (isPicture)
                    DrawPicture(surface.Canvas, glyph, font);
                else
                    surface.Canvas.DrawPath(path, outline > 0 ? stroke : fill);
                surface.Flush();
            }
            Rlgl.UpdateTexture(Page, penX, penY, width, height, PixelFormat.UncompressedR8G8B8A8, first);
        }
        var cell = new GlyphCell { X = (short)penX, Y = (short)penY, Width = (short)width, Height = (short)height, Left = (short)left, Top = (short)-top, IsPicture = isPicture };
        penX += width;
        rowHeight = Math.Max(rowHeight, height);
        return cell;
    }

    private void DrawPicture(SKCanvas canvas, ushort glyph, SKFont font)
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddRun((ReadOnlySpan<ushort>)[glyph], font);
        using var blob = builder.Build();
        canvas.DrawText(blob, 0, 0, fill);
    }

    private void MakeRoom(int width, int height)
    {
        if (penX + width > Side)
        {
            penX = 0;
            penY += rowHeight;
            rowHeight = 0;
        }
        if (penY + height <= Side)
            return;
        // What was collected so far still refers to the old characters.
        batch.Flush();
        cells.Clear();
        penX = penY = rowHeight = 0;
        // New characters leave gaps, and what stood there would show at their edges.
        fixed (uint* first = empty)
            Rlgl.UpdateTexture(Page, 0, 0, Side, Side, PixelFormat.UncompressedR8G8B8A8, first);
    }
}
