namespace ZyQ;

/// <summary>Drops every listener of an event, those of code as well.</summary>
public class ClearUIEventAllListener : MachineAction
{
    [Authored] public ZyQUIEvent listenEvent;

    public override void Enter()
    {
        UIEventSystem.CleanOneEvent(listenEvent);
        Finish();
    }
}
