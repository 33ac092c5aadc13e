namespace Engine;

public enum TextAlign
{
    TopLeft, Top, TopRight,
    Left, Centre, Right,
    BottomLeft, Bottom, BottomRight,
}

[Flags]
public enum FontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
}

public sealed class FontDef : EngineObject
{
    /// <summary>The width of a character at that size.</summary>
    public float Advance(char character, float size, FontStyle style = FontStyle.Normal) => default /*shape*/;
}

public sealed class Text : Graphic
{
    private string value = "";
    private FontDef? font;
    private float fontSize = 24;
    private FontStyle style;
    private TextAlign align = TextAlign.Centre;
    private bool markup;
    private bool wrap = true;
    private bool bestFit;
    private Color outline;

    [Authored]
    public string Value { get => value; set => Change(ref this.value, value ?? ""); }

    /// <summary>None is the common font.</summary>
    [Authored]
    public FontDef? Font { get => font; set => Change(ref font, value); }

    [Authored]
    public float FontSize { get => fontSize; set => Change(ref fontSize, value); }

    [Authored]
    public FontStyle Style { get => style; set => Change(ref style, value); }

    [Authored]
    public TextAlign Align { get => align; set => Change(ref align, value); }

    /// <summary>Colour and size marks inside the text.</summary>
    [Authored]
    public bool Markup { get => markup; set => Change(ref markup, value); }

    [Authored]
    public bool Wrap { get => wrap; set => Change(ref wrap, value); }

    /// <summary>Shrinks until it fits.</summary>
    [Authored]
    public bool BestFit { get => bestFit; set => Change(ref bestFit, value); }

    /// <summary>A clear colour is no outline.</summary>
    [Authored]
    public Color Outline { get => outline; set => Change(ref outline, value); }

    public float PreferredWidth => default /*shape*/;
    public float PreferredHeight => default /*shape*/;

    /// <summary>How many characters of a text would show in this rectangle.</summary>
    public int VisibleCount(string text) => default /*shape*/;
}
