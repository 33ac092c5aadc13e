namespace Engine;

/// <summary>A named place in the scene tree that carries components. Top level means: no parent.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private readonly List<SceneObject> children = [];
    private SceneObject? parent;
    private bool selfActive = true;

    internal bool IsDying;

    /// <summary>The copy of this object while its tree is being copied.</summary>
    internal SceneObject? CopyTarget;

    /// <summary>Set while a template is built on top of a nested one.</summary>
    internal bool IsCopyOfTemplate;

    /// <summary>A new object at the origin of the top level.</summary>
    public SceneObject(string name = "") : this(name, ui: false, attach: true)
    {
    }

    /// <summary>A new interface element: its place is a rectangle.</summary>
    public static SceneObject NewUi(string name, SceneObject? parent = null)
    {
        var made = new SceneObject(name, ui: true, attach: true);
        made.SetParent(parent, keepWorld: false);
        return made;
    }

    internal SceneObject(string name, bool ui, bool attach)
    {
        Name = name;
        Transform = ui ? new UiRect() : new Transform();
        Transform.Object = this;
        components.Add(Transform);
        if (!attach)
            return;
        Scene.AddRoot(this);
        Active = true;
    }

    public Transform Transform { get; }

    /// <summary>The transform of an interface element; none on others.</summary>
    public UiRect? Rect => Transform as UiRect;

    public int Layer { get; set; }

    /// <summary>Own switch.</summary>
    public bool SelfActive => selfActive;

    /// <summary>Own switch together with all ancestors.</summary>
    public bool Active { get; internal set; }

    /// <summary>Survives a change of the scene.</summary>
    public bool IsKept { get; internal set; }

    public SceneObject? Parent => parent;
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public int ChildCount => children.Count;
    public int Index => parent is null ? Scene.RootIndex(this) : parent.children.IndexOf(this);

    internal List<Component> ComponentList => components;
    internal List<SceneObject> ChildList => children;

    public void SetActive(bool on)
    {
        if (IsDestroyed || selfActive == on)
            return;
        selfActive = on;
        Lifecycle.Refresh(this);
    }

    internal void SetSelfActiveQuietly(bool on) => selfActive = on;

    public void SetParent(SceneObject? newParent, bool keepWorld = true)
    {
        if (IsDestroyed || newParent == parent || newParent is { IsDestroyed: true })
            return;
        for (var p = newParent; p is not null; p = p.parent)
        {
            if (p == this)
            {
                Log.Error($"{Name} can't become a child of itself");
                return;
            }
        }
        var world = keepWorld ? Transform.CaptureWorld() : default;
        Detach();
        Attach(newParent);
        if (keepWorld)
            Transform.RestoreWorld(world);
        else
            Transform.Follow();
        Lifecycle.Refresh(this);
    }

    internal void Attach(SceneObject? newParent)
    {
        parent = newParent;
        if (parent is null)
            Scene.AddRoot(this);
        else
            parent.children.Add(this);
    }

    internal void Detach()
    {
        if (parent is null)
            Scene.RemoveRoot(this);
        else
            parent.children.Remove(this);
        parent = null;
    }

    /// <summary>Last among its siblings: drawn above them on a canvas.</summary>
    public void MoveLast()
    {
        if (parent is null)
            return;
        parent.children.Remove(this);
        parent.children.Add(this);
    }

    /// <summary>The descendant at a path like "A/B": inactive ones too, exact names.</summary>
    public SceneObject? Child(string path)
    {
        var at = this;
        var rest = path.AsSpan();
        while (!rest.IsEmpty)
        {
            int slash = rest.IndexOf('/');
            var name = slash < 0 ? rest : rest[..slash];
            rest = slash < 0 ? [] : rest[(slash + 1)..];
            SceneObject? next = null;
            foreach (var child in at.children)
            {
                if (name.SequenceEqual(child.Name))
                {
                    next = child;
                    break;
                }
            }
            if (next is null)
                return null;
            at = next;
        }
        return at == this ? null : at;
    }

    /// <summary>An empty path is the object itself.</summary>
    public SceneObject? ChildOrSelf(string path) => path.Length == 0 ? this : Child(path);

    /// <summary>The first in component order; derived classes, interfaces and disabled components count.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in components)
        {
            if (type.IsInstanceOfType(component))
                return component;
        }
        return null;
    }

    public Component? Get(string className) => Types.FindComponent(className) is { } type ? Get(type) : null;

    public void GetAll<T>(List<T> into) where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                into.Add(found);
        }
    }

    /// <summary>Itself first, parents before children, in authored order.</summary>
    public T? GetInChildren<T>(bool inactive = false) where T : class
    {
        if (!inactive && !Active)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.GetInChildren<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    public void GetAllInChildren<T>(List<T> into, bool inactive = false) where T : class
    {
        if (!inactive && !Active)
            return;
        GetAll(into);
        foreach (var child in children)
            child.GetAllInChildren(into, inactive);
    }

    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    public T Add<T>(bool enabled = true) where T : Component => (T)Add(typeof(T), enabled);

    /// <summary>Created and activated inside the call.</summary>
    public Component Add(Type type, bool enabled = true)
    {
        var component = AddQuietly(type);
        component.Enabled = enabled;
        Lifecycle.Refresh(component);
        return component;
    }

    internal void AddQuietly(SceneObject child)
    {
        child.parent = this;
        children.Add(child);
    }

    internal Component AddQuietly(Type type)
    {
        if (typeof(Transform).IsAssignableFrom(type))
            return Transform;
        var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        component.Object = this;
        components.Add(component);
        return component;
    }

    /// <summary>At the end of the frame; alive until then.</summary>
    public void Destroy() => Lifecycle.DestroyLater(this, 0);
    public void Destroy(float seconds) => Lifecycle.DestroyLater(this, seconds);

    /// <summary>Inside the call, its callbacks and children included.</summary>
    public void DestroyNow() => Lifecycle.Destroy(this);
}
