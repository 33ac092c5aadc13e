namespace Engine;

/// <summary>A clip as it runs on one skeleton.</summary>
public sealed class ClipState
{
    internal HeadedClip Clip { get; init; } = null!;

    public string Name => Clip.Name;
    public float Length => Clip.Action.Length;
    public float Speed { get; set; } = 1;

    /// <summary>Seconds of the clip, growing past its length when it loops.</summary>
    public float Time { get; set; }

    public float NormalisedTime
    {
        get => Time / Length;
        set => Time = value * Length;
    }
}

/// <summary>Plays the clips of a character. Switched off it keeps its pose and stays in sight; <see cref="Visible"/> hides it.</summary>
public sealed partial class SkeletonAnimation : Renderer, IAnimated
{
    private readonly Dictionary<string, ClipState> states = new(StringComparer.Ordinal);
    private readonly List<ClipState> queue = [];
    private ClipSet? clips;
    private ClipState? current;
    private bool running;
    private bool frozen;
    private float speed = 1;

    /// <summary>May be exchanged at any time; the clip of the same name goes on when the new set has it.</summary>
    [Authored]
    public ClipSet? Clips
    {
        get => clips;
        set
        {
            if (clips == value)
                return;
            clips = value;
            string last = running ? current!.Name : "";
            Forget();
            if (value is not null && value.Has(last))
                Play(last);
        }
    }

    /// <summary>Played when first activated.</summary>
    [Authored]
    public string StartClip { get; set; } = "";

    public override bool Enabled
    {
        get => !frozen;
        set
        {
            frozen = !value;
            Rouse();
        }
    }

    /// <summary>A clip goes on or repeats. At the end of a clip that doesn't repeat its last pose stays.</summary>
    public bool IsPlaying => running;

    public ClipState? Current => current;
    public bool Visible { get; set; } = true;

    /// <summary>Red, green and blue are added, alpha multiplies. At rest (0, 0, 0, 1).</summary>
    public Color Tint { get; set; } = new(0, 0, 0, 1);

    /// <summary>Moves and stretches what is drawn, in units of the object, whose place stays. At rest (0, 0) and (1, 1).</summary>
    public Vec2 Shift { get; set; }

    public Vec2 Stretch { get; set; } = new(1, 1);

    /// <summary>From the start, in place of whatever plays. An unknown or empty name changes nothing.</summary>
    public void Play(string clip)
    {
        if (State(clip) is not { } state)
            return;
        queue.Clear();
        Begin(state);
    }

    /// <summary>Starts when the running pass of the current clip ends.</summary>
    public ClipState? PlayQueued(string clip)
    {
        if (clips.Alive()?.Find(clip) is not { } found)
            return null;
        var state = new ClipState { Clip = found, Speed = speed };
        if (running)
            queue.Add(state);
        else
            Begin(state);
        return state;
    }

    public void Stop()
    {
        queue.Clear();
        running = false;
    }

    public bool IsPlayingClip(string clip) => running && current!.Name == clip;
    public float Length(string clip) => clips.Alive()?.Length(clip) ?? 0;
    public bool IsLoop(string clip) => clips.Alive()?.IsLoop(clip) ?? false;

    /// <summary>None for a clip that is missing.</summary>
    public ClipState? State(string clip)
    {
        if (states.TryGetValue(clip, out var state))
            return state;
        if (clips.Alive()?.Find(clip) is not { } found)
            return null;
        states[clip] = state = new ClipState { Clip = found, Speed = speed };
        return state;
    }

    /// <summary>The speed of all clips, those that wait for their turn included.</summary>
    public void SetSpeed(float value)
    {
        speed = value;
        foreach (var state in states.Values)
            state.Speed = value;
        foreach (var state in queue)
            state.Speed = value;
        if (current is not null)
            current.Speed = value;
    }

    int IAnimated.AwakePlace { get; set; } = -1;

    void IAnimated.Advance(float dt)
    {
        if (!frozen && running)
            Step(dt);
        if (!frozen)
            Settle(dt);
        posed = false;
        if (followers.Count > 0)
            MoveFollowers();
        if (frozen || !running && settled >= 1)
            AnimationClock.Sleep(this);
    }

    protected internal override void OnActivated()
    {
        base.OnActivated();
        if (current is null && StartClip.Length > 0)
            Play(StartClip);
        Rouse();
    }

    protected internal override void OnDeactivated()
    {
        base.OnDeactivated();
        AnimationClock.Sleep(this);
    }

    private void Rouse()
    {
        if (Object is not null && IsActive && !frozen && (running || settled < 1))
            AnimationClock.Wake(this);
    }

    private void Begin(ClipState state)
    {
        KeepForBlend();
        current = state;
        state.Time = 0;
        running = true;
        posed = false;
        Rouse();
    }

    private void Step(float dt)
    {
        var state = current!;
        float length = state.Length;
        float before = state.Time;
        state.Time = before + dt * state.Speed;
        float end = MathF.Floor(before / length) * length + length;
        if (state.Time < end)
            return;
        if (queue.Count > 0)
        {
            float left = state.Speed > 0 ? (state.Time - end) / state.Speed : 0;
            var next = queue[0];
            queue.RemoveAt(0);
            Begin(next);
            Step(left);
        }
        else if (!state.Clip.Action.Loop)
        {
            state.Time = length;
            running = false;
        }
    }

    private void Forget()
    {
        states.Clear();
        queue.Clear();
        current = null;
        running = false;
        ForgetRig();
    }
}
