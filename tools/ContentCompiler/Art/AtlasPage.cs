using SkiaSharp;

namespace ContentCompiler.Art;

/// <summary>Pictures side by side on one sheet of pixels. Around each its edge is repeated, so that neighbours never bleed into it.</summary>
internal sealed class AtlasPage(string path)
{
    public const int Largest = 2048;
    private const int Gap = 4;

    private readonly List<(Baked Picture, int X, int Y)> placed = [];
    private int shelfX;
    private int shelfY;
    private int shelfHeight;

    public string Path { get; } = path;
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Pictures come in from high to low.</summary>
    public bool TryPlace(Baked picture, out int x, out int y)
    {
        x = y = 0;
        int width = picture.Width + 2 * Gap;
        int height = picture.Height + 2 * Gap;
        if (shelfX + width > Largest)
        {
            shelfY += shelfHeight;
            shelfX = 0;
            shelfHeight = 0;
        }
        if (shelfX + width > Largest || shelfY + height > Largest)
            return false;
        x = shelfX + Gap;
        y = shelfY + Gap;
        shelfX += width;
        shelfHeight = Math.Max(shelfHeight, height);
        Width = Math.Max(Width, shelfX);
        Height = Math.Max(Height, shelfY + shelfHeight);
        placed.Add((picture, x, y));
        return true;
    }

    public byte[] ToPng()
    {
        byte[] pixels = new byte[Width * Height * 4];
        foreach (var (picture, x, y) in placed)
            Copy(picture, x, y, pixels);
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        System.Runtime.InteropServices.Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        using var pixmap = bitmap.PeekPixels();
        using var data = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 4))
            ?? throw new InvalidOperationException($"the page {Path} can't be encoded");
        return data.ToArray();
    }

    private void Copy(Baked picture, int x, int y, byte[] pixels)
    {
        int row = picture.Width * 4;
        for (int dy = -Gap; dy < picture.Height + Gap; dy++)
        {
            int from = Math.Clamp(dy, 0, picture.Height - 1) * row;
            int to = ((y + dy) * Width + x) * 4;
            picture.Pixels.AsSpan(from, row).CopyTo(pixels.AsSpan(to));
            for (int i = 1; i <= Gap; i++)
            {
                picture.Pixels.AsSpan(from, 4).CopyTo(pixels.AsSpan(to - i * 4));
                picture.Pixels.AsSpan(from + row - 4, 4).CopyTo(pixels.AsSpan(to + row + (i - 1) * 4));
            }
        }
    }
}
