using ZyQBase;

namespace ZyQ;

public partial class GrassManager
{
    private readonly List<Grass> closetGrasses = new();

    /// <summary>The bush that holds the point, broken or not.</summary>
    public Grass GetGrassByPos(Vec2 pos) => default /*shape*/;
    public Grass GetClosetGrassInRange(FixVector2 pos, Fix64 range) => default /*shape*/;
    public Grass GetClosetGrass(FixVector2 pos, List<Grass> grasses, Fix64 sqrRange) => default /*shape*/;

    /// <summary>Builds the index from the bushes in the scene.</summary>
    public void EditorBuild() { /*shape*/ }
}
