namespace Engine;

/// <summary>The top level of the object tree, and look-ups over all of it.</summary>
public static class Scene
{
    private static readonly List<SceneObject> Roots = [];
    private static readonly Dictionary<string, Action> Builders = new(StringComparer.Ordinal);
    private static string? requested;

    public static IReadOnlyList<SceneObject> TopLevel => Roots;

    /// <summary>Names a scene: what to build when it is loaded.</summary>
    public static void Define(string name, Action build) => Builders[name] = build;

    /// <summary>Takes place at the end of the frame: everything goes but kept objects, then the scene is built.</summary>
    public static void Load(string name) => requested = name;

    public static void Keep(SceneObject obj) => obj.IsKept = true;

    /// <summary>The oldest active object of that name.</summary>
    public static SceneObject? Find(string name)
    {
        SceneObject? oldest = null;
        foreach (var root in Roots)
            Find(root, name, ref oldest);
        return oldest;
    }

    private static void Find(SceneObject at, string name, ref SceneObject? oldest)
    {
        if (!at.Active)
            return;
        if (at.Name == name && (oldest is null || at.Id < oldest.Id))
            oldest = at;
        foreach (var child in at.ChildList)
            Find(child, name, ref oldest);
    }

    /// <summary>The first component of that class on an active object. Walks the scene: keep what it gives.</summary>
    public static T? FindComponent<T>() where T : class
    {
        foreach (var root in Roots)
        {
            if (root.GetInChildren<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>A copy with its whole tree. References inside the tree lead into the copy; its switch is the original's.</summary>
    public static SceneObject Clone(SceneObject obj, SceneObject? parent = null, bool keepWorld = false) => Cloner.Clone(obj, parent, keepWorld);

    internal static SceneObject[] RootSnapshot() => Roots.ToArray();
    internal static void AddRoot(SceneObject obj) => Roots.Add(obj);
    internal static void RemoveRoot(SceneObject obj) => Roots.Remove(obj);
    internal static int RootIndex(SceneObject obj) => Roots.IndexOf(obj);

    internal static void RunChange()
    {
        if (requested is null)
            return;
        string name = requested;
        requested = null;
        if (!Builders.TryGetValue(name, out var build))
        {
            Log.Error($"no scene is called {name}");
            return;
        }
        foreach (var root in RootSnapshot())
        {
            if (!root.IsKept)
                root.DestroyNow();
        }
        Guard.Call(build, $"scene {name}");
    }

    internal static void DestroyAll()
    {
        while (Roots.Count > 0)
            Roots[^1].DestroyNow();
        requested = null;
    }
}

/// <summary>Draw and collision layers by name, 0 to 31.</summary>
public static class Layers
{
    private static readonly List<string> Names = [];

    public static void Define(params string[] names)
    {
        Names.Clear();
        Names.AddRange(names);
    }

    /// <summary>-1 for an unknown name.</summary>
    public static int Index(string name) => Names.IndexOf(name);
}
