namespace Engine;

/// <summary>
/// A puff, a spark, a trail. Its life follows from its times alone, so that a skipped stretch costs a comparison;
/// particles are worked out when somebody looks at them.
/// </summary>
public sealed class ParticleSystem : Renderer, IAnimated
{
    private static ParticleQuad[] shared = new ParticleQuad[1024];

    private ParticleFlight.Run current;
    private ParticleFlight.Run former;
    private bool started;
    private ParticlePath? path;
    private Vec2[] written = [];
    private int writtenCount;
    private long writtenFrame = -1;

    [Authored]
    public ParticleDef? Def { get; set; }

    [Authored]
    public bool PlayOnActivate { get; set; } = true;

    /// <summary>More are not drawn at once.</summary>
    [Authored]
    public int MaxParticles { get; set; } = 1000;

    /// <summary>How particles that shine are drawn instead; none is as they were authored.</summary>
    public Shader? ShinesAs { get; set; }

    /// <summary>The same for those that cover.</summary>
    public Shader? CoversAs { get; set; }

    /// <summary>From the start until the last particle is gone, or until it is stopped.</summary>
    public bool IsPlaying => started && double.IsPositiveInfinity(current.End) && IsAlive(children: false);

    public int ParticleCount => Quads.Length;

    /// <summary>For the drawing side: what to draw now, in order. Good until another system's are read.</summary>
    public ReadOnlySpan<ParticleQuad> Quads
    {
        get
        {
            if (!IsAlive(children: false))
                return [];
            var flight = new ParticleFlight(Transform, path, Clock.GameTime, shared, MaxParticles);
            if (former.End > former.Begin)
                flight.Add(Def!, former);
            flight.Add(Def!, current);
            shared = flight.Quads;
            if (writtenFrame == Clock.FrameCount)
            {
                for (int i = 0; i < Math.Min(writtenCount, flight.Count); i++)
                    shared[i].Centre = written[i];
            }
            if (ShinesAs is not null || CoversAs is not null)
                ChangeGlow(shared.AsSpan(0, flight.Count));
            return shared.AsSpan(0, flight.Count);
        }
    }

    int IAnimated.AwakePlace { get; set; } = -1;

    /// <summary>Nothing while it plays. What is left of an earlier run lives on beside the new one.</summary>
    public void Play(bool children = true)
    {
        if (IsActive && Def is not null && !IsPlaying)
        {
            former = IsAlive(children: false) ? current : default;
            current = new ParticleFlight.Run
            {
                Begin = Clock.GameTime - (Def.Warm ? Def.LongestLife : 0),
                End = double.PositiveInfinity,
                Seed = (uint)EngineRandom.Range(0, int.MaxValue),
            };
            started = true;
            if (Def.LeavesTrail)
                BeginPath();
        }
        if (children)
            EachBelow(Object, static s => s.Play(children: false));
    }

    /// <summary>No more are born. Clearing also removes those in flight.</summary>
    public void Stop(bool children = true, bool clear = false)
    {
        if (clear)
            Clear();
        else if (started && double.IsPositiveInfinity(current.End))
            current.End = Clock.GameTime;
        if (!children)
            return;
        if (clear)
            EachBelow(Object, static s => s.Clear());
        else
            EachBelow(Object, static s => s.Stop(children: false));
    }

    /// <summary>Still emitting, or with a particle left.</summary>
    public bool IsAlive(bool children = true)
    {
        if (started && Def is { } def && Clock.GameTime < Math.Min(current.End, current.Begin + def.EmitSeconds) + def.LongestLife)
            return true;
        return children && AnyAliveBelow(Object);
    }

    /// <summary>Their places in the world; gives their number.</summary>
    public int ReadPositions(Span<Vec3> into)
    {
        var quads = Quads;
        int count = Math.Min(quads.Length, into.Length);
        for (int i = 0; i < count; i++)
            into[i] = quads[i].Centre;
        return count;
    }

    /// <summary>Puts them elsewhere for this frame, in the order in which they were read.</summary>
    public void WritePositions(ReadOnlySpan<Vec3> from)
    {
        if (written.Length < from.Length)
            written = new Vec2[from.Length];
        for (int i = 0; i < from.Length; i++)
            written[i] = from[i].XY;
        writtenCount = from.Length;
        writtenFrame = Clock.FrameCount;
    }

    /// <summary>Only those that leave a trail are awake: they note where they have been.</summary>
    void IAnimated.Advance(float dt)
    {
        if (IsAlive(children: false))
            path!.Add(Clock.GameTime, Transform.Position.XY, Def!.LongestLife);
        else
            AnimationClock.Sleep(this);
    }

    protected internal override void OnActivated()
    {
        base.OnActivated();
        if (PlayOnActivate)
            Play(children: false);
    }

    protected internal override void OnDeactivated()
    {
        base.OnDeactivated();
        Clear();
    }

    private void Clear()
    {
        started = false;
        current = former = default;
        AnimationClock.Sleep(this);
    }

    private void ChangeGlow(Span<ParticleQuad> quads)
    {
        foreach (ref var quad in quads)
        {
            if ((quad.Glow > 0 ? ShinesAs : CoversAs) is { } shader)
                quad.Glow = shader == Shader.Additive ? 1 : 0;
        }
    }

    private void BeginPath()
    {
        path ??= new ParticlePath();
        if (former.End <= former.Begin)
            path.Clear();
        path.Add(Clock.GameTime, Transform.Position.XY, Def!.LongestLife);
        AnimationClock.Wake(this);
    }

    private static void EachBelow(SceneObject top, Action<ParticleSystem> call)
    {
        foreach (var child in top.ChildList)
        {
            foreach (var component in child.ComponentList)
            {
                if (component is ParticleSystem system)
                    call(system);
            }
            EachBelow(child, call);
        }
    }

    private static bool AnyAliveBelow(SceneObject top)
    {
        foreach (var child in top.ChildList)
        {
            foreach (var component in child.ComponentList)
            {
                if (component is ParticleSystem system && system.IsAlive(children: false))
                    return true;
            }
            if (AnyAliveBelow(child))
                return true;
        }
        return false;
    }
}
