namespace ContentCompiler.Building;

/// <summary>Assets that a mistake kept from being made: whoever names them has made none, and hears of his own mistakes in the same build.</summary>
internal sealed class Unmade
{
    private readonly HashSet<string> rooms = new(StringComparer.Ordinal);
    private readonly HashSet<string> assets = new(StringComparer.Ordinal);

    public void Add(SourceFile source)
    {
        rooms.Add(source.Room);
        assets.Add(source.Asset);
        // Pools know templates without their folders.
        assets.Add(source.Asset[(source.Asset.LastIndexOf('/') + 1)..]);
    }

    public bool HasRoom(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
        {
            if (rooms.Contains(name))
                return true;
        }
        return false;
    }

    public bool Holds(string kind, string path) =>
        assets.Contains(path) || IsPainted(kind, path) && HasRoom("art", "maps", "portraits", "characters", "materials");

    /// <summary>Maps and portraits are made of other pictures, and pictures lie on common pages: one mistake costs many.</summary>
    private static bool IsPainted(string kind, string path) =>
        kind is "sprite" or "grid" or "clip" or "asset" || path.StartsWith("Prefab/Map/", StringComparison.Ordinal);
}
