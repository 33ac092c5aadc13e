using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using ContentCompiler.Art;
using ContentCompiler.Building;
using Engine;
using SkiaSharp;

namespace ContentCompiler.Maps;

/// <summary>
/// Melts soil, paths, pools, growth and shadows into one layer. What the camera sees is drawn once in place of three times,
/// and where the ground has one colour nobody looks at its pixels.
/// </summary>
internal sealed class MapGround(Func<string, string, byte[]?> readMade, BuildCache cache, Action<string, string, byte[]> add)
{
    /// <summary>A picture on the ground: where its pivot lies, and its size, 0 for its own.</summary>
    public readonly record struct Piece(string Sprite, float X, float Y, int Order, float Width, float Height, string? Colour);

    /// <summary>A baked part of the ground in world units.</summary>
    public readonly record struct Tile(string Sprite, float X, float Y, bool IsPlain);

    /// <summary>Pixels for a unit of the world: as many as the screen shows.</summary>
    private const float Density = 1.5f;

    private const int Cell = MapDrawing.Cell;
    private const int CellPixels = (int)(Cell * Density);

    /// <summary>Tiles overlap, so that no gap opens between them however the camera stands.</summary>
    private const int Overlap = 1;

    public List<Tile> Bake(MapDrawing map, List<Piece> pieces)
    {
        foreach (string sprite in pieces.Select(static p => p.Sprite).Distinct().Where(sprite => readMade("sprite", sprite) is null))
            throw (MapScenery.Read(map, "lies").FirstOrDefault(item => item.Sprite == sprite).Place ?? map.Node["art"]!).Error($"no picture is called '{sprite}'");
        var ordered = pieces.OrderBy(static p => p.Order).ToList();
        string folder = $"Ground/{map.Name}";
        var sources = ordered.Select(static p => p.ToString()).Concat(ordered.Select(static p => p.Sprite).Distinct().Order(StringComparer.Ordinal).Select(HashOf));
        byte[] made = cache.Get("ground", [$"3 {folder} {map.Width} {map.Height}", .. sources], () => Make(map, ordered, folder));
        using var reader = new BinaryReader(new MemoryStream(made));
        var tiles = new List<Tile>();
        for (int i = reader.ReadInt32(); i > 0; i--)
            add("page", reader.ReadString(), reader.ReadBytes(reader.ReadInt32()));
        for (int i = reader.ReadInt32(); i > 0; i--)
        {
            var tile = new Tile(reader.ReadString(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadBoolean());
            add("sprite", tile.Sprite, ContentNode.ParseYaml(reader.ReadString(), map.Node.File).ToBytes());
            tiles.Add(tile);
        }
        return tiles;
    }

    private string HashOf(string sprite)
    {
        var node = SpriteOf(sprite);
        return Convert.ToHexString(SHA256.HashData(readMade("sprite", sprite)!)) + Convert.ToHexString(SHA256.HashData(PageOf(node)));
    }

    private ContentNode SpriteOf(string sprite) => ContentNode.FromBytes(readMade("sprite", sprite)!);

    private byte[] PageOf(ContentNode sprite) => readMade("page", sprite["page"]!.Items[0].Text)!;

    private byte[] Make(MapDrawing map, List<Piece> pieces, string folder)
    {
        int left = -MapCover.MarginX;
        int low = -MapCover.MarginY;
        int columns = map.Columns - 2 * left;
        int rows = map.Rows - 2 * low;
        using var whole = Draw(pieces, left * Cell, low * Cell, columns, rows);
        Simplify(whole, columns, rows);
        var pages = new List<AtlasPage>();
        var placed = new List<(GroundArea Area, Baked Picture, AtlasPage Page, int X, int Y)>();
        foreach (var area in new GroundAreas(ColoursOf(whole, columns, rows)).Divide())
        {
            var picture = Cut(whole, area, rows);
            if (pages.Count == 0 || !pages[^1].TryPlace(picture, out int x, out int y))
            {
                pages.Add(new AtlasPage($"{folder}/{pages.Count}"));
                pages[^1].TryPlace(picture, out x, out y);
            }
            placed.Add((area, picture, pages[^1], x, y));
        }

        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(pages.Count);
        foreach (var page in pages)
        {
            byte[] png = page.ToPng();
            writer.Write(page.Path);
            writer.Write(png.Length);
            writer.Write(png);
        }
        writer.Write(placed.Count);
        for (int i = 0; i < placed.Count; i++)
        {
            var (area, picture, page, x, y) = placed[i];
            float margin = Overlap / Density;
            writer.Write($"{folder}/{i}");
            writer.Write((left + area.X) * Cell - margin);
            writer.Write((low + area.Y) * Cell - margin);
            writer.Write(area.IsPlain);
            writer.Write(string.Create(CultureInfo.InvariantCulture,
                $"page: [{page.Path}, {x}, {y}, {picture.Width}, {picture.Height}]\nsize: [{area.Columns * Cell + 2 * margin}, {area.Rows * Cell + 2 * margin}]\npivot: [0, 0]\n")
                + (picture.Plain is { } plain ? $"plain: \"{plain}\"\n" : ""));
        }
        writer.Flush();
        return stream.ToArray();
    }

    /// <summary>The lowest row of letters lies at the bottom of the picture.</summary>
    private SKBitmap Draw(List<Piece> pieces, int left, int low, int columns, int rows)
    {
        var whole = new SKBitmap(new SKImageInfo(columns * CellPixels + 2 * Overlap, rows * CellPixels + 2 * Overlap, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(whole);
        var sprites = new Dictionary<string, (ContentNode Node, SKImage Image)>(StringComparer.Ordinal);
        foreach (var piece in pieces)
        {
            if (!sprites.TryGetValue(piece.Sprite, out var sprite))
                sprites[piece.Sprite] = sprite = Open(piece.Sprite);
            float[] size = piece.Width > 0 ? [piece.Width, piece.Height] : sprite.Node["size"]!.ToFloats(2, 2);
            float[] pivot = sprite.Node["pivot"]?.ToFloats(2, 2) ?? [0.5f, 0.5f];
            float x = (piece.X - size[0] * pivot[0] - left) * Density + Overlap;
            float top = whole.Height - Overlap - (piece.Y + size[1] * (1 - pivot[1]) - low) * Density;
            using var paint = new SKPaint();
            if (piece.Colour is not null)
                paint.ColorFilter = SKColorFilter.CreateBlendMode(SKColor.Parse(piece.Colour), SKBlendMode.Modulate);
            canvas.DrawImage(sprite.Image, SKRect.Create(x, top, size[0] * Density, size[1] * Density), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        }
        foreach (var (_, image) in sprites.Values)
            image.Dispose();
        return whole;
    }

    /// <summary>What lies far out is seen in long or tall windows alone, and nearly all of it is covered: one colour does, and takes no memory.</summary>
    private static void Simplify(SKBitmap whole, int columns, int rows)
    {
        uint common = ColoursOf(whole, columns, rows).OfType<uint>().CountBy(static colour => colour).MaxBy(static count => count.Value).Key;
        using var canvas = new SKCanvas(whole);
        canvas.ClipRect(SKRect.Create(MapCover.FarX * CellPixels, MapCover.FarY * CellPixels,
            (columns - 2 * MapCover.FarX) * CellPixels, (rows - 2 * MapCover.FarY) * CellPixels), SKClipOperation.Difference);
        canvas.Clear(new SKColor((byte)common, (byte)(common >> 8), (byte)(common >> 16)));
    }

    private (ContentNode, SKImage) Open(string path)
    {
        var node = SpriteOf(path);
        var at = node["page"]!.Items;
        using var page = SKBitmap.Decode(PageOf(node));
        // A copy of its own: sampling stops at its edges.
        using var cut = new SKBitmap();
        page.ExtractSubset(cut, SKRectI.Create(at[1].ToInt(), at[2].ToInt(), at[3].ToInt(), at[4].ToInt()));
        return (node, SKImage.FromBitmap(cut));
    }

    /// <summary>Of each cell that has one alone.</summary>
    private static uint?[,] ColoursOf(SKBitmap whole, int columns, int rows)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(whole.GetPixelSpan());
        var colours = new uint?[columns, rows];
        for (int x = 0; x < columns; x++)
        {
            for (int y = 0; y < rows; y++)
                colours[x, y] = ColourOf(pixels[((rows - 1 - y) * CellPixels * whole.Width + x * CellPixels)..], whole.Width);
        }
        return colours;
    }

    private static uint? ColourOf(ReadOnlySpan<uint> cell, int width)
    {
        const int side = CellPixels + 2 * Overlap;
        for (int y = 0; y < side; y++)
        {
            if (cell.Slice(y * width, side).IndexOfAnyExcept(cell[0]) >= 0)
                return null;
        }
        return cell[0];
    }

    /// <summary>Of a plain area four pixels are enough.</summary>
    private static Baked Cut(SKBitmap whole, GroundArea area, int rows)
    {
        int x = area.X * CellPixels;
        int y = (rows - area.Y - area.Rows) * CellPixels;
        int width = area.IsPlain ? 2 : area.Columns * CellPixels + 2 * Overlap;
        int height = area.IsPlain ? 2 : area.Rows * CellPixels + 2 * Overlap;
        byte[] pixels = new byte[width * height * 4];
        for (int row = 0; row < height; row++)
            whole.GetPixelSpan().Slice(((y + row) * whole.Width + x) * 4, width * 4).CopyTo(pixels.AsSpan(row * width * 4));
        return new Baked(width, height, 0, 0, pixels);
    }
}
