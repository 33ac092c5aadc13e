/*
 * Runs timers measured in the time handed to TickAll, held in one static list. New adds a timer,
 * and TickAll drives the list, where each Tick either reports the elapsed time or finishes. Delays
 * and fades are built on New, so Clear drops them too, without their finishing call.
 */
using ZyQ;

namespace ZyQBase;

public delegate void AutoTickExecute(float curTime);
public delegate void AutoTickFinished();
public delegate void TransitionExecute(float curValue);

/// <summary>Calls back on every logic step until its time is over, then once more to finish.</summary>
public class AutoTick : ITimer
{
    internal static readonly AutoTickExecute NoExecute = _ => { };
    internal static readonly AutoTickFinished NoFinished = () => { };

    private static readonly TimerList<AutoTick> autoTicks = new();

    private readonly float _duration;
    private float _curTime;
    private readonly AutoTickExecute _tickExecute;
    private readonly AutoTickFinished _tickFinished;

    public AutoTick(float duration, AutoTickExecute tickExecute, AutoTickFinished tickFinished)
    {
        _duration = duration;
        _tickExecute = tickExecute ?? NoExecute;
        _tickFinished = tickFinished ?? NoFinished;
    }

    public bool Tick(float deltaTime)
    {
        // Checked before the time advances, so finishing takes a tick of its own. With a duration
        // of 1 and steps of 0.4, execute gets 0, 0.4 and 0.8, and the fourth tick finishes. A
        // duration of 0 finishes on the first tick without execute.
        if (_duration <= _curTime)
        {
            TimerCalls.Finish(_tickFinished);
            return false;
        }
        TimerCalls.Execute(_tickExecute, _curTime);
        _curTime += deltaTime;
        return true;
    }

    public static AutoTick New(float duration, AutoTickExecute tickExecute, AutoTickFinished tickFinished) =>
        autoTicks.Add(new AutoTick(duration, tickExecute, tickFinished));

    /// <summary>Drops the timer without finishing it.</summary>
    public static void Remove(AutoTick autoTick) => autoTicks.Remove(autoTick);

    public static void TickAll(float deltaTime) => autoTicks.TickAll(deltaTime);

    internal static void AddTo(ref Digest digest)
    {
        digest.Add(autoTicks.Count);
        for (int i = 0; i < autoTicks.Count; i++)
            digest.Add(autoTicks[i]._curTime);
    }

    public static void Clear() => autoTicks.Clear();

    /// <summary>A delay of 0 calls at once and gives no timer.</summary>
    public static AutoTick DelayExecute(float delayTime, AutoTickFinished execute)
    {
        // Only exactly 0 runs at once, outside TimerCalls, so an exception then reaches the
        // caller. A negative delay makes a timer that finishes on its first tick.
        if (delayTime != 0)
            return New(delayTime, null, execute);
        execute();
        return null;
    }

    public static AutoTick NextFrameExecute(AutoTickFinished execute) => DelayExecute((float)GameTime.deltaTime, execute);

    /// <summary>
    /// The division is reached only while time is below inTime, so an inTime of 0 never divides.
    /// The last value sent lies short of the end value, and finished follows it.
    /// </summary>
    public static void FadeIn(float inTime, float from, float to, TransitionExecute transitionExec, AutoTickFinished finished) =>
        New(inTime, time => transitionExec(Between(from, to, time / inTime)), finished);

    /// <summary>
    /// The way back is added only when the first fade finishes, so finished runs after both.
    /// </summary>
    public static void FadeInOut(float inTime, float outTime, float from, float to, TransitionExecute transitionExec, AutoTickFinished finished) =>
        FadeIn(inTime, from, to, transitionExec, () => FadeIn(outTime, to, from, transitionExec, finished));

    /// <summary>
    /// Works downwards too: from 10 to 4 at a share of 0.5 gives 7.
    /// </summary>
    private static float Between(float from, float to, float share) => (to - from) * Scalar.Clamp01(share) + from;
}
