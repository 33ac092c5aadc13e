namespace ZyQBase;

/// <summary>Named states of one owner. A change succeeds only along the transitions that the current state lists.</summary>
public class FSM<T> : FSMInterface
{
    private readonly Dictionary<string, FSMState<T>> states = new(StringComparer.Ordinal);
    private T owner;

    protected FSMState<T> mCurState;
    protected FSMState<T> mPreState;

    public FSMState<T> CurState => mCurState;

    public void BindObject(T go) => owner = go;

    public FSMState<T> RegistState(string stateId, FSMState<T> state)
    {
        if (states.ContainsKey(stateId))
        {
            Log.Info("Cann't regist state!The " + stateId + " has exist!");
            return null;
        }
        state.id = stateId;
        state.fsm = this;
        states.Add(stateId, state);
        return state;
    }

    public void SetDefaultState(FSMState<T> state)
    {
        mCurState = state;
        state.Enter(owner);
    }

    public override bool ChangeState(string stateID)
    {
        if (!Leave(stateID))
            return false;
        mCurState.Enter(owner);
        return true;
    }

    public override bool ChangeState(string stateID, object[] p)
    {
        if (!Leave(stateID))
            return false;
        mCurState.Enter(owner, p);
        return true;
    }

    public override bool IsCurState(string stateId) => mCurState.id == stateId;
    public override bool CanChangeState(string stateId) => mCurState.CanTransition(stateId);
    public void Tick() => mCurState?.Tick(owner);

    private bool Leave(string stateID)
    {
        if (!states.TryGetValue(stateID, out var target))
        {
            Log.Info("No state: " + stateID + "!");
            return false;
        }
        if (!mCurState.CanTransition(stateID))
            return false;
        mCurState.Exit(owner);
        mPreState = mCurState;
        mCurState = target;
        return true;
    }
}
