namespace ZyQ;

/// <summary>Raises a request. The reply brings the machine back to this state and sends an event from there.</summary>
public class DispatchEventEx : MachineAction
{
    [Authored] public ZyQUIEvent dispatchEvent;
    [Authored] public Variable[] vars = [];
    [Authored] public Variable[] varArrays = [];

    /// <summary>None when no reply is awaited.</summary>
    [Authored] public ZyQUIEvent listenEvent;

    [Authored] public MachineEvent sendEvent;

    protected bool hasListener;
    protected bool isCallbackSwitch;

    public override void Enter()
    {
        if (!isCallbackSwitch)
        {
            // Before the request goes out: the answer may come while it is still being handled.
            if (listenEvent != ZyQUIEvent.None)
                Listen();
            UIEventSystem.DispachEvent(dispatchEvent, EventArguments.Pack(vars, varArrays));
        }
        Finish();
    }

    public override string ErrorCheck() => ScreenEvents.Check(dispatchEvent, vars, varArrays);

    /// <summary>One answer has one hearer, the screen that asked last. A screen that asks again may have lost its turn meanwhile.</summary>
    private void Listen()
    {
        Release();
        hasListener = true;
        UIEventSystem.CleanOneEvent(listenEvent);
        UIEventSystem.AddEventListen(listenEvent, Answer);
        Hold(() => UIEventSystem.RemoveEventListen(listenEvent, Answer));
    }

    private void Answer(object[] args)
    {
        hasListener = false;
        Release();
        if (Machine.ActiveState != StateName)
        {
            isCallbackSwitch = true;
            Machine.SwitchState(StateName);
            isCallbackSwitch = false;
        }
        Send(sendEvent);
    }
}
