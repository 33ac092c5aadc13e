/*
 * Counts float time towards two limits, the gap between callbacks and the end of the timer. New
 * puts each timer in one static list, TickAll advances that list by a step, and a timer whose Tick
 * returns false is taken out after the pass. AddTo feeds the running counters into a digest.
 */
using ZyQ;

namespace ZyQBase;

/// <summary>Calls back once an interval until its time is over.</summary>
public class IntervalTick : ITimer
{
    private static readonly TimerList<IntervalTick> intervalTicks = new();

    private readonly float _duration;
    private float _curTime;
    private readonly float _interval;
    /// <summary>
    /// Time since the last callback; starting it at a full interval makes the first Tick call back
    /// at once.
    /// </summary>
    private float _intervalTime;
    private readonly AutoTickExecute _tickExecute;
    private readonly AutoTickFinished _tickFinished;

    public IntervalTick(float interval, AutoTickExecute intervalExecute, float duration, AutoTickFinished tickFinished, bool intervalImmediately)
    {
        _interval = interval;
        _duration = duration;
        _tickExecute = intervalExecute ?? AutoTick.NoExecute;
        _tickFinished = tickFinished ?? AutoTick.NoFinished;
        if (intervalImmediately)
            _intervalTime = interval;
    }

    /// <summary>
    /// The end is tested before the interval, so a callback due at the end gives way to the finish.
    /// With interval 1, duration 3 and steps of 0.5, callbacks come at 1 and 2, and at 3 only the
    /// finish.
    /// </summary>
    public bool Tick(float deltaTime)
    {
        if (_duration <= _curTime)
        {
            TimerCalls.Finish(_tickFinished);
            return false;
        }
        if (_interval <= _intervalTime)
        {
            // Any excess over the interval is dropped, not carried into the next one.
            _intervalTime = 0;
            TimerCalls.Execute(_tickExecute, _curTime);
        }
        _intervalTime += deltaTime;
        _curTime += deltaTime;
        return true;
    }

    public static IntervalTick New(float interval, AutoTickExecute intervalExecute, float duration, AutoTickFinished tickFinished, bool intervalImmediately) =>
        intervalTicks.Add(new IntervalTick(interval, intervalExecute, duration, tickFinished, intervalImmediately));

    /// <summary>Drops the timer without finishing it.</summary>
    public static void Remove(IntervalTick intervalTick) => intervalTicks.Remove(intervalTick);

    public static void TickAll(float deltaTime) => intervalTicks.TickAll(deltaTime);

    internal static void AddTo(ref Digest digest)
    {
        digest.Add(intervalTicks.Count);
        for (int i = 0; i < intervalTicks.Count; i++)
        {
            digest.Add(intervalTicks[i]._curTime);
            digest.Add(intervalTicks[i]._intervalTime);
        }
    }

    public static void Clear() => intervalTicks.Clear();
}
