using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>One face of a font with what layout needs of it. All lengths are shares of the font size.</summary>
internal sealed class FontFace
{
    private const ushort Unknown = ushort.MaxValue;

    private static readonly HarfBuzzSharp.Buffer Shaped = new();
    private static int lastId;

    private readonly SKFont ruler;
    private readonly ushort[] near = new ushort[0x250];
    private readonly Dictionary<int, ushort> far = [];
    private readonly Dictionary<int, float> advances = [];
    private readonly Dictionary<uint, float> kernings = [];
    private Font? shaper;

    /// <summary>The shaper reads it where it lies, as long as it lives.</summary>
    private byte[] file = [];

    public FontFace(SKTypeface typeface, bool embolden, bool slant)
    {
        Typeface = typeface;
        Embolden = embolden;
        Slant = slant;
        ruler = new SKFont(typeface, typeface.UnitsPerEm) { LinearMetrics = true, Hinting = SKFontHinting.None };
        var metrics = ruler.Metrics;
        Ascent = -metrics.Ascent / typeface.UnitsPerEm;
        Descent = metrics.Descent / typeface.UnitsPerEm;
        Array.Fill(near, Unknown);
    }

    public int Id { get; } = ++lastId;
    public SKTypeface Typeface { get; }

    /// <summary>The face has no bold form of its own: its strokes are thickened.</summary>
    public bool Embolden { get; }
    public bool Slant { get; }
    public float Ascent { get; }
    public float Descent { get; }

    /// <summary>0 is the box that stands for a missing character.</summary>
    public ushort GlyphOf(int character)
    {
        if (character < near.Length)
        {
            ref ushort known = ref near[character];
            if (known == Unknown)
                known = ruler.GetGlyph(character);
            return known;
        }
        ref ushort glyph = ref CollectionsMarshal.GetValueRefOrAddDefault(far, character, out bool exists);
        if (!exists)
            glyph = ruler.GetGlyph(character);
        return glyph;
    }

    public float AdvanceOf(ushort glyph)
    {
        ref float advance = ref CollectionsMarshal.GetValueRefOrAddDefault(advances, glyph, out bool exists);
        if (!exists)
            advance = ruler.MeasureText((ReadOnlySpan<ushort>)[glyph]) / Typeface.UnitsPerEm;
        return advance;
    }

    /// <summary>How much nearer two letters stand than their widths say.</summary>
    public float KerningOf(char left, char right)
    {
        if (!char.IsLetter(left) && !char.IsLetter(right))
            return 0;
        ref float kerning = ref CollectionsMarshal.GetValueRefOrAddDefault(kernings, (uint)left << 16 | right, out bool exists);
        if (!exists)
        {
            Shape([left, right], out var glyphs, out var places);
            if (glyphs.Length == 2)
                kerning = (float)places[0].XAdvance / Typeface.UnitsPerEm - AdvanceOf((ushort)glyphs[0].Codepoint);
        }
        return kerning;
    }

    /// <summary>For scripts whose marks stack and whose letters change shape. Places are in font units; the spans are good until the next call.</summary>
    public void Shape(ReadOnlySpan<char> text, out ReadOnlySpan<GlyphInfo> glyphs, out ReadOnlySpan<GlyphPosition> places)
    {
        shaper ??= MakeShaper();
        Shaped.ClearContents();
        Shaped.AddUtf16(text);
        Shaped.GuessSegmentProperties();
        shaper.Shape(Shaped, NoLigatures);
        glyphs = Shaped.GetGlyphInfoSpan();
        places = Shaped.GetGlyphPositionSpan();
    }

    private static readonly Feature[] NoLigatures = [new Feature(new Tag('l', 'i', 'g', 'a'), 0)];

    private Font MakeShaper()
    {
        using var stream = Typeface.OpenStream(out int index);
        file = GC.AllocateUninitializedArray<byte>(stream.Length, pinned: true);
        stream.Read(file, file.Length);
        using var blob = new Blob(Marshal.UnsafeAddrOfPinnedArrayElement(file, 0), file.Length, MemoryMode.ReadOnly);
        using var face = new Face(blob, index) { UnitsPerEm = Typeface.UnitsPerEm };
        var made = new Font(face);
        made.SetScale(Typeface.UnitsPerEm, Typeface.UnitsPerEm);
        made.SetFunctionsOpenType();
        return made;
    }
}
