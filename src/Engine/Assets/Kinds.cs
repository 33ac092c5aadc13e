namespace Engine;

/// <summary>A file as it is.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    private string? text;

    public byte[] Bytes { get; } = bytes;
    public string Text => text ??= System.Text.Encoding.UTF8.GetString(Bytes);
}

/// <summary>A picture file. Its pixels are the drawing side's business.</summary>
public sealed class Texture : EngineObject
{
    public int Width { get; init; }
    public int Height { get; init; }

    /// <summary>Where the drawing side finds the pixels: an atlas page and a place on it.</summary>
    public string Page { get; init; } = "";
    public int PageX { get; init; }
    public int PageY { get; init; }
}

/// <summary>A part of a texture, drawn around its pivot. Border: left, bottom, right, top kept when stretched.</summary>
public sealed class Sprite : EngineObject
{
    public required Texture Texture { get; init; }

    /// <summary>Pixels on the texture, origin top left.</summary>
    public Box2 Area { get; init; }

    /// <summary>Size in world units, or in interface units when shown there.</summary>
    public Vec2 Size { get; init; }

    /// <summary>0..1 of the size, from the lower left.</summary>
    public Vec2 Pivot { get; init; } = new(0.5f, 0.5f);

    public (float Left, float Bottom, float Right, float Top) Border { get; init; }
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
    public Shader Shader { get; set; }

    public Material Copy() => new() /*shape*/;
    public bool Has(string property) => default /*shape*/;
    public Texture? GetTexture(string property) => default /*shape*/;
    public void SetTexture(string property, Texture? value) { /*shape*/ }
    public float GetFloat(string property) => default /*shape*/;
    public void SetFloat(string property, float value) { /*shape*/ }
    public Color GetColor(string property) => default /*shape*/;
    public void SetColor(string property, Color value) { /*shape*/ }
}

public sealed class AudioClip : EngineObject
{
    /// <summary>Seconds.</summary>
    public float Length { get; init; }
}

/// <summary>One shared instance for the whole process.</summary>
public abstract class SettingsAsset : EngineObject;
