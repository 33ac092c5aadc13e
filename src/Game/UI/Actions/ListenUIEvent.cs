using ZyQBase;

namespace ZyQ;

/// <summary>While its state is active, an event of the bus runs the state anew and sends an event from there.</summary>
public class ListenUIEvent : MachineAction
{
    [Authored] public ZyQUIEvent listenEvent;
    [Authored] public string sendEvent;

    protected bool hasListener;

    public override void Enter() { /*shape*/ }

    public override void Exit() { /*shape*/ }
}
