namespace Engine;

/// <summary>Corners, texture places and colours of a drawn surface.</summary>
public sealed class Mesh : EngineObject
{
    public Vec3[] Vertices = [];

    /// <summary>Places on the picture, from (0, 0), the lower left, to (1, 1).</summary>
    public Vec2[] Uvs = [];
    public Color[] Colors = [];
    public int[] Indices = [];

    /// <summary>Of a surface made of quads with a picture each: four corners and six indices belong to one. None on others, which show their material's.</summary>
    public Texture[]? Pictures;

    public int VertexCount;
    public int IndexCount;
}
