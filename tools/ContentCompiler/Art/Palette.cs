using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace ContentCompiler.Art;

/// <summary>
/// The named colours of a drawing. An SVG writes them as var(--cloth); var(--cloth-dark) and var(--cloth-light) follow
/// from the colour itself unless they are given, so that a new dress is one line.
/// </summary>
internal sealed partial class Palette
{
    /// <summary>The dark of all outlines.</summary>
    public const string Line = "#2b172e";

    /// <summary>Known to every picture: the outline, the camps and what belongs to nobody.</summary>
    private static readonly Dictionary<string, string> Common = new(StringComparer.Ordinal)
    {
        ["line"] = Line,
        ["blue"] = "#2f8dff",
        ["red"] = "#f2463c",
        ["green"] = "#3fbf57",
        ["pink"] = "#d25cf2",
        ["yellow"] = "#f7c531",
    };

    public static readonly SKColor Shade = new(0x2a, 0x14, 0x40);
    private static readonly SKColor Light = new(0xff, 0xf4, 0xd6);

    private readonly Dictionary<string, string> colours = new(StringComparer.Ordinal);

    public Palette(string? style = null)
    {
        foreach (string rule in (style ?? "").Split(';'))
        {
            int colon = rule.IndexOf(':');
            if (colon > 0 && rule[..colon].Trim() is ['-', '-', .. var name])
                colours[name] = rule[(colon + 1)..].Trim();
        }
    }

    public static bool IsColour(string text) => text.StartsWith('#') && SKColor.TryParse(text, out _);

    /// <summary>Whether the drawing paints with this colour, or with a shade that follows from it.</summary>
    public static bool IsUsed(string name, string svg) =>
        Use().Matches(svg).Any(match => match.Groups[1].Value is var used && (used == name || used == name + "-dark" || used == name + "-light"));

    public Palette With(IEnumerable<(string Name, string Colour)> over)
    {
        var made = new Palette();
        foreach (var (name, colour) in colours)
            made.colours[name] = colour;
        foreach (var (name, colour) in over)
            made.colours[name] = colour;
        return made;
    }

    /// <summary>Names that are used but mean nothing come back through <paramref name="unknown"/>.</summary>
    public string Paint(string svg, Action<string> unknown) => Use().Replace(svg, match =>
    {
        string name = match.Groups[1].Value;
        if (Find(name) is { } colour)
            return colour;
        if (match.Groups[2].Success)
            return match.Groups[2].Value.Trim();
        unknown(name);
        return "#ff00ff";
    });

    private string? Find(string name)
    {
        if (colours.TryGetValue(name, out string? colour))
            return colour;
        if (Common.TryGetValue(name, out colour))
            return colour;
        if (name.EndsWith("-dark", StringComparison.Ordinal) && Find(name[..^5]) is { } toDarken)
            return Mix(toDarken, Shade, 0.34f);
        return name.EndsWith("-light", StringComparison.Ordinal) && Find(name[..^6]) is { } toLighten ? Mix(toLighten, Light, 0.42f) : null;
    }

    public static SKColor Mix(SKColor colour, SKColor with, float share)
    {
        byte Part(byte a, byte b) => (byte)MathF.Round(a + (b - a) * share);
        return new SKColor(Part(colour.Red, with.Red), Part(colour.Green, with.Green), Part(colour.Blue, with.Blue));
    }

    private static string Mix(string colour, SKColor with, float share)
    {
        if (!SKColor.TryParse(colour, out var own))
            return colour;
        var mixed = Mix(own, with, share);
        return string.Create(CultureInfo.InvariantCulture, $"#{mixed.Red:x2}{mixed.Green:x2}{mixed.Blue:x2}");
    }

    [GeneratedRegex(@"var\(--([\w-]+)(?:\s*,\s*([^()]+))?\)")]
    private static partial Regex Use();
}
