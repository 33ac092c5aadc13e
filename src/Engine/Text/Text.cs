namespace Engine;

public enum TextAlign
{
    TopLeft, Top, TopRight,
    Left, Centre, Right,
    BottomLeft, Bottom, BottomRight,
}

/// <summary>Words in a rectangle. Lines are set when they are drawn or measured, not when a value changes.</summary>
public sealed class Text : Graphic
{
    private static readonly TextLayout Measure = new();

    private readonly TextLayout layout = new();
    private string value = "";
    private FontDef? font;
    private float fontSize = 24;
    private FontStyle style;
    private TextAlign align = TextAlign.Centre;
    private bool markup;
    private bool wrap = true;
    private bool bestFit;
    private bool isSet;
    private Box2 setIn;

    [Authored]
    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value)
                return;
            this.value = value;
            isSet = false;
        }
    }

    /// <summary>None is the common font.</summary>
    [Authored]
    public FontDef? Font { get => font; set => Reset(ref font, value); }

    [Authored]
    public float FontSize { get => fontSize; set => Reset(ref fontSize, value); }

    [Authored]
    public FontStyle Style { get => style; set => Reset(ref style, value); }

    [Authored]
    public TextAlign Align { get => align; set => Reset(ref align, value); }

    /// <summary>Colour and size marks inside the text.</summary>
    [Authored]
    public bool Markup { get => markup; set => Reset(ref markup, value); }

    [Authored]
    public bool Wrap { get => wrap; set => Reset(ref wrap, value); }

    /// <summary>Shrinks until it fits.</summary>
    [Authored]
    public bool BestFit { get => bestFit; set => Reset(ref bestFit, value); }

    /// <summary>A clear colour is no outline.</summary>
    [Authored]
    public Color Outline { get; set; }

    /// <summary>The width that would hold it without breaking lines.</summary>
    public float PreferredWidth
    {
        get
        {
            MeasureLine();
            return Measure.Width;
        }
    }

    /// <summary>The height of all its lines at the width that it has.</summary>
    public float PreferredHeight
    {
        get
        {
            Measure.Set(value, Request(Rect.Rect) with { BestFit = false });
            return Measure.Height;
        }
    }

    /// <summary>Where its lines lie, in local units. It is as wide as the longest of them.</summary>
    public Box2 Ink
    {
        get
        {
            if (Glyphs.Length == 0)
                return default;
            var rect = Rect.Rect;
            float x = rect.XMin + (rect.Width - layout.Width) * ((int)align % 3 * 0.5f);
            float y = rect.YMax - layout.Height - (rect.Height - layout.Height) * ((int)align / 3 * 0.5f);
            return new Box2(x, y, layout.Width, layout.Height);
        }
    }

    /// <summary>The size in which its letters are seen, after they were shrunk to fit.</summary>
    public float SeenSize => Glyphs.Length == 0 ? fontSize : fontSize * layout.Scale;

    /// <summary>Every character has a font that knows it. Others show as boxes.</summary>
    public bool IsLegible
    {
        get
        {
            foreach (ref readonly var glyph in Glyphs)
            {
                if (glyph.Glyph == 0)
                    return false;
            }
            return true;
        }
    }

    /// <summary>For the drawing side: every character in its place.</summary>
    internal ReadOnlySpan<PlacedGlyph> Glyphs
    {
        get
        {
            var rect = Rect.Rect;
            if (!isSet || !rect.Min.SameBits(setIn.Min) || !rect.Size.SameBits(setIn.Size))
            {
                isSet = true;
                setIn = rect;
                layout.Set(value, Request(rect));
            }
            return layout.Glyphs;
        }
    }

    /// <summary>How many characters of a text would show in this rectangle.</summary>
    public int VisibleCount(string text)
    {
        Measure.Set(text, Request(Rect.Rect));
        return Measure.VisibleCharacters;
    }

    /// <summary>How far from the beginning of an unbroken line a character stands.</summary>
    public float PlaceOf(int character)
    {
        MeasureLine();
        return Measure.PlaceOf(character);
    }

    /// <summary>The character whose beginning is nearest to that distance.</summary>
    public int CharacterAt(float place)
    {
        MeasureLine();
        return Measure.CharacterAt(place, value.Length);
    }

    private void MeasureLine() => Measure.Set(value, Request(default) with { Wrap = false, BestFit = false });

    private TextRequest Request(Box2 rect) => new(font, fontSize, style, align, markup, wrap, bestFit, rect);

    private void Reset<T>(ref T field, T value)
    {
        Change(ref field, value);
        isSet = false;
    }
}
