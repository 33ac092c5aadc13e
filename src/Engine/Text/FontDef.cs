using SkiaSharp;

namespace Engine;

[Flags]
public enum FontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
}

/// <summary>A font of the content. Characters that it lacks come from the machine's fonts.</summary>
public sealed class FontDef : EngineObject
{
    internal SKTypeface? Typeface { get; private init; }

    /// <summary>The width of a character at that size.</summary>
    public float Advance(char character, float size, FontStyle style = FontStyle.Normal) => AdvanceOf(this, character, size, style);

    /// <summary>The same for a font that may be none, which is the common one.</summary>
    public static float AdvanceOf(FontDef? font, char character, float size, FontStyle style = FontStyle.Normal)
    {
        var face = Fonts.For(character, Fonts.Base(font, style), style);
        return face.AdvanceOf(face.GlyphOf(character)) * size;
    }

    /// <summary>The content holds the font file as it is.</summary>
    internal static FontDef Load(AssetSource source)
    {
        using var data = SKData.CreateCopy(source.Bytes);
        return new FontDef { Typeface = SKTypeface.FromData(data) ?? throw new ContentException(source.Path, 0, "this is no font file") };
    }
}
