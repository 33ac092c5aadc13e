namespace ZyQ;

/// <summary>While its state is active, an event of the bus runs the state anew and sends an event from there.</summary>
public class ListenUIEvent : MachineAction
{
    [Authored] public ZyQUIEvent listenEvent;
    [Authored] public MachineEvent sendEvent;

    protected bool hasListener;

    public override void Enter()
    {
        if (hasListener)
            return;
        hasListener = true;
        UIEventSystem.AddEventListen(listenEvent, Answer);
        Hold(() => UIEventSystem.RemoveEventListen(listenEvent, Answer));
        Finish();
    }

    public override void Exit()
    {
        hasListener = false;
        Release();
    }

    private void Answer(object[] args) => Fire(sendEvent);
}
