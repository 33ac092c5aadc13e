using System.Collections.Concurrent;
using ContentCompiler.Building;
using Engine;
using Parallel = System.Threading.Tasks.Parallel;

namespace ContentCompiler.Art;

/// <summary>Bakes all pictures and lays them on pages, one row of pages for each folder of the art room.</summary>
internal sealed class ArtBuild(List<SourceFile> files, BuildCache cache, Action<ContentException> blame)
{
    private const string FolderFile = "folder.yaml";

    /// <summary>More pixels or world units for one of SVG are a slip of the pen.</summary>
    private const float MostOfUnit = 100;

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
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                slips.Add(Unforeseen.PlaceOf(e, sources[i]));
            }
        });
        foreach (var slip in slips)
            blame(slip);
        // A template that lacked all its pictures couldn't be searched for mistakes of its own.
        int[] whole = [.. Enumerable.Range(0, sources.Length).Where(i => drawings[i] is not null)];
        Atlas.LayOut(Array.ConvertAll(whole, i => drawings[i]!), Array.ConvertAll(whole, i => baked[i]), "", cache, add);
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
            measures = new Measures(Positive("units", measures.Units), Positive("pixels", measures.Pixels),
                new Finish(node.GetFloat("outline", measures.Finish.Outline), node.GetFloat("shade", measures.Finish.Shade)));

            float Positive(string field, float otherwise) =>
                node.GetFloat(field, otherwise) is > 0 and <= MostOfUnit and var value ? value : throw node[field]!.Error($"{field} lie between 0 and {MostOfUnit}");
        }
        return measures;
    }
}
