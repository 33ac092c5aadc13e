namespace ZyQBase;

/// <summary>The cells that a circle covers, each with the way back to the centre and the distance from it.</summary>
public class ActorCollider
{
    public readonly List<int> offsetX = new();
    public readonly List<int> offsetY = new();
    public readonly List<Vec2> normals = new();
    public readonly List<float> distances = new();

    public int GridCount => offsetX.Count;

    /// <summary>For the cell size of the map loaded last.</summary>
    public void Build(float colliderRadius) { /*shape*/ }
}
