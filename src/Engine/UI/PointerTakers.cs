namespace Engine;

/// <summary>
/// The components that one kind of event goes to: all that take it on the nearest object that has any.
/// Who is switched off in between is out for good, even when it is back before the next event.
/// </summary>
internal sealed class PointerTakers<T>(Action<T, PointerEvent> call) where T : class
{
    private readonly List<(Component Component, int Activation)> takers = [];

    public SceneObject? Owner { get; private set; }

    public bool IsIntact
    {
        get
        {
            foreach (var (component, activation) in takers)
            {
                if (!component.IsLive || component.Activations != activation)
                    return false;
            }
            return true;
        }
    }

    public void Find(SceneObject? from)
    {
        Clear();
        Owner = Nearest(from);
        if (Owner is null)
            return;
        foreach (var component in Owner.ComponentList)
        {
            if (component is T && component.IsLive)
                takers.Add((component, component.Activations));
        }
    }

    public void Send(PointerEvent e)
    {
        for (int i = 0; i < takers.Count; i++)
        {
            var (component, activation) = takers[i];
            if (!component.IsLive || component.Activations != activation)
                continue;
            try
            {
                call((T)(object)component, e);
            }
            catch (Exception error)
            {
                Lifecycle.Report(component, typeof(T).Name[1..], error);
            }
        }
    }

    public void Clear()
    {
        takers.Clear();
        Owner = null;
    }

    public bool Has<TOther>()
    {
        foreach (var (component, _) in takers)
        {
            if (component is TOther)
                return true;
        }
        return false;
    }

    public static SceneObject? Nearest(SceneObject? from)
    {
        for (var at = from; at is not null; at = at.Parent)
        {
            foreach (var component in at.ComponentList)
            {
                if (component is T && component.IsLive)
                    return at;
            }
        }
        return null;
    }
}
