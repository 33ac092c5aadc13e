/*
 * Runs iterator methods in slices, and timed calls, on behalf of components. Start links a routine
 * into its owner's chain and runs it to its first wait; ResumeFrame and ResumePhysics later carry
 * on those whose wait is over. Resume does the stepping and stores what was yielded as a job, a
 * due time or a physics flag. Stop sets Done and takes the routine out of the chain at once, while
 * the shared list Live is swept only in ResumeFrame. StopAll ends an owner's routines and drops
 * its calls.
 */
using System.Collections;

namespace Engine;

/// <summary>Something that a routine can wait for.</summary>
public interface IJob
{
    bool Done { get; }
}

/// <summary>What a routine yields, if not an <see cref="IJob"/>. Yielding null is <see cref="NextFrame"/>.</summary>
public abstract class Wait
{
    public static readonly Wait NextFrame = new FrameWait();
    public static readonly Wait NextPhysicsStep = new PhysicsWait();

    /// <summary>Until game time has grown by so many seconds.</summary>
    public static Wait Seconds(float seconds) => new SecondsWait(seconds);

    internal sealed class FrameWait : Wait;

    internal sealed class PhysicsWait : Wait;

    internal sealed class SecondsWait(float seconds) : Wait
    {
        public readonly float Length = seconds;
    }
}

/// <summary>A method that goes on over several drawn frames.</summary>
public sealed class Routine : IJob
{
    internal readonly Component Owner;
    /// <summary>
    /// The method itself lies at the bottom, with the nested iterators it waits for above it; only
    /// the top one is advanced.
    /// </summary>
    internal readonly Stack<IEnumerator> Steps = new();
    /// <summary>
    /// Next link in the chain of the owner's unfinished routines, which begins at
    /// Component.FirstRoutine with the newest.
    /// </summary>
    internal Routine? NextOfOwner;
    internal double Due;
    internal long SinceFrame;
    internal IJob? Job;
    internal bool ForPhysics;
    internal bool Running;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        Steps.Push(steps);
    }

    public bool Done { get; private set; }

    /// <summary>Ends here and now, without the finishing code of the method.</summary>
    public void Stop()
    {
        if (Done)
            return;
        Done = true;
        Routines.Forget(this);
    }
}

internal static class Routines
{
    private static readonly List<Routine> Live = [];
    private static readonly List<Call> Calls = [];

    private sealed class Call(Component owner, Action action, double due, float every)
    {
        public readonly Component Owner = owner;
        public readonly Action Action = action;
        public readonly float Every = every;
        public double Due = due;
        /// <summary>
        /// Only a mark: RunCalls skips and later removes the call, so it can be dropped while the
        /// list is being walked.
        /// </summary>
        public bool Dropped;
    }

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        // A destroyed owner gets a routine that is already done, so whoever waits for it can go
        // on.
        if (owner.IsDestroyed)
        {
            routine.Stop();
            return routine;
        }
        // Linked before the first step, because that step may destroy the owner, and StopAll finds
        // routines only through this chain.
        routine.NextOfOwner = owner.FirstRoutine;
        owner.FirstRoutine = routine;
        Resume(routine);
        if (!routine.Done)
            Live.Add(routine);
        return routine;
    }

    public static void StopAll(Component owner)
    {
        // Comes to an end because Stop takes the first link out each time.
        while (owner.FirstRoutine is { } routine)
            routine.Stop();
        foreach (var call in Calls)
        {
            if (call.Owner == owner)
                call.Dropped = true;
        }
    }

    public static void ResumeFrame()
    {
        RunCalls();
        // Fixed before the loop: a routine started during this pass has just run to its first wait
        // and gets its next turn in a later pass.
        int count = Live.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = Live[i];
            if (!routine.Done && !routine.ForPhysics && IsDue(routine))
                Resume(routine);
        }
        Live.RemoveAll(static r => r.Done);
    }

    public static void ResumePhysics()
    {
        int count = Live.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = Live[i];
            if (!routine.Done && routine.ForPhysics)
                Resume(routine);
        }
    }

    /// <summary>A job counts as soon as it is done; time never in the frame in which the wait began.</summary>
    private static bool IsDue(Routine routine) =>
        routine.Job is { } job ? job.Done : routine.SinceFrame != Clock.FrameCount && Clock.GameTime >= routine.Due;

    private static void Resume(Routine routine)
    {
        // An iterator can't be advanced from inside its own step, so a nested request is ignored.
        if (routine.Running)
            return;
        routine.Running = true;
        try
        {
            while (!routine.Done)
            {
                var steps = routine.Steps.Peek();
                if (!steps.MoveNext())
                {
                    routine.Steps.Pop();
                    // The outer method goes on in the same call, without losing a frame. If the
                    // inner one yields Seconds(2) at game time 10, Due is 12; when it is resumed
                    // then and ends, it is popped and the outer one continues at once.
                    if (routine.Steps.Count > 0)
                        continue;
                    routine.Stop();
                    break;
                }
                if (steps.Current is IEnumerator nested)
                {
                    routine.Steps.Push(nested);
                    continue;
                }
                routine.ForPhysics = steps.Current is Wait.PhysicsWait;
                routine.Job = steps.Current as IJob;
                // Null and values of no known kind leave no job and a due time of 0, which makes
                // them a wait for the next frame.
                routine.Due = steps.Current is Wait.SecondsWait seconds ? Clock.GameTime + seconds.Length : 0;
                routine.SinceFrame = Clock.FrameCount;
                break;
            }
        }
        catch (Exception e)
        {
            // An error in a nested iterator ends the whole routine; the outer methods get no
            // chance to catch it.
            routine.Stop();
            Log.Error($"routine of {routine.Owner.GetType().Name} on '{routine.Owner.Name}': {e}");
        }
        routine.Running = false;
    }

    /// <summary>Takes an ended routine from its owner's list.</summary>
    public static void Forget(Routine routine)
    {
        var owner = routine.Owner;
        if (owner.FirstRoutine == routine)
        {
            owner.FirstRoutine = routine.NextOfOwner;
            return;
        }
        for (var at = owner.FirstRoutine; at is not null; at = at.NextOfOwner)
        {
            if (at.NextOfOwner == routine)
            {
                at.NextOfOwner = routine.NextOfOwner;
                return;
            }
        }
    }

    /// <summary>
    /// A negative interval means a single call; from 0 upwards the call repeats.
    /// </summary>
    public static void AddCall(Component owner, Action action, float first, float every)
    {
        if (!owner.IsDestroyed)
            Calls.Add(new Call(owner, action, Clock.GameTime + first, every));
    }

    public static void CancelCalls(Component owner, string method)
    {
        foreach (var call in Calls)
        {
            // Compares the name of the delegate's own method, so a lambda isn't found by the name
            // of a method that it calls.
            if (call.Owner == owner && call.Action.Method.Name == method)
                call.Dropped = true;
        }
    }

    private static void RunCalls()
    {
        if (Calls.Count == 0)
            return;
        int count = Calls.Count;
        for (int i = 0; i < count; i++)
        {
            var call = Calls[i];
            if (call.Dropped || call.Due > Clock.GameTime)
                continue;
            // Counts on from the old due time, not from now, with at most one call per pass. Due
            // at 1.0, every 0.5, at game time 2.2: Due becomes 1.5, so the next pass calls again.
            // The minimum keeps Due moving when the interval is 0.
            if (call.Every >= 0)
                call.Due += Math.Max(call.Every, 1e-3f);
            else
                call.Dropped = true;
            Guard.Call(call.Action, $"delayed call of {call.Owner.GetType().Name} on '{call.Owner.Name}'");
        }
        Calls.RemoveAll(static c => c.Dropped);
    }

    public static void Reset()
    {
        Live.Clear();
        Calls.Clear();
    }
}
