namespace ZyQ;

/// <summary>Turns an event of the battle into one of the machine. Kinds that read the arguments derive from this.</summary>
public class ListenGameEventBase : MachineAction
{
    /// <summary>A key of <see cref="ZyQEvent"/>.</summary>
    [Authored] public int gameEvent;

    [Authored] public MachineEvent sendEvent;

    /// <summary>Off: the event also pulls the machine back after the state was left.</summary>
    [Authored] public Param<bool> resetOnExit = true;

    protected bool hasListener;

    public override void Enter()
    {
        // The end of a battle drops all listeners of its events: then it begins as if for the first time.
        if (hasListener && BattleEventSystem.HasEventListen(gameEvent, Hear))
            return;
        Release();
        hasListener = true;
        BattleEventSystem.AddEventListen(gameEvent, Hear);
        Hold(() => BattleEventSystem.RemoveEventListen(gameEvent, Hear));
        Finish();
    }

    public override void Exit()
    {
        if (!resetOnExit.Value)
            return;
        hasListener = false;
        Release();
    }

    public virtual void EventCallback(object[] args) => Fire(sendEvent);

    /// <summary>A screen that fails must not break off the step that raised the event: on other clients it goes on.</summary>
    private void Hear(object[] args)
    {
        try
        {
            EventCallback(args);
        }
        catch (Exception e)
        {
            StepFaults.Report(GetType().Name, e);
        }
    }
}
