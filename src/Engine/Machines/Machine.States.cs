namespace Engine;

public sealed partial class Machine
{
    private const int MostEntriesInFrame = 10_000;
    private const int DeepestSwitch = 16;

    private readonly List<WaitingEvent> waiting = [];
    private MachineState? active;

    /// <summary>Entered with the next frame.</summary>
    private MachineState? parked;
    private EventData parkedData;
    private bool finishRaised;
    private int visit;
    private int runningCalls;
    private int nestedSwitches;
    private int entriesInFrame;
    private long countedFrame = -1;
    private long passFrame = -1;

    private enum Moment
    {
        Init,
        Enter,
        Update,
        Exit,
        Dispose,
    }

    private struct WaitingEvent
    {
        public MachineEvent? Event;
        public bool Own;
        public EventData Data;
    }

    /// <summary>Has something to do in the next frame.</summary>
    internal bool IsAwake { get; private set; }

    internal void Take(MachineEvent e, bool own)
    {
        if (Finished || def is null || !CanRun || !own && def.IsLocal(e))
            return;
        if (runningCalls > 0)
        {
            waiting.Add(new WaitingEvent { Event = e, Own = own, Data = EventData });
            return;
        }
        Start();
        if (Started && Find(e) is { } target)
            Run(target, waiting.Count);
    }

    internal void SwitchTo(MachineState state)
    {
        if (!CanRun)
            return;
        if (nestedSwitches >= DeepestSwitch)
        {
            Log.Error($"refused to switch to the state '{state.Def.Name}': {DeepestSwitch} switches are nested already ({Where(null)})");
            return;
        }
        nestedSwitches++;
        Begin(state);
        nestedSwitches--;
    }

    internal void OnActionFinished()
    {
        // Outside of a pass nobody would look whether all are finished now.
        if (runningCalls == 0 && Started)
            Wake();
    }

    internal void Wake()
    {
        if (IsAwake)
            return;
        IsAwake = true;
        if (ParentMachine is null)
            Lifecycle.SetUpdating(this, true);
        else
            ParentMachine.Wake();
    }

    private void Rest()
    {
        IsAwake = false;
        if (ParentMachine is null)
            Lifecycle.SetUpdating(this, false);
    }

    /// <summary>One drawn frame. An action that was entered in this frame is updated from the next one on.</summary>
    internal void Step()
    {
        if (!Started || passFrame == Clock.FrameCount)
            return;
        passFrame = Clock.FrameCount;
        int floor = waiting.Count;
        MachineState? next = parked;
        if (next is not null)
        {
            parked = null;
            EventData = parkedData;
        }
        else
        {
            int mine = visit;
            foreach (var action in active!.Updating)
            {
                if (action.IsDue && Call(action, Moment.Update, floor, mine, out next))
                    break;
            }
        }
        Run(next, floor);
    }

    private void Begin(MachineState state)
    {
        Started = true;
        Finished = false;
        Run(state, waiting.Count);
    }

    /// <summary>Changes states until nothing leads on. Events below the floor belong to calls further up the stack.</summary>
    private void Run(MachineState? next, int floor)
    {
        while ((next ?? Settle(floor)) is { } target)
        {
            if (!MayEnter(target))
            {
                Park(target);
                break;
            }
            next = Enter(target, floor);
        }
        if (parked is not null || Started && Array.Exists(active!.Updating, static a => a.IsDue))
            Wake();
        else if (IsAwake)
            Rest();
    }

    private MachineState? Enter(MachineState state, int floor)
    {
        int mine = ++visit;
        Leave(mine);
        if (visit != mine)
            return null;
        active = state;
        parked = null;
        finishRaised = false;
        passFrame = Clock.FrameCount;
        foreach (var action in state.Actions)
            action.IsFinished = action.Failed = false;
        foreach (var action in state.Actions)
        {
            action.Entered = true;
            if (Call(action, Moment.Enter, floor, mine, out var next))
                return next;
        }
        return null;
    }

    private void Leave(int mine)
    {
        if (active is null)
            return;
        foreach (var action in active.Actions)
        {
            if (!action.Entered)
                continue;
            action.Entered = false;
            int first = waiting.Count;
            Invoke(action, Moment.Exit);
            for (int i = waiting.Count - 1; i >= first; i--)
            {
                if (waiting[i].Own)
                    waiting.RemoveAt(i);
            }
            // The exit itself switched the state: the rest was left by that.
            if (visit != mine)
                return;
        }
    }

    /// <summary>True when the pass over the state's actions ends here, be it for another state, a wait or a switch from within.</summary>
    private bool Call(MachineAction action, Moment moment, int floor, int mine, out MachineState? next)
    {
        int first = waiting.Count;
        Invoke(action, moment);
        next = waiting.Count > first ? JudgeCall(first, first > floor) : null;
        return next is not null || parked is not null || visit != mine || !Started;
    }

    private void Invoke(MachineAction action, Moment moment)
    {
        runningCalls++;
        try
        {
            switch (moment)
            {
                case Moment.Init:
                    action.Init();
                    break;
                case Moment.Enter:
                    action.Enter();
                    break;
                case Moment.Update:
                    action.Update();
                    break;
                case Moment.Exit:
                    action.Exit();
                    break;
                default:
                    action.End();
                    break;
            }
        }
        catch (Exception e)
        {
            action.Failed = true;
            Log.Error($"{moment} failed in {Where(action)}: {e}");
        }
        runningCalls--;
    }

    /// <summary>
    /// Judges what was sent while an action ran. Of its own events the first that leads somewhere counts and the others are dropped.
    /// Events from outside keep their turn: those behind a change wait until the new state has been entered.
    /// </summary>
    private MachineState? JudgeCall(int first, bool othersWait)
    {
        MachineState? found = null;
        int kept = first;
        for (int i = first; i < waiting.Count; i++)
        {
            var e = waiting[i];
            bool decided = found is not null || parked is not null;
            if (decided || othersWait && !e.Own)
            {
                if (!e.Own)
                    waiting[kept++] = e;
            }
            else
            {
                found = Judge(e);
            }
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
        return found;
    }

    /// <summary>The state to enter now. A direct change to the same state waits for the next frame, so that a state can loop once a frame.</summary>
    private MachineState? Judge(WaitingEvent e)
    {
        if (e.Event is null || Find(e.Event) is not { } target)
            return null;
        EventData = e.Data;
        if (target != active)
            return target;
        Park(target);
        return null;
    }

    /// <summary>After a pass: first what others sent meanwhile, then the machine's own word that all is done.</summary>
    private MachineState? Settle(int floor)
    {
        while (Started && waiting.Count > floor)
        {
            var e = waiting[floor];
            waiting.RemoveAt(floor);
            if (Judge(e) is { } target)
                return target;
        }
        if (!Started || parked is not null || finishRaised || !Array.TrueForAll(active!.Actions, static a => a.Entered && a.IsFinished))
            return null;
        finishRaised = true;
        if (!active.Def.IsEnd)
            return Judge(new WaitingEvent { Event = MachineEvent.Finished, Own = true, Data = EventData });
        End();
        return null;
    }

    private MachineState? Find(MachineEvent e)
    {
        if (active is null)
            return null;
        int at = active.Def.On.Find(e);
        if (at < 0)
            at = def!.Everywhere.Find(e);
        return at < 0 ? null : states[at];
    }

    private void Park(MachineState state)
    {
        parked = state;
        parkedData = EventData;
    }

    private bool MayEnter(MachineState state)
    {
        if (countedFrame != Clock.FrameCount)
        {
            countedFrame = Clock.FrameCount;
            entriesInFrame = 0;
        }
        if (++entriesInFrame <= MostEntriesInFrame)
            return true;
        // Once a frame: what drives the machine so hard would flood the log too.
        if (entriesInFrame == MostEntriesInFrame + 1)
            Log.Error($"{MostEntriesInFrame} states were entered in one frame, at last '{ActiveState}' and now '{state.Def.Name}'; it goes on in the next ({Where(null)})");
        return false;
    }
}
