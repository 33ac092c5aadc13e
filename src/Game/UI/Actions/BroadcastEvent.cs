using ZyQBase;

namespace ZyQ;

/// <summary>Sends an event to the machines of an object and, if asked, of all that is below it.</summary>
public class BroadcastEvent : MachineAction
{
    /// <summary>The machine's own object when unset.</summary>
    [Authored] public Variable targetObject;

    [Authored] public string sendEvent;
    [Authored] public Variable isSendChild;
    [Authored] public Variable isExcludeSelf;
    [Authored] public bool everyFrame;

    public override void Reset() { /*shape*/ }

    public override void Enter() { /*shape*/ }

    public override void Update() { /*shape*/ }
}
