namespace ZyQ;

/// <summary>Sends an event every so many seconds of real time. Time spent outside the state counts as well.</summary>
public class Timer : MachineAction
{
    [Authored] public Param<int> timerSeconds = 1;

    /// <summary>Receives the whole seconds since the last event.</summary>
    [Authored] public Param<int> deltaSeconds = new();

    [Authored] public MachineEvent timerEvent;
    [Authored] public Param<bool> timerEventOnStart = false;

    protected double lastTime;
    protected double deltaTime;
    protected bool firstRun = true;

    public override void Update()
    {
        double now = Clock.RealTime;
        if (firstRun)
        {
            firstRun = false;
            lastTime = now;
            if (timerEventOnStart.Value)
                Send(timerEvent);
        }
        deltaTime += now - lastTime;
        lastTime = now;
        if (deltaTime < timerSeconds.Value)
            return;
        int whole = (int)deltaTime;
        deltaSeconds.Value = whole;
        deltaTime -= whole;
        Send(timerEvent);
    }
}
