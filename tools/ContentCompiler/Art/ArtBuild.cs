using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using ContentCompiler.Building;
using Engine;
using Parallel = System.Threading.Tasks.Parallel;

namespace ContentCompiler.Art;

/// <summary>Bakes all pictures and lays them on pages, one row of pages for each folder of the art room.</summary>
internal sealed class ArtBuild(List<SourceFile> files, BuildCache cache, Action<ContentException> blame)
{
    private const string FolderFile = "folder.yaml";

    private readonly Dictionary<string, SourceFile> art = files.Where(static f => f.Room == "art").ToDictionary(static f => f.Relative, StringComparer.Ordinal);
    private readonly ConcurrentBag<ContentException> slips = [];

    public void Run(Action<string, string, byte[], SourceFile?> add)
    {
        var sources = art.Values.Where(static f => f.Kind == "sprite" && !f.Relative.Contains("/_", StringComparison.Ordinal)).ToArray();
        var drawings = new Drawing?[sources.Length];
        var baked = new Baked[sources.Length][];
        Parallel.For(0, sources.Length, i =>
        {
            try
            {
                var drawing = Read(sources[i]);
                baked[i] = Array.ConvertAll(drawing.Pictures, p => BakeOnce(p, drawing));
                drawings[i] = drawing;
            }
            catch (ContentException e)
            {
                slips.Add(e);
            }
        });
        foreach (var slip in slips)
            blame(slip);
        if (slips.IsEmpty)
            LayOut(drawings!, baked, add);
    }

    private Baked BakeOnce(Picture picture, Drawing drawing) => Baked.FromBytes(cache.Get("picture", [picture.Key(drawing.Measures)],
        () => Baker.Bake(picture, drawing.Measures.Pixels, drawing.Source.Relative).ToBytes()));

    private Drawing Read(SourceFile file)
    {
        var measures = MeasuresOf(file);
        if (file.Ending == ".yaml")
            return new Drawing(file, measures, LookReader.Read(file, art, measures.Finish), true, default, []);
        var sheet = new SvgSheet(file.Text, file.Relative);
        if (sheet.HasParts)
            return new Drawing(file, measures, [.. sheet.ReadParts(sheet.Palette, measures.Finish, static _ => 1)], true, default, []);
        float[] box = sheet.ViewBox;
        float[] pivot = sheet.ReadNumbers("data-pivot", 2) ?? [box[2] / 2, box[3] / 2];
        return new Drawing(file, measures, [sheet.Whole(sheet.Palette, measures.Finish)], false, (pivot[0], pivot[1]), sheet.ReadNumbers("data-border", 4) ?? []);
    }

    /// <summary>Written fields of a nearer folder go over those of a farther one.</summary>
    private Measures MeasuresOf(SourceFile file)
    {
        var measures = Measures.Default;
        string[] folders = file.Relative.Split('/')[..^1];
        for (int i = 1; i <= folders.Length; i++)
        {
            if (art.GetValueOrDefault(string.Join('/', folders[..i]) + "/" + FolderFile) is not { } found)
                continue;
            var node = ContentNode.ParseYaml(found.Text, found.Relative);
            node.AllowKeys("units", "pixels", "outline", "shade");
            measures = new Measures(node.GetFloat("units", measures.Units), node.GetFloat("pixels", measures.Pixels),
                new Finish(node.GetFloat("outline", measures.Finish.Outline), node.GetFloat("shade", measures.Finish.Shade)));
        }
        return measures;
    }

    private readonly record struct Place(string Page, int X, int Y);

    private void LayOut(Drawing[] drawings, Baked[][] baked, Action<string, string, byte[], SourceFile?> add)
    {
        var places = new Dictionary<Baked, (AtlasPage Page, int X, int Y)>(ReferenceEqualityComparer.Instance);
        foreach (var group in Enumerable.Range(0, drawings.Length).GroupBy(i => GroupOf(drawings[i].Source)).OrderBy(static g => g.Key, StringComparer.Ordinal))
        {
            var pages = new List<AtlasPage>();
            foreach (var picture in group.SelectMany(i => baked[i]).OrderByDescending(static b => b.Height).ThenByDescending(static b => b.Width))
                places[picture] = Put(picture, pages, group.Key, drawings[group.First()].Source);
            foreach (var page in pages)
            {
                string[] key = [.. places.Where(p => p.Value.Page == page).Select(static p => $"{p.Value.X} {p.Value.Y} {Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(p.Key.Pixels))}")];
                add("page", page.Path, cache.Get("page", key, page.ToPng), null);
            }
        }
        for (int i = 0; i < drawings.Length; i++)
            add("sprite", drawings[i].Source.Asset, ContentNode.ParseYaml(Describe(drawings[i], baked[i], places), drawings[i].Source.Relative).ToBytes(), drawings[i].Source);
    }

    private static string GroupOf(SourceFile file) => file.Asset.Contains('/') ? file.Asset[..file.Asset.IndexOf('/')] : "Art";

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
        text.Append(CultureInfo.InvariantCulture, $"page: [{place.Page.Path}, {place.X}, {place.Y}, {b.Width}, {b.Height}, {place.Page.Width}, {place.Page.Height}]{separator}");
        text.Append(CultureInfo.InvariantCulture, $"size: [{b.Width * unit}, {b.Height * unit}]{separator}");
        text.Append(CultureInfo.InvariantCulture, $"pivot: [{x / b.Width}, {y / b.Height}]{separator}");
    }
}
