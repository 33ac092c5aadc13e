namespace ZyQBase;

public class FSMState<T>
{
    private readonly Dictionary<string, FSMState<T>> transitions = new(StringComparer.Ordinal);

    public string id { get; set; }
    public FSM<T> fsm { get; set; }

    /// <summary>Allows the change to a state that is registered already.</summary>
    public bool AddTransition(FSMState<T> state)
    {
        if (transitions.TryAdd(state.id, state))
            return true;
        Log.Info("Cann't add transition! The " + id + " has contain the " + state.id + " state!");
        return false;
    }

    public bool CanTransition(string stateId) => transitions.ContainsKey(stateId);

    public virtual void Enter(T go) { }
    public virtual void Enter(T go, object[] p) { }
    public virtual void Tick(T go) { }
    public virtual void Exit(T go) { }
    public virtual void WriteLogicLog(T go) { }
}
