namespace ZyQ;

/// <summary>Sends an event to the machines of an object and, if asked, of all that is below it.</summary>
public class BroadcastEvent : MachineAction
{
    /// <summary>The machine's own object when unset.</summary>
    [Authored] public Target targetObject = new();

    [Authored] public MachineEvent sendEvent;
    [Authored] public Param<bool> isSendChild = false;
    [Authored] public Param<bool> isExcludeSelf = false;
    [Authored] public bool everyFrame;

    public override void Enter()
    {
        if (Broadcast() && !everyFrame)
            Finish();
    }

    public override void Update()
    {
        if (everyFrame)
            Broadcast();
        else
            Finish();
    }

    public override string ErrorCheck() => sendEvent is null ? "there is no event to send" : null;

    private bool Broadcast()
    {
        if (targetObject.Value.Alive() is not { } target)
            return false;
        Machine.Broadcast(sendEvent.Name, target, isSendChild.Value, isExcludeSelf.Value ? Machine : null);
        return true;
    }
}
