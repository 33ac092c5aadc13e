using ZyQBase;

namespace ZyQ;

/// <summary>Turns an event of the battle into one of the machine. Kinds that read the arguments derive from this.</summary>
public class ListenGameEventBase : MachineAction
{
    /// <summary>A key of <see cref="ZyQEvent"/>.</summary>
    [Authored] public int gameEvent;

    [Authored] public string sendEvent;

    /// <summary>Off: the event also pulls the machine back after the state was left.</summary>
    [Authored] public Param<bool> resetOnExit = true;

    protected bool hasListener;

    public override void Reset() { /*shape*/ }

    public override void Enter() { /*shape*/ }

    public override void Exit() { /*shape*/ }

    public virtual void EventCallback(object[] args) { /*shape*/ }
}
