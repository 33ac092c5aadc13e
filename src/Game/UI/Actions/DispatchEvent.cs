/*
 * Packs the variables into arguments and raises the event from Enter or, when delayed or repeated,
 * from Update. The variables are read at each raise, so a delayed event carries their values of
 * that moment.
 */
namespace ZyQ;

/// <summary>Raises an event, at once or after a delay, or on every frame.</summary>
public class DispatchEvent : MachineAction
{
    /// <summary>
    /// A shorter delay, in seconds, counts as none.
    /// </summary>
    private const float LeastDelay = 0.001f;

    [Authored] public ZyQUIEvent uiEvent;
    [Authored] public Variable[] vars = [];
    [Authored] public Variable[] varArrays = [];
    [Authored] public Param<float> delay = 0f;
    [Authored] public bool everyFrame;

    protected float curDelay;

    public override void Enter()
    {
        curDelay = 0;
        if (delay.Value >= LeastDelay)
            return;
        Raise();
        if (!everyFrame)
            Finish();
    }

    public override void Update()
    {
        // Comes before the delay: with everyFrame set, a delay only skips the raise in Enter.
        if (everyFrame)
        {
            Raise();
            return;
        }
        curDelay += Clock.FrameTime;
        if (curDelay < delay.Value)
            return;
        Raise();
        Finish();
    }

    public override string ErrorCheck() => ScreenEvents.Check(uiEvent, vars, varArrays);

    private void Raise() => UIEventSystem.DispachEvent(uiEvent, EventArguments.Pack(vars, varArrays));
}
