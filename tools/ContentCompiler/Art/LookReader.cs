/*
 * Turns a look file into the pictures of one character. Read goes through the sheets under 'from'
 * in order, and the parts of a later sheet push out earlier parts of the same family. Names of
 * colours and parts are checked only after that, because it is enough that one of the sheets knows
 * them. Parts set to none are drawn like the others and taken out at the end.
 */
using ContentCompiler.Building;
using Engine;

namespace ContentCompiler.Art;

/// <summary>
/// A look dresses a character from the wardrobe: sheets of parts, of which later ones win, and its own colours.
/// <c>from: [_wardrobe/biped, _wardrobe/axeman]  colours: { cloth: "#b5452f" }  parts: { hat: 1.1, cape: none }</c>
/// </summary>
internal static class LookReader
{
    public static Picture[] Read(SourceFile file, IReadOnlyDictionary<string, SourceFile> art, Finish finish)
    {
        var node = ContentNode.ParseYaml(file.Text, file.Relative);
        node.AllowKeys("from", "colours", "parts");
        // Keys and Items run in parallel: key i belongs to item i.
        var colours = (node["colours"]?.Keys ?? []).Select((key, i) => (key, node["colours"]!.Items[i].Text)).ToArray();
        var chosen = new List<Picture>();
        var sheets = new List<SvgSheet>();
        var known = new HashSet<string>(StringComparer.Ordinal);
        foreach (var from in node["from"]?.Items ?? throw node.Error("'from' names the sheets"))
        {
            var source = art.GetValueOrDefault("art/" + from.Text + ".svg") ?? throw from.Error($"there is no sheet '{from.Text}'");
            var sheet = new SvgSheet(source.Text, source.Relative);
            sheets.Add(sheet);
            known.UnionWith(sheet.PartNames.Select(FamilyOf));
            var families = sheet.PartNames.Select(FamilyOf).ToHashSet(StringComparer.Ordinal);
            // Has to come before the new parts are added, or the sheet would throw out its own.
            // The whole family goes, so no heading of an earlier hat stays beside a later one.
            chosen.RemoveAll(p => families.Contains(FamilyOf(p.Name)));
            chosen.AddRange(sheet.ReadParts(sheet.Palette.With(colours), finish, name => ScaleOf(node["parts"], FamilyOf(name))));
        }
        CheckColours(node["colours"], sheets);
        if (node["parts"] is { } parts)
        {
            for (int i = 0; i < parts.Keys.Length; i++)
            {
                if (!known.Contains(parts.Keys[i]))
                    throw parts.Items[i].Error($"none of the sheets has a part '{parts.Keys[i]}'");
                if (parts.Items[i].Text == "none")
                    chosen.RemoveAll(p => FamilyOf(p.Name) == parts.Keys[i]);
            }
        }
        return [.. chosen];
    }

    /// <summary>A misspelt name would leave the sheet's own colour, and a misspelt colour black.</summary>
    private static void CheckColours(ContentNode? colours, List<SvgSheet> sheets)
    {
        for (int i = 0; i < (colours?.Keys.Length ?? 0); i++)
        {
            string name = colours!.Keys[i];
            if (!sheets.Exists(sheet => sheet.HasColour(name)))
                throw colours.Items[i].Error($"none of the sheets has a colour '{name}'");
            if (!Palette.IsColour(colours.Items[i].Text))
                throw colours.Items[i].Error($"'{colours.Items[i].Text}' is no colour: write \"#rrggbb\"");
        }
    }

    /// <summary>
    /// A part that isn't mentioned keeps its size. "none" also gives 1, since ToFloat must not see
    /// that word while the part is still being drawn.
    /// </summary>
    private static float ScaleOf(ContentNode? parts, string family) => parts?[family] is { Text: not "none" } scale ? scale.ToFloat() : 1;

    /// <summary>The pictures of one part for several headings belong together.</summary>
    private static string FamilyOf(string part)
    {
        // The slice keeps its underscore, so it is compared with heading names that have one too.
        // A name without such an ending is its own family.
        int cut = part.LastIndexOf('_');
        return cut > 0 && Heading.Names.Contains(part[cut..].ToUpperInvariant()) ? part[..cut] : part;
    }
}
