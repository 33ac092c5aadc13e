namespace Engine;

/// <summary>Corners, texture places and colours of a drawn surface.</summary>
public sealed class Mesh : EngineObject
{
    public Vec3[] Vertices = [];
    public Vec2[] Uvs = [];
    public Color[] Colors = [];
    public int[] Indices = [];
    public int VertexCount;
    public int IndexCount;
}
