namespace Engine;

/// <summary>
/// A state machine on a scene object. An object may carry several; their order is kept.
/// This part holds what others see of it and when it lives; how states change stands in the part beside it.
/// </summary>
public sealed partial class Machine : Component
{
    private static readonly List<Machine> Live = [];
    private static readonly Stack<List<Machine>> SpareLists = new();

    private MachineDef? def;
    private Variable[] cells = [];
    private MachineState[] states = [];
    private MachineState? kept;
    private bool isSwitchedOff;
    private bool isMade;

    [Authored]
    public MachineDef? Def
    {
        get => def;
        set
        {
            if (isMade)
                throw new InvalidOperationException($"the machine '{MachineName}' already runs");
            def = value;
            cells = def is null ? [] : Array.ConvertAll(def.Variables, static v => v.Create());
        }
    }

    public string MachineName => def is null ? "" : def.Name;
    public string ActiveState => active is null ? "" : active.Def.Name;
    public bool Started { get; private set; }

    /// <summary>It ran to its end; it may be started again.</summary>
    public bool Finished { get; private set; }

    /// <summary>The machine that runs this one inside a state of its own.</summary>
    public Machine? ParentMachine { get; private set; }

    /// <summary>Set before sending; read by the actions that the event leads to.</summary>
    public static EventData EventData;

    private bool CanRun => ParentMachine is null ? IsLive : !isSwitchedOff && ParentMachine.CanRun;

    /// <summary>An empty name is the first machine of the object.</summary>
    public static Machine? Find(SceneObject? obj, string name = "")
    {
        if (obj.Alive() is null)
            return null;
        foreach (var component in obj!.ComponentList)
        {
            if (component is Machine machine && (string.IsNullOrEmpty(name) || machine.MachineName == name))
                return machine;
        }
        return null;
    }

    /// <summary>The machine's own variable, or the global one that it would hide; none if neither is declared.</summary>
    public Variable? Variable(string name)
    {
        int at = def is null ? -1 : def.FindVariable(name);
        return at >= 0 ? cells[at] : Globals.Find(name);
    }

    /// <summary>While none of its actions runs, the change of state happens before this returns. An event that leads nowhere is dropped.</summary>
    public void Send(string eventName)
    {
        if (MachineEvent.Find(eventName) is { } e)
            Take(e, own: false);
    }

    public void Send(MachineEvent e) => Take(e, own: false);

    /// <summary>Whether the event would lead anywhere now.</summary>
    public bool Hears(string eventName) => MachineEvent.Find(eventName) is { } e && Find(e) is not null;

    /// <summary>At once, also from within an action, and also into the active state.</summary>
    public void SwitchState(string state)
    {
        int at = def is null ? -1 : def.FindState(state);
        if (at < 0)
            Log.Error($"the machine '{MachineName}' of '{Name}' has no state '{state}'");
        else if (Make())
            SwitchTo(states[at]);
    }

    /// <summary>To every enabled machine on active objects; with an object only there, and below it if asked.</summary>
    public static void Broadcast(string eventName, SceneObject? obj = null, bool children = false, Machine? except = null)
    {
        if (MachineEvent.Find(eventName) is not { } e)
            return;
        // Machines that wake or go during the calls don't change who hears it.
        var hearers = SpareLists.Count > 0 ? SpareLists.Pop() : [];
        foreach (var machine in Live)
        {
            if (machine != except && (obj is null || machine.Object == obj || children && IsBelow(machine.Object, obj)))
                hearers.Add(machine);
        }
        foreach (var machine in hearers)
            machine.Take(e, own: false);
        hearers.Clear();
        SpareLists.Push(hearers);
    }

    private static bool IsBelow(SceneObject at, SceneObject above)
    {
        for (var parent = at.Parent; parent is not null; parent = parent.Parent)
        {
            if (parent == above)
                return true;
        }
        return false;
    }

    /// <summary>Runs the start state at once, unless it has started already.</summary>
    public void Start()
    {
        if (!Started && CanRun && Make())
            Begin(states[0]);
    }

    /// <summary>Ends it from within: the state is left and the machine counts as finished.</summary>
    public void End()
    {
        if (!Started)
            return;
        Stop();
        Finished = true;
        ParentMachine?.Wake();
    }

    /// <summary>Leaves the active state. The next start begins anew.</summary>
    public void Stop()
    {
        int mine = ++visit;
        Leave(mine);
        if (visit != mine)
            return;
        active = parked = null;
        Started = false;
        // Emptied, not removed: calls further up the stack know theirs by their places.
        for (int i = 0; i < waiting.Count; i++)
            waiting[i] = default;
        Rest();
    }

    /// <summary>An inner machine takes part again after <see cref="Disable"/>.</summary>
    public void Enable() => isSwitchedOff = false;

    public void Disable()
    {
        Stop();
        isSwitchedOff = true;
    }

    internal Machine MakeSub(MachineDef from)
    {
        var sub = new Machine { Object = Object, ParentMachine = this, Def = from, isSwitchedOff = true };
        sub.Make();
        return sub;
    }

    /// <summary>Action copies are made once, before the machine first runs.</summary>
    private bool Make()
    {
        if (isMade || def is null)
            return isMade;
        isMade = true;
        var reader = new MachineFields(this);
        states = Array.ConvertAll(def.States, s => new MachineState(s, this, reader));
        foreach (var state in states)
        {
            foreach (var action in state.Actions)
                Invoke(action, Moment.Init);
        }
        // An event that was sent so early has nobody to hear it.
        waiting.Clear();
        return true;
    }

    /// <summary>Reads every field once and tells what the actions find wrong with their values.</summary>
    internal void Check()
    {
        var reader = new MachineFields(this);
        foreach (var state in def!.States)
        {
            var trial = new MachineState(state, this, reader);
            for (int i = 0; i < trial.Actions.Length; i++)
            {
                if (state.Actions[i].IsRight && trial.Actions[i].ErrorCheck() is { Length: > 0 } wrong)
                    Assets.Complain(state.Actions[i].Node.Error(wrong));
            }
        }
    }

    internal void Discard()
    {
        foreach (var state in states)
        {
            foreach (var action in state.Actions)
                Invoke(action, Moment.Dispose);
        }
        states = [];
        Started = false;
    }

    internal string Where(MachineAction? action) =>
        $"machine '{MachineName}' of '{(Object is null ? "" : Object.Name)}'{(action is null ? "" : $", state '{action.StateName}', action {action.GetType().Name}")}";

    protected internal override void OnCreated() => Make();

    protected internal override void OnActivated()
    {
        Live.Add(this);
        IsAwake = true;
        if (WasStarted && Make())
            Begin(def!.KeepsState && kept is not null ? kept : states[0]);
    }

    protected internal override void OnStart()
    {
        if (!Finished)
            Start();
        if (!Started)
            Rest();
    }

    protected internal override void OnUpdate() => Step();

    protected internal override void OnDeactivated()
    {
        Live.Remove(this);
        kept = active;
        Stop();
    }

    protected internal override void OnDestroyed() => Discard();
}

/// <summary>A state as one machine runs it, with action copies of its own.</summary>
internal sealed class MachineState
{
    private static readonly Dictionary<Type, bool> Updates = [];

    public MachineState(StateDef def, Machine machine, MachineFields reader)
    {
        Def = def;
        Actions = new MachineAction[def.Actions.Length];
        for (int i = 0; i < Actions.Length; i++)
        {
            var action = (MachineAction)Activator.CreateInstance(def.Actions[i].Type, nonPublic: true)!;
            action.Machine = machine;
            action.State = this;
            action.Reset();
            def.Actions[i].Apply(action, reader);
            Actions[i] = action;
        }
        Updating = Array.FindAll(Actions, static a => HasUpdate(a.GetType()));
    }

    public StateDef Def { get; }
    public MachineAction[] Actions { get; }

    /// <summary>Those that do something each frame.</summary>
    public MachineAction[] Updating { get; }

    private static bool HasUpdate(Type type)
    {
        if (!Updates.TryGetValue(type, out bool has))
            Updates[type] = has = type.GetMethod(nameof(MachineAction.Update), Type.EmptyTypes)!.DeclaringType != typeof(MachineAction);
        return has;
    }
}
