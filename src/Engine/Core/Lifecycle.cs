/*
 * Keeps component callbacks in step with the state of their objects. A switch ends in Refresh,
 * which marks the tree and then creates, activates or deactivates the components concerned.
 * Activation enters a component in the per-frame lists and, until it has started, in Starts, which
 * RunStarts works off. Destruction happens inside Destroy or is queued by DestroyLater until
 * RunDestroys. WasCreated, IsLive, WasStarted and IsDying are set before the callback they belong
 * to, so a callback may switch or destroy objects without causing a second call.
 */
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
    /// <summary>
    /// Emptied lists for Refresh to use again. A callback can switch another object and so enter
    /// Refresh while an outer call still walks its list, so each call takes its own.
    /// </summary>
    private static readonly Stack<List<Component>> Spare = new();

    /// <summary>Brings an object and all below it in line with its own switch and its ancestors'.</summary>
    public static void Refresh(SceneObject root)
    {
        // An object switched on below an inactive parent comes out as off here, so nothing happens
        // until the parent's own Refresh reaches it through Mark.
        bool on = root.SelfActive && !root.IsDestroyed && (root.Parent is null || root.Parent.Active);
        if (root.Active == on)
            return;
        var affected = Spare.Count > 0 ? Spare.Pop() : [];
        // The flags of the tree are set before the first callback, so callbacks see its new state.
        Mark(root, on, affected);
        if (on)
        {
            // A pass of its own, so that the components of the tree have had OnCreated before this
            // method activates the first of them.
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
        // A disabled component on an active object still gets OnCreated; only its activation waits
        // for the switch.
        if (component.Object.Active)
            Create(component);
        // Each of the two checks for itself whether it applies, so the new state needs no test
        // here.
        Activate(component);
        Deactivate(component);
    }

    private static void Mark(SceneObject at, bool on, List<Component> affected)
    {
        at.Active = on;
        affected.AddRange(at.ComponentList);
        foreach (var child in at.ChildList)
        {
            // A child that is switched off itself stays off with its subtree; its own Refresh does
            // the work once it is switched on.
            if (child.SelfActive && child.Active != on)
                Mark(child, on, affected);
        }
    }

    private static void Create(Component component)
    {
        if (component.WasCreated || component.IsDestroyed)
            return;
        component.WasCreated = true;
        Call(component, static c => c.OnCreated(), nameof(Component.OnCreated));
    }

    private static void Activate(Component component)
    {
        if (component.IsLive || !component.IsActive || !component.WasCreated)
            return;
        component.IsLive = true;
        component.Activations++;
        // StartPending keeps a component from being queued twice when it goes off and on again
        // before RunStarts.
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
        Call(component, static c => c.OnActivated(), nameof(Component.OnActivated));
    }

    private static void Deactivate(Component component)
    {
        // IsDying lets through a component that is destroyed alone: it is still enabled on an
        // active object, so IsActive would otherwise keep it live.
        if (!component.IsLive || (component.IsActive && !component.IsDying))
            return;
        component.IsLive = false;
        Updates.Remove(component);
        LateUpdates.Remove(component);
        PhysicsSteps.Remove(component);
        Call(component, static c => c.OnDeactivated(), nameof(Component.OnDeactivated));
    }

    /// <summary>Starts what is active and not started yet, until none is left.</summary>
    public static void RunStarts()
    {
        // Count is read anew each round, so what an OnStart activates is appended and started in
        // this same run.
        for (int i = 0; i < Starts.Count; i++)
        {
            var component = Starts[i];
            // Cleared even if the component is off by now and gets skipped, so that its next
            // activation can queue it again.
            component.StartPending = false;
            if (!component.IsLive || component.WasStarted)
                continue;
            component.WasStarted = true;
            if ((component.Callbacks & Callbacks.Start) != 0)
                Call(component, static c => c.OnStart(), nameof(Component.OnStart));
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

    /// <summary>Every live component that wants to hear of it.</summary>
    public static void Tell(Callbacks what, Action<Component> callback)
    {
        // Collected before the first call, so callbacks may change the tree. IsLive is asked at
        // each component's turn, which leaves out those switched off meanwhile.
        var all = new List<Component>();
        foreach (var root in Scene.RootSnapshot())
            root.GetAllInChildren(all);
        string name = $"On{what}";
        foreach (var component in all)
        {
            if (component.IsLive && (component.Callbacks & what) != 0)
                Call(component, callback, name);
        }
    }

    public static void DestroyLater(EngineObject target, float seconds)
    {
        if (target.IsDestroyed)
            return;
        // A delay of zero or less means the next RunDestroys; a longer one is measured in game
        // time.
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
            // Also drops targets that were destroyed in some other way before they were due.
            Delayed.RemoveAll(static d => d.Target.IsDestroyed);
        }
        // Runs up to the growing Count: what an OnDestroyed adds to Deferred still goes in this
        // run.
        for (int i = 0; i < Deferred.Count; i++)
            Destroy(Deferred[i]);
        Deferred.Clear();
    }

    /// <summary>
    /// Does nothing for a Transform alone or for other kinds of engine object.
    /// </summary>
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
        // Switches the whole tree off first, so its OnDeactivated calls come before the
        // OnDestroyed calls made below.
        Refresh(target);
        while (target.ChildList.Count > 0)
            Destroy(target.ChildList[0], target);
        // The object's own components end after its children, last in the list first. End leaves
        // the list itself unchanged.
        for (int i = target.ComponentList.Count - 1; i >= 0; i--)
            End(target.ComponentList[i]);
        target.Detach();
        // Set last, so the object still counts as existing while its components get OnDestroyed.
        target.IsDestroyed = true;
    }

    /// <summary>
    /// Takes the child off the list even when Destroy returns at once, since the caller loops until
    /// the list is empty.
    /// </summary>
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
        // OnDestroyed pairs with OnCreated: a component whose object was never active gets
        // neither.
        if (component.WasCreated)
            Call(component, static c => c.OnDestroyed(), nameof(Component.OnDestroyed));
        component.IsDestroyed = true;
    }

    /// <summary>
    /// Empties the queues without any callback; the flags on the components stay as they are.
    /// </summary>
    public static void Reset()
    {
        Updates.Clear();
        LateUpdates.Clear();
        PhysicsSteps.Clear();
        Starts.Clear();
        Delayed.Clear();
        Deferred.Clear();
    }

    /// <summary>An error ends this call only.</summary>
    public static void Call(Component component, Action<Component> callback, string name)
    {
        try
        {
            callback(component);
        }
        catch (Exception e)
        {
            // Logged and not passed on, so loops over components reach the next one and Refresh
            // gets to put its list back in Spare.
            Report(component, name, e);
        }
    }

    public static void Report(Component component, string callback, Exception e) =>
        Log.Error($"{component.GetType().Name}.{callback} of '{component.Name}': {e}");
}
