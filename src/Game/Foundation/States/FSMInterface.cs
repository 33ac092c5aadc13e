namespace ZyQBase;

/// <summary>A state machine for those who don't know whose it is.</summary>
public abstract class FSMInterface
{
    public abstract bool ChangeState(string stateID);
    public abstract bool ChangeState(string stateID, object[] p);
    public abstract bool IsCurState(string stateId);
    public abstract bool CanChangeState(string stateId);
}
