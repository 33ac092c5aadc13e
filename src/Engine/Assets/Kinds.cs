namespace Engine;

/// <summary>A file as it is.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    private string? text;

    public byte[] Bytes { get; } = bytes;
    public string Text => text ??= System.Text.Encoding.UTF8.GetString(Bytes);
}

/// <summary>A picture: a place on a page of pixels, which are the drawing side's business.</summary>
public sealed class Texture : EngineObject
{
    private static readonly Dictionary<string, Sprite> NoParts = [];

    public int Width { get; init; }
    public int Height { get; init; }

    /// <summary>The page's path; its pixels are the raw content of kind "page".</summary>
    public string Page { get; init; } = "";
    public int PageX { get; init; }
    public int PageY { get; init; }

    /// <summary>The named pictures of a sheet. Empty for a plain picture.</summary>
    public IReadOnlyDictionary<string, Sprite> Parts { get; private set; } = NoParts;

    /// <summary>Set when all its pixels are of this one colour.</summary>
    public Color? Plain { get; private init; }

    /// <summary>A picture that came from outside the content, as it was received; none on others.</summary>
    internal byte[]? Encoded { get; private init; }

    /// <summary>Kept by the drawing side.</summary>
    internal object? Drawn;

    /// <summary>From the bytes of a PNG, JPEG or WebP file. Null when they are none.</summary>
    public static Texture? FromImage(byte[] encoded)
    {
        var size = SkiaSharp.SKBitmap.DecodeBounds(encoded);
        if (size.Width is <= 0 or > 4096 || size.Height is <= 0 or > 4096)
            return null;
        return new Texture { Width = size.Width, Height = size.Height, Page = $"#{Interlocked.Increment(ref lastOwnPage)}", Encoded = encoded };
    }

    private static int lastOwnPage;

    internal static Texture Load(AssetSource source) => Read(source.Node);

    /// <summary>From "page: [path, x, y, width, height]".</summary>
    internal static Texture Read(ContentNode node)
    {
        var page = node["page"]?.Items ?? throw node.Error("a picture has a page");
        var texture = new Texture
        {
            Page = page[0].Text,
            PageX = page[1].ToInt(),
            PageY = page[2].ToInt(),
            Width = page[3].ToInt(),
            Height = page[4].ToInt(),
            Plain = node["plain"] is { } plain && Color.TryParse(plain.Text, out var color) ? color : null,
        };
        if (node["parts"] is { } parts)
        {
            var made = new Dictionary<string, Sprite>(StringComparer.Ordinal);
            for (int i = 0; i < parts.Keys.Length; i++)
                made[parts.Keys[i]] = Sprite.Read(parts.Items[i], Read(parts.Items[i]), parts.Keys[i]);
            texture.Parts = made;
        }
        App.Host?.Expect(texture);
        return texture;
    }
}

/// <summary>A texture as it is drawn: its size, the point that lies on the object's place, and the border kept when stretched.</summary>
public sealed class Sprite : EngineObject
{
    public required Texture Texture { get; init; }

    /// <summary>Size in world units, or in interface units when shown there.</summary>
    public Vec2 Size { get; init; }

    /// <summary>In shares of the size, from the lower left. May lie outside of the picture.</summary>
    public Vec2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Left, bottom, right and top, in the units of <see cref="Size"/>: the texture may be finer than one pixel a unit.</summary>
    public (float Left, float Bottom, float Right, float Top) Border { get; init; }

    internal static Sprite Load(AssetSource source) => Read(source.Node, Assets.Load<Texture>(source.Path)!, "");

    internal static Sprite Read(ContentNode node, Texture texture, string name)
    {
        var size = node["size"]!.ToFloats(2, 2);
        var pivot = node["pivot"]?.ToFloats(2, 2) ?? [0.5f, 0.5f];
        var border = node["border"]?.ToFloats(4, 4) ?? [0, 0, 0, 0];
        return new Sprite
        {
            Name = name,
            Texture = texture,
            Size = new Vec2(size[0], size[1]),
            Pivot = new Vec2(pivot[0], pivot[1]),
            Border = (border[0], border[1], border[2], border[3]),
        };
    }
}

public enum Shader
{
    Normal,
    Additive,
    Alpha,
    Ghost,
}

/// <summary>How a picture is drawn: shader, textures, numbers and colours by property name.</summary>
public sealed class Material : EngineObject
{
    public const string MainTexture = "_MainTex";

    /// <summary>Multiplies what is drawn.</summary>
    public const string MainColor = "_Color";

    /// <summary>Is added to what is drawn.</summary>
    public const string Glow = "_Glow";

    /// <summary>0 is in full colour, 1 is grey.</summary>
    public const string Greyness = "_Grey";

    /// <summary>The share of a sprite that is seen, from below. Without it all is.</summary>
    public const string Fill = "_Fill";

    private readonly Dictionary<string, object?> values = new(StringComparer.Ordinal);

    public Shader Shader { get; set; }

    /// <summary>Grows with each change, so that drawers can keep what they made of it.</summary>
    public int Version { get; private set; }

    public Material Copy()
    {
        var copy = new Material { Name = Name, Shader = Shader };
        foreach (var (key, value) in values)
            copy.values[key] = value;
        return copy;
    }

    public bool Has(string property) => values.ContainsKey(property);
    public Texture? GetTexture(string property) => values.GetValueOrDefault(property) as Texture;
    public void SetTexture(string property, Texture? value) => Set(property, value);
    public float GetFloat(string property) => values.GetValueOrDefault(property) is float value ? value : 0;
    public void SetFloat(string property, float value) => Set(property, value);
    public Color GetColor(string property) => values.GetValueOrDefault(property) is Color value ? value : Color.White;
    public void SetColor(string property, Color value) => Set(property, value);

    private void Set(string property, object? value)
    {
        values[property] = value;
        Version++;
    }

    /// <summary>"shader: Additive", and properties: numbers, colours as text, textures as !asset.</summary>
    internal static Material Load(AssetSource source)
    {
        var node = source.Node;
        var material = new Material();
        for (int i = 0; i < node.Keys.Length; i++)
        {
            var value = node.Items[i];
            if (node.Keys[i] == "shader")
                material.Shader = Enum.TryParse<Shader>(value.Text, out var shader) ? shader : throw value.Error($"no shader is called '{value.Text}'");
            else if (value.Tag == "asset")
                material.SetTexture(node.Keys[i], Assets.Load<Texture>(value));
            else if (Color.TryParse(value.Text, out var color))
                material.SetColor(node.Keys[i], color);
            else
                material.SetFloat(node.Keys[i], value.ToFloat());
        }
        return material;
    }
}

/// <summary>A sound; its samples are the raw content of kind "wave".</summary>
public sealed class AudioClip : EngineObject
{
    /// <summary>Seconds.</summary>
    public float Length { get; init; }

    public string Path { get; init; } = "";

    /// <summary>How much each playing may differ in pitch, as a share of it.</summary>
    public float Vary { get; init; }

    internal static AudioClip Load(AssetSource source) => new()
    {
        Length = source.Node.GetFloat("length"),
        Vary = source.Node.GetFloat("vary"),
        Path = source.Path,
    };
}

/// <summary>
/// Values that are authored once and shared by the whole process: what code writes into them holds until its end.
/// Written as one class name with its fields, like a component.
/// </summary>
public abstract class SettingsAsset : EngineObject
{
    private static readonly Dictionary<string, SettingsAsset> Shared = new(StringComparer.Ordinal);

    internal static SettingsAsset Load(AssetSource source)
    {
        if (Shared.TryGetValue(source.Path, out var known))
            return known;
        var node = source.Node;
        if (node.Keys.Length != 1)
            throw node.Error("settings are one class name with its fields");
        var type = Types.FindSettings(node.Keys[0]) ?? throw node.Error($"no settings are called '{node.Keys[0]}'");
        var made = (SettingsAsset)Activator.CreateInstance(type, nonPublic: true)!;
        ValueReader.SetMembers(made, node.Items[0], static (at, _) => throw at.Error("settings hold values and assets only"));
        return Shared[source.Path] = made;
    }

    internal static void Reset() => Shared.Clear();
}
