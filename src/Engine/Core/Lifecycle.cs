namespace Engine;

/// <summary>
/// Who is created, active and started, and the calls of each drawn frame.
/// Calls go out in the order of the classes' update numbers, then of activation.
/// </summary>
internal static class Lifecycle
{
    private static readonly CallList Updates = new(0, nameof(Component.OnUpdate), static c => c.OnUpdate());
    private static readonly CallList LateUpdates = new(1, nameof(Component.OnLateUpdate), static c => c.OnLateUpdate());
    private static readonly CallList PhysicsSteps = new(2, nameof(Component.OnPhysicsStep), static c => c.OnPhysicsStep());
    private static readonly List<Component> Starts = [];
    private static readonly List<(EngineObject Target, double Due)> Delayed = [];
    private static readonly List<EngineObject> Deferred = [];
    private static readonly Stack<List<Component>> Spare = new();

    /// <summary>Brings an object and all below it in line with its own switch and its ancestors'.</summary>
    public static void Refresh(SceneObject root)
    {
        bool on = root.SelfActive && !root.IsDestroyed && (root.Parent is null || root.Parent.Active);
        if (root.Active == on)
            return;
        var affected = Spare.Count > 0 ? Spare.Pop() : [];
        Mark(root, on, affected);
        if (on)
        {
            foreach (var component in affected)
                Create(component);
            foreach (var component in affected)
                Activate(component);
        }
        else
        {
            foreach (var component in affected)
                Deactivate(component);
        }
        affected.Clear();
        Spare.Push(affected);
    }

    /// <summary>Brings one component in line after it was added or switched.</summary>
    public static void Refresh(Component component)
    {
        if (component.Object.Active)
            Create(component);
        Activate(component);
        Deactivate(component);
    }

    private static void Mark(SceneObject at, bool on, List<Component> affected)
    {
        at.Active = on;
        affected.AddRange(at.ComponentList);
        foreach (var child in at.ChildList)
        {
            if (child.SelfActive && child.Active != on)
                Mark(child, on, affected);
        }
    }

    private static void Create(Component component)
    {
        if (component.WasCreated || component.IsDestroyed)
            return;
        component.WasCreated = true;
        try
        {
            component.OnCreated();
        }
        catch (Exception e)
        {
            Report(component, nameof(Component.OnCreated), e);
        }
    }

    private static void Activate(Component component)
    {
        if (component.IsLive || !component.IsActive || !component.WasCreated)
            return;
        component.IsLive = true;
        component.Activations++;
        if (!component.WasStarted && !component.StartPending)
        {
            component.StartPending = true;
            Starts.Add(component);
        }
        if ((component.Callbacks & Callbacks.PerFrame) != 0)
        {
            if ((component.Callbacks & Callbacks.Update) != 0)
                Updates.Add(component);
            if ((component.Callbacks & Callbacks.LateUpdate) != 0)
                LateUpdates.Add(component);
            if ((component.Callbacks & Callbacks.PhysicsStep) != 0)
                PhysicsSteps.Add(component);
        }
        try
        {
            component.OnActivated();
        }
        catch (Exception e)
        {
            Report(component, nameof(Component.OnActivated), e);
        }
    }

    private static void Deactivate(Component component)
    {
        if (!component.IsLive || (component.IsActive && !component.IsDying))
            return;
        component.IsLive = false;
        Updates.Remove(component);
        LateUpdates.Remove(component);
        PhysicsSteps.Remove(component);
        try
        {
            component.OnDeactivated();
        }
        catch (Exception e)
        {
            Report(component, nameof(Component.OnDeactivated), e);
        }
    }

    /// <summary>Starts what is active and not started yet, until none is left.</summary>
    public static void RunStarts()
    {
        for (int i = 0; i < Starts.Count; i++)
        {
            var component = Starts[i];
            component.StartPending = false;
            if (!component.IsLive || component.WasStarted)
                continue;
            component.WasStarted = true;
            if ((component.Callbacks & Callbacks.Start) == 0)
                continue;
            try
            {
                component.OnStart();
            }
            catch (Exception e)
            {
                Report(component, nameof(Component.OnStart), e);
            }
        }
        Starts.Clear();
    }

    /// <summary>For components that know when they have nothing to do. One that is listed anew comes last in its order.</summary>
    public static void SetUpdating(Component component, bool on)
    {
        if (on && component.IsLive)
            Updates.Add(component);
        else
            Updates.Remove(component);
    }

    public static void RunUpdates() => Updates.Run();
    public static void RunLateUpdates() => LateUpdates.Run();
    public static void RunPhysicsSteps() => PhysicsSteps.Run();

    public static void Tell(Callbacks what, bool value)
    {
        var all = new List<Component>();
        foreach (var root in Scene.RootSnapshot())
            root.GetAllInChildren(all);
        foreach (var component in all)
        {
            if (!component.IsLive || (component.Callbacks & what) == 0)
                continue;
            try
            {
                if (what == Callbacks.Quit)
                    component.OnQuit();
                else if (what == Callbacks.Pause)
                    component.OnPause(value);
                else
                    component.OnFocus(value);
            }
            catch (Exception e)
            {
                Report(component, what.ToString(), e);
            }
        }
    }

    public static void DestroyLater(EngineObject target, float seconds)
    {
        if (target.IsDestroyed)
            return;
        if (seconds > 0)
            Delayed.Add((target, Clock.GameTime + seconds));
        else
            Deferred.Add(target);
    }

    public static void RunDestroys()
    {
        if (Delayed.Count > 0)
        {
            for (int i = 0; i < Delayed.Count; i++)
            {
                if (Delayed[i].Due <= Clock.GameTime)
                    Destroy(Delayed[i].Target);
            }
            Delayed.RemoveAll(static d => d.Target.IsDestroyed);
        }
        for (int i = 0; i < Deferred.Count; i++)
            Destroy(Deferred[i]);
        Deferred.Clear();
    }

    public static void Destroy(EngineObject target)
    {
        if (target is SceneObject sceneObject)
            Destroy(sceneObject);
        else if (target is Component component and not Transform)
            Destroy(component);
    }

    private static void Destroy(SceneObject target)
    {
        if (target.IsDestroyed || target.IsDying)
            return;
        target.IsDying = true;
        target.SetSelfActiveQuietly(false);
        Refresh(target);
        while (target.ChildList.Count > 0)
            Destroy(target.ChildList[0], target);
        for (int i = target.ComponentList.Count - 1; i >= 0; i--)
            End(target.ComponentList[i]);
        target.Detach();
        target.IsDestroyed = true;
    }

    private static void Destroy(SceneObject child, SceneObject parent)
    {
        Destroy(child);
        // A child that is already dying further up the call stack takes itself out later.
        parent.ChildList.Remove(child);
    }

    private static void Destroy(Component target)
    {
        if (target.IsDestroyed || target.IsDying)
            return;
        target.IsDying = true;
        Deactivate(target);
        End(target);
        target.Object.ComponentList.Remove(target);
    }

    private static void End(Component component)
    {
        if (component.IsDestroyed)
            return;
        component.IsDying = true;
        Deactivate(component);
        Routines.StopAll(component);
        if (component.WasCreated)
        {
            try
            {
                component.OnDestroyed();
            }
            catch (Exception e)
            {
                Report(component, nameof(Component.OnDestroyed), e);
            }
        }
        component.IsDestroyed = true;
    }

    public static void Reset()
    {
        Updates.Clear();
        LateUpdates.Clear();
        PhysicsSteps.Clear();
        Starts.Clear();
        Delayed.Clear();
        Deferred.Clear();
    }

    public static void Report(Component component, string callback, Exception e) =>
        Log.Error($"{component.GetType().Name}.{callback} of '{component.Name}': {e}");

    /// <summary>Components that take one kind of call. A pass reaches those that were listed when it began.</summary>
    private sealed class CallList(int place, string name, Action<Component> call)
    {
        private readonly List<Band> bands = [];

        private sealed class Band(int order)
        {
            public readonly int Order = order;
            public readonly List<Component?> Items = [];
            public int Holes;
            public bool Running;
        }

        public void Add(Component component)
        {
            if (component.Places[place] >= 0)
                return;
            var band = Find(component.UpdateOrder);
            component.Places[place] = band.Items.Count;
            band.Items.Add(component);
        }

        public void Remove(Component component)
        {
            int index = component.Places[place];
            if (index < 0)
                return;
            component.Places[place] = -1;
            var band = Find(component.UpdateOrder);
            band.Items[index] = null;
            band.Holes++;
        }

        public void Run()
        {
            for (int b = 0; b < bands.Count; b++)
            {
                var band = bands[b];
                if (band.Running)
                    continue;
                band.Running = true;
                int count = band.Items.Count;
                for (int i = 0; i < count; i++)
                {
                    var component = band.Items[i];
                    if (component is null || !component.WasStarted)
                        continue;
                    try
                    {
                        call(component);
                    }
                    catch (Exception e)
                    {
                        Report(component, name, e);
                    }
                }
                band.Running = false;
                if (band.Holes > 0)
                    Close(band);
                // A call may have opened an earlier band, which moved this one on.
                while (b < bands.Count && bands[b] != band)
                    b++;
            }
        }

        public void Clear() => bands.Clear();

        private void Close(Band band)
        {
            int kept = 0;
            for (int i = 0; i < band.Items.Count; i++)
            {
                var component = band.Items[i];
                if (component is null)
                    continue;
                component.Places[place] = kept;
                band.Items[kept++] = component;
            }
            band.Items.RemoveRange(kept, band.Items.Count - kept);
            band.Holes = 0;
        }

        private Band Find(int order)
        {
            int i = 0;
            while (i < bands.Count && bands[i].Order < order)
                i++;
            if (i == bands.Count || bands[i].Order != order)
                bands.Insert(i, new Band(order));
            return bands[i];
        }
    }
}
