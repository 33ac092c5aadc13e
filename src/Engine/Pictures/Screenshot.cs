using SkiaSharp;

namespace Engine;

/// <summary>The pixels of a drawn frame, the upper row first.</summary>
public sealed class Screenshot(int width, int height, byte[] pixels)
{
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>By screen place: the origin is bottom left.</summary>
    public Color this[int x, int y]
    {
        get
        {
            int at = ((Height - 1 - Math.Clamp(y, 0, Height - 1)) * Width + Math.Clamp(x, 0, Width - 1)) * 4;
            return new Color(pixels[at] / 255f, pixels[at + 1] / 255f, pixels[at + 2] / 255f);
        }
    }

    /// <summary>The share of pixels in a part of the screen that differ clearly from a colour.</summary>
    public float ShareUnlike(Box2 part, Color background)
    {
        int unlike = 0, all = 0;
        for (int y = (int)part.YMin; y < part.YMax; y++)
        {
            for (int x = (int)part.XMin; x < part.XMax; x++)
            {
                var c = this[x, y];
                all++;
                if (MathF.Abs(c.R - background.R) + MathF.Abs(c.G - background.G) + MathF.Abs(c.B - background.B) > 0.2f)
                    unlike++;
            }
        }
        return all == 0 ? 0 : (float)unlike / all;
    }

    /// <summary>As a PNG file.</summary>
    public unsafe void Save(string file)
    {
        fixed (byte* first = pixels)
        {
            using var image = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)first);
            using var data = image.Encode(SKEncodedImageFormat.Png, 100);
            using var stream = File.Create(file);
            data.SaveTo(stream);
        }
    }
}
