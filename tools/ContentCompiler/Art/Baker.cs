using Engine;
using SkiaSharp;
using Svg.Skia;

namespace ContentCompiler.Art;

/// <summary>Pixels of one picture: premultiplied, and where the drawing's origin lies in them.</summary>
internal sealed record Baked(int Width, int Height, float OriginX, float OriginY, byte[] Pixels)
{
    /// <summary>The one colour of a picture that has no other and no holes. It is drawn without looking at its pixels.</summary>
    public string? Plain
    {
        get
        {
            var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(Pixels);
            return Pixels[3] == 255 && pixels.IndexOfAnyExcept(pixels[0]) < 0 ? $"#{Pixels[0]:x2}{Pixels[1]:x2}{Pixels[2]:x2}" : null;
        }
    }

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using (var writer = new BinaryWriter(stream))
        {
            writer.Write(Width);
            writer.Write(Height);
            writer.Write(OriginX);
            writer.Write(OriginY);
            writer.Write(Pixels);
        }
        return stream.ToArray();
    }

    public static Baked FromBytes(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        int width = reader.ReadInt32();
        int height = reader.ReadInt32();
        return new Baked(width, height, reader.ReadSingle(), reader.ReadSingle(), reader.ReadBytes(width * height * 4));
    }
}

/// <summary>Draws a piece of SVG into pixels and gives it the common finish.</summary>
internal static class Baker
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    private static readonly SKColor Line = SKColor.Parse(Palette.Line);
    private static readonly SKColor Dark = new(0x35, 0x10, 0x4a);

    public static Baked Bake(Picture picture, float pixels, string file)
    {
        int width = (int)MathF.Ceiling(picture.Width * pixels - 0.01f);
        int height = (int)MathF.Ceiling(picture.Height * pixels - 0.01f);
        using var svg = new SKSvg();
        var drawn = svg.FromSvg(picture.Svg) ?? throw new ContentException(file, 1, $"'{picture.Name}' can't be drawn");
        using var flat = New(width, height);
        using (var canvas = new SKCanvas(flat))
        {
            canvas.Scale(pixels);
            canvas.DrawPicture(drawn);
        }
        using var finished = picture.Finish == default ? flat.Copy() : Finished(flat, picture.Finish, pixels);
        return picture.Trimmed ? Trim(finished, picture, pixels, file) : Whole(finished);
    }

    private static SKBitmap New(int width, int height)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        return bitmap;
    }

    /// <summary>
    /// Two tones: away from the light the shape keeps a darker rim, towards it a lighter one; a soft gradient runs over both.
    /// The outline is the shape itself, pushed out to all sides behind it.
    /// </summary>
    private static SKBitmap Finished(SKBitmap flat, Finish finish, float pixels)
    {
        using var body = flat.Copy();
        if (finish.Shade > 0)
        {
            using var canvas = new SKCanvas(body);
            var box = BoxOf(flat);
            float depth = MathF.Min(box.Width, box.Height) * 0.13f;
            using (var gradient = SKShader.CreateLinearGradient(new SKPoint(box.Left, box.Top), new SKPoint(box.Left + box.Width * 0.25f, box.Bottom),
                [SKColors.White.WithAlpha((byte)(46 * finish.Shade)), SKColors.White.WithAlpha(0), Dark.WithAlpha((byte)(70 * finish.Shade))], [0, 0.45f, 1], SKShaderTileMode.Clamp))
            using (var paint = new SKPaint { Shader = gradient, BlendMode = SKBlendMode.SrcATop })
                canvas.DrawRect(box, paint);
            Rim(canvas, flat, -depth * 0.75f, -depth, Dark.WithAlpha((byte)(78 * finish.Shade)));
            Rim(canvas, flat, depth * 0.28f, depth * 0.42f, SKColors.White.WithAlpha((byte)(95 * finish.Shade)));
        }
        var whole = New(flat.Width, flat.Height);
        using (var canvas = new SKCanvas(whole))
        {
            if (finish.Outline > 0)
                Outline(canvas, flat, finish.Outline * pixels);
            canvas.DrawBitmap(body, 0, 0, Smooth);
        }
        return whole;
    }

    /// <summary>What of the shape its own copy doesn't cover when moved.</summary>
    private static void Rim(SKCanvas onto, SKBitmap shape, float dx, float dy, SKColor colour)
    {
        using var rim = New(shape.Width, shape.Height);
        using (var canvas = new SKCanvas(rim))
        {
            using var fill = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(colour.WithAlpha(255), SKBlendMode.SrcIn) };
            canvas.DrawBitmap(shape, 0, 0, Smooth, fill);
            using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut };
            canvas.DrawBitmap(shape, dx, dy, Smooth, cut);
        }
        using var soft = SKImageFilter.CreateBlur(0.7f, 0.7f);
        using var paint = new SKPaint { BlendMode = SKBlendMode.SrcATop, ImageFilter = soft, Color = SKColors.White.WithAlpha(colour.Alpha) };
        onto.DrawBitmap(rim, 0, 0, Smooth, paint);
    }

    private static void Outline(SKCanvas canvas, SKBitmap shape, float radius)
    {
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Line, SKBlendMode.SrcIn) };
        const int Steps = 28;
        for (int i = 0; i < Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Steps);
            canvas.DrawBitmap(shape, cos * radius, sin * radius, Smooth, paint);
        }
    }

    private static SKRectI BoxOf(SKBitmap bitmap)
    {
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int left = bitmap.Width, top = bitmap.Height, right = 0, bottom = 0;
        for (int y = 0; y < bitmap.Height; y++)
        {
            for (int x = 0; x < bitmap.Width; x++)
            {
                if (pixels[y * bitmap.Width + x] >> 24 < 3)
                    continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x + 1);
                top = Math.Min(top, y);
                bottom = Math.Max(bottom, y + 1);
            }
        }
        return right == 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }

    private static Baked Whole(SKBitmap bitmap) => new(bitmap.Width, bitmap.Height, 0, bitmap.Height, bitmap.Bytes);

    private static Baked Trim(SKBitmap bitmap, Picture picture, float pixels, string file)
    {
        var box = BoxOf(bitmap);
        if (box.IsEmpty)
            throw new ContentException(file, 1, $"the part '{picture.Name}' is empty");
        if (box.Left == 0 || box.Top == 0 || box.Right == bitmap.Width || box.Bottom == bitmap.Height)
            throw new ContentException(file, 1, $"the part '{picture.Name}' is larger than {-picture.X} units around its joint");
        box = new SKRectI(box.Left - 1, box.Top - 1, box.Right + 1, box.Bottom + 1);
        using var cut = New(box.Width, box.Height);
        using (var canvas = new SKCanvas(cut))
            canvas.DrawBitmap(bitmap, -box.Left, -box.Top, Smooth);
        return new Baked(box.Width, box.Height, -picture.X * pixels - box.Left, -picture.Y * pixels - box.Top, cut.Bytes);
    }
}
