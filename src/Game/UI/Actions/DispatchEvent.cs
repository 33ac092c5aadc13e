using ZyQBase;

namespace ZyQ;

/// <summary>Raises an event, at once or after a delay, or on every frame.</summary>
public class DispatchEvent : MachineAction
{
    [Authored] public ZyQUIEvent uiEvent;
    [Authored] public Variable[] vars;
    [Authored] public Variable[] varArrays;
    [Authored] public Variable delay;
    [Authored] public bool everyFrame;

    protected float curDelay;

    public override void Reset() { /*shape*/ }

    public override void Enter() { /*shape*/ }

    public override void Update() { /*shape*/ }
}
