using ZyQBase;

namespace ZyQ;

/// <summary>Raises a request. The reply brings the machine back to this state and sends an event from there.</summary>
public class DispatchEventEx : MachineAction
{
    [Authored] public ZyQUIEvent dispatchEvent;
    [Authored] public Variable[] vars;
    [Authored] public Variable[] varArrays;

    /// <summary>None when no reply is awaited.</summary>
    [Authored] public ZyQUIEvent listenEvent;

    [Authored] public string sendEvent;

    protected bool hasListener;
    protected bool isCallbackSwitch;

    public override void Enter() { /*shape*/ }
}
