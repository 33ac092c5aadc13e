namespace Engine.Actions;

/// <summary>Finishes, or sends, in the next drawn frame.</summary>
public sealed class NextFrame : MachineAction
{
    public MachineEvent? sendEvent;

    public override void Update()
    {
        Send(sendEvent);
        Finish();
    }
}

/// <summary>Finishes, or sends, after so many seconds of game time, or of real time.</summary>
public sealed class Wait : MachineAction
{
    public Param<float> time = 1f;
    public bool realTime;
    public MachineEvent? finishEvent;

    private double due;

    private double Now => realTime ? Clock.RealTime : Clock.GameTime;

    public override void Enter()
    {
        due = Now + time.Value;
        if (time.Value <= 0)
            Complete();
    }

    public override void Update()
    {
        if (Now >= due)
            Complete();
    }

    private void Complete()
    {
        Send(finishEvent);
        Finish();
    }
}

/// <summary>Sends to its own machine. An author puts it last: what stands behind it is not entered.</summary>
public sealed class SendEvent : MachineAction
{
    public MachineEvent? sendEvent;

    public override void Enter()
    {
        Send(sendEvent);
        Finish();
    }
}

/// <summary>Sends to the machine of that name on another object; an empty name is the first.</summary>
public sealed class SendEventTo : MachineAction
{
    public Target target = new();
    public Param<string> machineName = "";
    public MachineEvent? sendEvent;

    public override void Enter()
    {
        if (sendEvent is not null)
            Machine.Find(target.Value, machineName.Value).Alive()?.Send(sendEvent);
        Finish();
    }

    public override string? ErrorCheck() => sendEvent is null ? "there is no event to send" : null;
}

/// <summary>Sends the event that stands at the place of the present value: cases=["Login", "Lobby"] events=[ToLogin, ToLobby].</summary>
public sealed class SendEventByValue : MachineAction
{
    public Variable? variable;
    public string[] cases = [];
    public MachineEvent?[] events = [];
    public MachineEvent? otherwise;

    public override void Enter()
    {
        int at = variable is null ? -1 : Array.IndexOf(cases, variable.Text);
        Send(at >= 0 ? events[at] : otherwise);
        Finish();
    }

    public override string? ErrorCheck() => cases.Length != events.Length ? "cases and events are not equally many" : null;
}

public sealed class FinishMachine : MachineAction
{
    public override void Enter()
    {
        Finish();
        Machine.End();
    }
}

/// <summary>Runs a template inside this state until it ends.</summary>
public sealed class RunMachine : SubMachineAction
{
    public MachineTemplate? template;
    public MachineEvent? finishEvent;

    public override void Init() => MakeSub(template);

    public override void Enter()
    {
        ApplyOverrides();
        Sub?.Enable();
        Sub?.Start();
        CheckEnd();
    }

    public override string? ErrorCheck() => template is null ? "there is no template to run" : null;

    protected override void CheckEnd()
    {
        if (Sub is { Finished: false })
            return;
        Send(finishEvent);
        Finish();
    }
}

/// <summary>Writes a line into the log, with the values of variables behind it.</summary>
public sealed class LogText : MachineAction
{
    public Param<string> text = "";
    public Variable?[] values = [];

    public override void Enter()
    {
        if (Log.IsOn(LogLevel.Info))
            Log.Info(string.Join(' ', [text.Value, .. values.Select(static v => v?.Text)]));
        Finish();
    }
}
