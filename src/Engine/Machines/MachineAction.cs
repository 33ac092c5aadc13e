namespace Engine;

/// <summary>
/// One step of a state. Its fields are set from the machine's text and survive visits.
/// An action that neither finishes nor sends an event just stays.
/// </summary>
public abstract class MachineAction
{
    private readonly List<Action> held = [];
    private string? lastTold;

    public Machine Machine { get; internal set; } = null!;

    /// <summary>The object that carries the machine.</summary>
    public SceneObject Owner => Machine.Object;

    /// <summary>The state that holds this action.</summary>
    public string StateName => State.Def.Name;

    /// <summary>Done with the current visit of its state.</summary>
    public bool IsFinished { get; internal set; }

    internal MachineState State { get; set; } = null!;
    internal bool Entered { get; set; }

    /// <summary>It failed in this visit: it stays unfinished and is only called to leave.</summary>
    internal bool Failed { get; set; }

    /// <summary>False spares the call of <see cref="Update"/> while there is nothing to do.</summary>
    internal virtual bool WantsUpdate => true;

    internal bool IsDue => Entered && !IsFinished && !Failed && WantsUpdate;

    /// <summary>Defaults, before the authored values are read.</summary>
    public virtual void Reset() { }

    /// <summary>Once for each copy, when its machine is made in the running program.</summary>
    public virtual void Init() { }

    /// <summary>At each entry of the state, in the order of its actions.</summary>
    public virtual void Enter() { }

    /// <summary>Each drawn frame after that of the entry, until finished. Costs nothing unless overridden.</summary>
    public virtual void Update() { }

    /// <summary>When the state is left, if this action was entered. Events that it sends are dropped.</summary>
    public virtual void Exit() { }

    /// <summary>When the machine is destroyed.</summary>
    public virtual void Dispose() { }

    /// <summary>What is wrong with the authored values; shown when the machine is loaded.</summary>
    public virtual string? ErrorCheck() => null;

    protected void Finish()
    {
        IsFinished = true;
        Machine.OnActionFinished();
    }

    /// <summary>To this action's own machine. Empty sends nothing.</summary>
    protected void Send(MachineEvent? e)
    {
        if (e is not null)
            Machine.Take(e, own: true);
    }

    /// <summary>
    /// What a listener does when its hour comes: the machine enters the listener's state, wherever it is,
    /// and the event is judged there. Without an event the action only finishes.
    /// </summary>
    protected void Fire(MachineEvent? e)
    {
        if (e is null)
        {
            Finish();
            return;
        }
        Machine.SwitchTo(State);
        Send(e);
    }

    /// <summary>Keeps the way to undo something, such as taking back a listener. It is done by <see cref="Release"/> or, at the latest, when the machine is destroyed.</summary>
    protected void Hold(Action undo) => held.Add(undo);

    protected void Listen(Signal signal, Action answer)
    {
        signal.Add(answer);
        Hold(() => signal.Remove(answer));
    }

    protected void Listen<T>(Signal<T> signal, Action<T> answer)
    {
        signal.Add(answer);
        Hold(() => signal.Remove(answer));
    }

    protected void Release()
    {
        for (int i = held.Count - 1; i >= 0; i--)
            Guard.Call(held[i], "undo of an action");
        held.Clear();
    }

    /// <summary>What an action says again and again, each frame perhaps, is written once.</summary>
    protected void LogError(string text) => Tell(text, Log.Error);

    /// <summary>For what may be meant, but deserves a look while a screen is made.</summary>
    protected void LogHint(string text) => Tell(text, Log.Info);

    private void Tell(string text, Action<string> log)
    {
        if (IsNews(text))
            log($"{text} ({Machine.Where(this)})");
    }

    /// <summary>False for what this action said last.</summary>
    protected bool IsNews(string text)
    {
        if (text == lastTold)
            return false;
        lastTold = text;
        return true;
    }

    internal void End()
    {
        Release();
        Dispose();
    }
}
