using System.Globalization;

namespace ContentCompiler.Art;

/// <summary>What the compiler adds to flat shapes, so that all pictures look drawn by one hand.</summary>
internal readonly record struct Finish(float Outline, float Shade)
{
    /// <summary>From "none", "outline", "shade" or nothing, which keeps both.</summary>
    public Finish Only(string? what) => what switch
    {
        "none" => default,
        "outline" => this with { Shade = 0 },
        "shade" => this with { Outline = 0 },
        _ => this,
    };
}

/// <summary>How the pictures of a folder are baked, from the folder.yaml files above them.</summary>
internal sealed record Measures(float Units, float Pixels, Finish Finish)
{
    public static readonly Measures Default = new(1, 1, default);
}

/// <summary>One picture to bake: a piece of SVG and the stretch of its plane that is looked at.</summary>
internal sealed record Picture(string Name, string Svg, float X, float Y, float Width, float Height, bool Trimmed, Finish Finish)
{
    public string Key(Measures measures) => string.Create(CultureInfo.InvariantCulture,
        $"{Svg}|{X}|{Y}|{Width}|{Height}|{Trimmed}|{Finish.Outline}|{Finish.Shade}|{measures.Pixels}");
}

/// <summary>An art file: one picture, or a sheet of named ones. Pivot and border are in SVG units from the left and the bottom.</summary>
internal sealed record Drawing(Building.SourceFile Source, Measures Measures, Picture[] Pictures, bool IsSheet, (float X, float Y) Pivot, float[] Border)
{
    /// <summary>The path by which the game loads it.</summary>
    public string Asset { get; init; } = Source.Asset;
}
