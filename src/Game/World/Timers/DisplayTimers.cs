using ZyQ;

namespace ZyQBase;

/// <summary>
/// Battle time for what only one client shows. These timers run apart from the battle's: there, one more or one less in the
/// list would let other timers run at another step than they do elsewhere.
/// </summary>
public static class DisplayTimers
{
    [NoState] private static readonly List<ITimer> running = new();

    public static AutoTick Run(float seconds, AutoTickExecute execute, AutoTickFinished finished) => Add(new AutoTick(seconds, execute, finished));

    /// <summary>Calls back once a second.</summary>
    public static void CountSeconds(float seconds, AutoTickExecute execute, AutoTickFinished finished) =>
        Add(new IntervalTick(1, execute, seconds, finished, false));

    /// <summary>Drops the timer without finishing it.</summary>
    public static void Remove(ITimer timer)
    {
        int at = running.IndexOf(timer);
        if (at >= 0)
            running[at] = null;
    }

    public static void TickAll(float deltaTime)
    {
        for (int i = 0; i < running.Count; i++)
        {
            if (running[i] is { } timer && !timer.Tick(deltaTime))
                Remove(timer);
        }
        running.RemoveAll(static timer => timer is null);
    }

    public static void Clear() => running.Clear();

    private static T Add<T>(T timer) where T : ITimer
    {
        running.Add(timer);
        return timer;
    }
}

public interface ITimer
{
    /// <summary>False when the timer finished in this call.</summary>
    bool Tick(float deltaTime);
}

/// <summary>A callback that throws is reported, and its timer goes on as if it had returned: respawns of others wait behind it.</summary>
internal static class TimerCalls
{
    public static void Execute(AutoTickExecute callback, float time)
    {
        try
        {
            callback(time);
        }
        catch (Exception e)
        {
            StepFaults.Report("timer", e);
        }
    }

    public static void Finish(AutoTickFinished callback)
    {
        try
        {
            callback();
        }
        catch (Exception e)
        {
            StepFaults.Report("end of a timer", e);
        }
    }
}
