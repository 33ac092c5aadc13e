namespace Engine;

/// <summary>One picture of a posed character.</summary>
public struct PoseQuad
{
    /// <summary>The whole region is drawn; its page names the pixels.</summary>
    public Texture Texture;

    /// <summary>Shader and its numbers, after replacements; its own texture is already in <see cref="Texture"/>.</summary>
    public Material Material;

    public Vec2 LowerLeft;
    public Vec2 UpperLeft;
    public Vec2 UpperRight;
    public Vec2 LowerRight;

    /// <summary>Multiplies, not premultiplied.</summary>
    public Color Color;
}
