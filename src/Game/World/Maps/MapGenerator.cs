namespace ZyQ;

/// <summary>On the map's object: groups what stands on it.</summary>
public class MapGenerator : Component
{
    [Authored] public SceneObject StaticObstacles;
    [Authored] public SceneObject BrokenObstacles;
    [Authored] public SceneObject Grasses;

    private static MapGenerator _current;

    /// <summary>The one of the map now in the scene.</summary>
    public static MapGenerator current => _current.Alive() ?? (_current = Scene.FindComponent<MapGenerator>());

    protected override void OnCreated() => _current = this;

    /// <summary>Walls act through the grids alone.</summary>
    public void ClearStaticObstaclesAllCollider()
    {
        var colliders = new List<Collider2D>();
        StaticObstacles.Alive()?.GetAllInChildren(colliders, inactive: true);
        foreach (var collider in colliders)
            collider.DestroyNow();
    }
}
