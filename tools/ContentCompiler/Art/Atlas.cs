using System.Globalization;
using System.Text;
using ContentCompiler.Building;
using Engine;

namespace ContentCompiler.Art;

/// <summary>Lays baked pictures on pages and tells the engine where each lies.</summary>
internal static class Atlas
{
    /// <summary>The mark keeps pages apart that are laid out at different times.</summary>
    public static void LayOut(Drawing[] drawings, Baked[][] baked, string mark, BuildCache cache, Action<string, string, byte[], SourceFile?> add)
    {
        var places = new Dictionary<Baked, (AtlasPage Page, int X, int Y)>(ReferenceEqualityComparer.Instance);
        foreach (var group in Enumerable.Range(0, drawings.Length).GroupBy(i => GroupOf(drawings[i].Asset)).OrderBy(static g => g.Key, StringComparer.Ordinal))
        {
            var pages = new List<AtlasPage>();
            foreach (var picture in group.SelectMany(i => baked[i]).OrderByDescending(static b => b.Height).ThenByDescending(static b => b.Width))
                places[picture] = Put(picture, pages, group.Key + mark, drawings[group.First()].Source);
            foreach (var page in pages)
            {
                string[] key = [.. places.Where(p => p.Value.Page == page).Select(static p => $"{p.Value.X} {p.Value.Y} {Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(p.Key.Pixels))}")];
                add("page", page.Path, cache.Get("page", key, page.ToPng), null);
            }
        }
        for (int i = 0; i < drawings.Length; i++)
            add("sprite", drawings[i].Asset, ContentNode.ParseYaml(Describe(drawings[i], baked[i], places), drawings[i].Source.Relative).ToBytes(), drawings[i].Source);
    }

    private static string GroupOf(string asset) => asset.Contains('/') ? asset[..asset.IndexOf('/')] : "Art";

    private static (AtlasPage, int, int) Put(Baked picture, List<AtlasPage> pages, string group, SourceFile file)
    {
        if (pages.Count > 0 && pages[^1].TryPlace(picture, out int x, out int y))
            return (pages[^1], x, y);
        pages.Add(new AtlasPage($"{group}/{pages.Count}"));
        return pages[^1].TryPlace(picture, out x, out y)
            ? (pages[^1], x, y)
            : throw new ContentException(file.Relative, 1, $"a picture of {group} is larger than {AtlasPage.Largest - 8} pixels");
    }

    private static string Describe(Drawing drawing, Baked[] baked, Dictionary<Baked, (AtlasPage Page, int X, int Y)> places)
    {
        var text = new StringBuilder();
        float unit = drawing.Measures.Units / drawing.Measures.Pixels;
        Describe(text, baked[0], places[baked[0]], unit, drawing.IsSheet ? null : drawing.Pivot, drawing.Measures, "\n");
        if (drawing.Border is { Length: 4 } border)
            text.Append(CultureInfo.InvariantCulture, $"border: [{border[0] * drawing.Measures.Units}, {border[1] * drawing.Measures.Units}, {border[2] * drawing.Measures.Units}, {border[3] * drawing.Measures.Units}]\n");
        if (!drawing.IsSheet)
            return text.ToString();
        text.Append("parts:\n");
        for (int i = 0; i < baked.Length; i++)
        {
            text.Append("  ").Append(drawing.Pictures[i].Name).Append(": { ");
            Describe(text, baked[i], places[baked[i]], unit, null, drawing.Measures, ", ");
            text.Append("}\n");
        }
        return text.ToString();
    }

    private static void Describe(StringBuilder text, Baked b, (AtlasPage Page, int X, int Y) place, float unit, (float X, float Y)? pivot, Measures measures, string separator)
    {
        float x = pivot is { } p ? p.X * measures.Pixels : b.OriginX;
        float y = pivot is { } q ? q.Y * measures.Pixels : b.Height - b.OriginY;
        text.Append(CultureInfo.InvariantCulture, $"page: [{place.Page.Path}, {place.X}, {place.Y}, {b.Width}, {b.Height}]{separator}");
        text.Append(CultureInfo.InvariantCulture, $"size: [{b.Width * unit}, {b.Height * unit}]{separator}");
        text.Append(CultureInfo.InvariantCulture, $"pivot: [{x / b.Width}, {y / b.Height}]{separator}");
        if (b.Plain is { } plain)
            text.Append(CultureInfo.InvariantCulture, $"plain: \"{plain}\"{separator}");
    }
}
