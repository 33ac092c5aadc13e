using System.Text.RegularExpressions;
using Engine;

namespace ContentCompiler.Building;

/// <summary>Finds parts of bodies that are drawn and never shown, or shown and never drawn: the body would lack them.</summary>
internal static partial class PartCheck
{
    private const string Nothing = "none";

    public static IEnumerable<ContentException> FindLoose(IEnumerable<SourceFile> art, IReadOnlyCollection<ContentNode> characters)
    {
        var drawn = art.Where(static file => file.Ending == ".svg").SelectMany(PartsOf).ToList();
        if (drawn.Count == 0 || characters.Count == 0)
            return [];
        var shown = characters.SelectMany(PicturesOf).ToList();
        var drawnNames = drawn.Select(static part => part.Text).Append(Nothing).ToHashSet(StringComparer.Ordinal);
        var shownNames = shown.Select(static picture => picture.Text).Append(Nothing).ToHashSet(StringComparer.Ordinal);
        return drawn.Where(part => !shownNames.Contains(part.Text)).Select(static part => part.Error($"no character shows a part '{part.Text}'"))
            .Concat(shown.Where(picture => !drawnNames.Contains(picture.Text)).Select(static picture => picture.Error($"no sheet has a part '{picture.Text}'")));
    }

    /// <summary>The same part seen from several sides is one.</summary>
    private static IEnumerable<ContentNode> PartsOf(SourceFile file) => file.Text.Split('\n')
        .SelectMany((line, i) => Part().Matches(line).Select(part => new ContentNode { Text = part.Groups[1].Value, File = file.Relative, Line = i + 1 }));

    /// <summary>What a slot shows at rest, its own name if nothing else, and what clips put there. A slot of the base keeps the picture that it has there.</summary>
    private static IEnumerable<ContentNode> PicturesOf(ContentNode character)
    {
        if (character["slots"] is { } slots)
        {
            foreach (var (name, slot) in slots.Keys.Zip(slots.Items))
            {
                if (slot["picture"] is { } picture)
                    yield return picture;
                else if (slot["on"] is not null)
                    yield return new ContentNode { Text = name, File = slot.File, Line = slot.Line };
            }
        }
        foreach (var keys in (character["clips"]?.Items ?? []).Select(static clip => clip["keys"]).OfType<ContentNode>())
        {
            foreach (var change in keys.Keys.Zip(keys.Items).Where(static key => key.First.EndsWith(".picture", StringComparison.Ordinal)).SelectMany(static key => key.Second.Items))
                yield return change;
        }
    }

    [GeneratedRegex("data-part=\"([^\"]+?)(?:_(?:b|bs|s|ts|t))?\"")]
    private static partial Regex Part();
}
