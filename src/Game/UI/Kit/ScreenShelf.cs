namespace ZyQ;

/// <summary>Holds the screens that states show. One that the next state shows as well stays as it is.</summary>
public class ScreenShelf : Component
{
    /// <summary>The child of the machines' object that holds the screens; the object itself without one.</summary>
    private const string Holder = "Screens";

    private readonly Dictionary<string, SceneObject> made = new();
    private readonly List<SceneObject> left = new();

    public static ScreenShelf Of(SceneObject owner)
    {
        var holder = owner.Child(Holder).Alive() ?? owner;
        return holder.Get<ScreenShelf>().Alive() ?? holder.Add<ScreenShelf>();
    }

    /// <summary>Shows a screen above the others. None when there is no such template.</summary>
    public SceneObject Open(string path)
    {
        if (!made.TryGetValue(path, out var screen) || screen.Alive() is null)
        {
            if (Assets.Load<Template>(path) is not { } template)
                return null;
            made[path] = screen = Assets.Instantiate(template, Object);
            screen.Name = template.Name;
        }
        left.Remove(screen);
        screen.MoveLast();
        screen.SetActive(true);
        return screen;
    }

    /// <summary>Hides it with the end of the frame, unless it is opened again until then.</summary>
    public void Close(SceneObject screen) => left.Add(screen);

    protected override void OnLateUpdate()
    {
        foreach (var screen in left)
            screen.Alive()?.SetActive(false);
        left.Clear();
    }
}
