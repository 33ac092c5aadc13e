using System.Globalization;
using SkiaSharp;

namespace ContentCompiler.Maps;

/// <summary>The small picture of a map, quiet enough for icons to stand out on it.</summary>
internal sealed class MapPicture(MapDrawing map)
{
    /// <summary>Interface units for one of the world.</summary>
    public const float Scale = 0.1f;

    private const int Pixels = 6;

    private static readonly Dictionary<string, Shades> ByArt = new(StringComparer.Ordinal)
    {
        ["Meadow"] = new("#6f9152", "#bfa878", "#3f5a3c", "#3f7f9c", "#86a862"),
        ["Cavern"] = new("#5d5874", "#8a8199", "#322c47", "#1d1630", "#5f9c94"),
    };

    private readonly record struct Shades(string Ground, string Path, string Wall, string Pool, string Bush);

    public int Width => map.Columns * Pixels;
    public int Height => map.Rows * Pixels;

    /// <summary>The text of its sprite.</summary>
    public string Describe(string page) => string.Create(CultureInfo.InvariantCulture,
        $"page: [{page}, 0, 0, {Width}, {Height}]\nsize: [{map.Width * Scale}, {map.Height * Scale}]\n");

    public byte[] Draw()
    {
        var shades = ByArt.GetValueOrDefault(map.Node.GetText("art"), ByArt["Meadow"]);
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColor.Parse(shades.Ground));
        Fill(canvas, static tile => tile == Tile.Path, shades.Path, 1.5f, 0);
        Fill(canvas, static tile => tile == Tile.Bush, shades.Bush, 0.5f, 0);
        Fill(canvas, static tile => tile == Tile.Pool, shades.Pool, 1, 0);
        Fill(canvas, static tile => tile is Tile.Rock or Tile.Tree or Tile.Built, "#1c1030", 1.5f, 2);
        Fill(canvas, static tile => tile is Tile.Rock or Tile.Tree or Tile.Built, shades.Wall, 1, 0);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Letters as round squares that grow into each other.</summary>
    private void Fill(SKCanvas canvas, Func<char, bool> isKind, string colour, float growth, float lower)
    {
        using var paint = new SKPaint { Color = SKColor.Parse(colour), IsAntialias = true };
        for (int x = 0; x < map.Columns; x++)
        {
            for (int y = 0; y < map.Rows; y++)
            {
                if (!isKind(map[x, y]))
                    continue;
                var box = SKRect.Create(x * Pixels, (map.Rows - 1 - y) * Pixels + lower, Pixels, Pixels);
                box.Inflate(growth, growth);
                canvas.DrawRoundRect(box, 3, 3, paint);
            }
        }
    }
}
