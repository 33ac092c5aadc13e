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
        if (hasListener && BattleEventSystem.HasEventListen(gameEvent, EventCallback))
            return;
        Release();
        hasListener = true;
        BattleEventSystem.AddEventListen(gameEvent, EventCallback);
        Hold(() => BattleEventSystem.RemoveEventListen(gameEvent, EventCallback));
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
}
