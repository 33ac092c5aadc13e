namespace Engine;

public enum CanvasMode
{
    Overlay,
    Camera,
    World,
}

/// <summary>The root of interface elements. On an overlay the world position of an element is its screen point.</summary>
public sealed class Canvas : Component
{
    [Authored]
    public CanvasMode Mode { get; set; }

    [Authored]
    public Camera? Camera { get; set; }

    [Authored]
    public bool OverrideSorting { get; set; }

    [Authored]
    public int Order { get; set; }

    /// <summary>Screen pixels for one interface unit.</summary>
    public float ScaleFactor => 1 /*shape*/;
}

/// <summary>Fits a canvas that was drawn for a reference size to the screen: the smaller of the two ratios counts.</summary>
public sealed class CanvasScaler : Component
{
    [Authored]
    public Vec2 Reference { get; set; } = new(1334, 750);
}

/// <summary>An element that is drawn.</summary>
public abstract class Graphic : Component
{
    [Authored]
    public Color Color { get; set; } = Color.White;

    [Authored]
    public Material? Material { get; set; }

    [Authored]
    public bool CatchesTouches { get; set; } = true;

    /// <summary>Its mesh is filled anew before it is next drawn.</summary>
    public void MarkChanged() { /*shape*/ }

    protected internal virtual void FillMesh(MeshBuilder mesh) { /*shape*/ }

    /// <summary>A say on touches that fall into its rectangle.</summary>
    public virtual bool AcceptsTouch(Vec2 screen) => true;
}

/// <summary>Collects corners in local units. A quad a b c d is drawn as abc and cda.</summary>
public sealed class MeshBuilder
{
    public Mesh Mesh { get; } = new();

    public void Clear() { /*shape*/ }
    public int Vertex(Vec2 position, Color color, Vec2 uv = default) => default /*shape*/;
    public void Triangle(int a, int b, int c) { /*shape*/ }
    public void Quad(int a, int b, int c, int d) { /*shape*/ }
}

public enum FillMethod
{
    None,
    Horizontal,
    Vertical,
    Radial90,
    Radial180,
    Radial360,
}

public sealed class Image : Graphic
{
    private float fill = 1;

    [Authored]
    public Sprite? Sprite { get; set; }

    [Authored]
    public bool Sliced { get; set; }

    [Authored]
    public FillMethod FillMethod { get; set; }

    [Authored]
    public int FillOrigin { get; set; }

    [Authored]
    public bool FillClockwise { get; set; } = true;

    /// <summary>Held to 0..1.</summary>
    [Authored]
    public float Fill
    {
        get => fill;
        set => fill = Scalar.Clamp01(value);
    }

    public void SetNativeSize() { /*shape*/ }
}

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
    [Authored]
    public string Value { get; set; } = "";

    [Authored]
    public FontDef? Font { get; set; }

    [Authored]
    public float FontSize { get; set; } = 24;

    [Authored]
    public FontStyle Style { get; set; }

    [Authored]
    public TextAlign Align { get; set; } = TextAlign.Centre;

    /// <summary>Colour and size marks inside the text.</summary>
    [Authored]
    public bool Markup { get; set; }

    [Authored]
    public bool Wrap { get; set; } = true;

    /// <summary>Shrinks until it fits.</summary>
    [Authored]
    public bool BestFit { get; set; }

    [Authored]
    public Color Outline { get; set; }

    public float PreferredWidth => default /*shape*/;
    public float PreferredHeight => default /*shape*/;

    /// <summary>How many characters of a text would show in this rectangle.</summary>
    public int VisibleCount(string text) => default /*shape*/;
}
