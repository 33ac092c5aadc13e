using Engine;

namespace Desktop.Scenes;

/// <summary>
/// Something to look at by itself: a unit, a screen, an effect. Each class here is a scene of its own name; the window opens it
/// with --scene NAME, and tests build the same class on a headless host.
/// </summary>
public abstract class TestScene
{
    private static readonly SortedDictionary<string, Type> Known = Collect();

    public static IEnumerable<string> Names => Known.Keys;

    public static TestScene? Find(string name) =>
        Known.TryGetValue(name, out var type) ? (TestScene)Activator.CreateInstance(type)! : null;

    public abstract void Build();

    /// <summary>What a frame of the scene has to show, and whether this one does.</summary>
    public virtual IEnumerable<(string What, bool Ok)> Check(Screenshot picture) => [];

    /// <summary>A canvas for the reference screen.</summary>
    protected static SceneObject NewCanvas(string name = "Canvas")
    {
        var canvas = SceneObject.NewUi(name);
        canvas.Add<CanvasScaler>();
        canvas.Add<Canvas>();
        return canvas;
    }

    /// <summary>An interface element; the place is that of its middle, from the middle of its parent.</summary>
    protected static T NewElement<T>(SceneObject parent, string name, float x, float y, float width, float height) where T : Component
    {
        var element = SceneObject.NewUi(name, parent);
        element.Rect!.Anchored = new Vec2(x, y);
        element.Rect.SizeDelta = new Vec2(width, height);
        return element.Add<T>();
    }

    private static SortedDictionary<string, Type> Collect()
    {
        var known = new SortedDictionary<string, Type>(StringComparer.OrdinalIgnoreCase);
        foreach (var type in typeof(TestScene).Assembly.GetTypes())
        {
            if (type.IsSubclassOf(typeof(TestScene)) && !type.IsAbstract)
                known.Add(type.Name, type);
        }
        return known;
    }
}
