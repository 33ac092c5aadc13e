using ZyQBase;

namespace ZyQ;

/// <summary>Sends an event every so many seconds of real time. Time spent outside the state counts as well.</summary>
public class Timer : MachineAction
{
    [Authored] public Param<int> timerSeconds = 1;

    /// <summary>Receives the whole seconds since the last event.</summary>
    [Authored] public Variable deltaSeconds;

    [Authored] public string timerEvent;
    [Authored] public Variable timerEventOnStart;

    protected float lastTime;
    protected float deltaTime;
    protected bool firstRun = true;

    public override void Reset() { /*shape*/ }

    public override void Update() { /*shape*/ }
}
