namespace Engine;

/// <summary>A value drawn anew for each particle: one number, or the two ends.</summary>
public readonly record struct ParticleRange(float Low, float High)
{
    public float At(float part) => Low + (High - Low) * part;

    internal static ParticleRange Read(ContentNode node)
    {
        if (node.Kind == NodeKind.Scalar)
            return new ParticleRange(node.ToFloat(), node.ToFloat());
        var ends = node.ToFloats(2, 2);
        return ends[0] <= ends[1] ? new ParticleRange(ends[0], ends[1]) : throw node.Error("the lower end stands first");
    }
}

/// <summary>Where particles are born around the object.</summary>
public enum ParticleShape
{
    Point,
    Disc,
    Ring,
    Box,
}

/// <summary>One kind of particle of an effect. Angles are degrees, 0 to the right and 90 upwards; units are the object's own.</summary>
public sealed class ParticleEmitter
{
    internal const int Steps = 64;

    public Sprite? Sprite;

    /// <summary>Seconds after the start of the effect.</summary>
    public float Delay;

    /// <summary>Particles at once; again in each round of a looping effect.</summary>
    public int Burst;

    /// <summary>Particles a second while the effect emits.</summary>
    public float Rate;

    public ParticleRange Life = new(1, 1);
    public ParticleShape Shape;

    /// <summary>Half the width and half the height of the shape.</summary>
    public Vec2 Area;

    /// <summary>They fly away from the middle, whatever the direction says.</summary>
    public bool Outward;
    public float Direction = 90;

    /// <summary>The whole angle around the direction.</summary>
    public float Spread;
    public ParticleRange Speed;

    /// <summary>Speed gained in a second.</summary>
    public Vec2 Gravity;

    /// <summary>The share of its speed that a particle loses in a second, as a rate: 3 leaves a twentieth.</summary>
    public float Drag;

    /// <summary>Sways to both sides of its way: how far, and how often in a second.</summary>
    public Vec2 Sway;

    public ParticleRange Size = new(1, 1);

    /// <summary>Height for a width of 1.</summary>
    public float Aspect = 1;

    /// <summary>A factor on the size over the life from 0 to 1.</summary>
    public Curve Grow = new(new CurveKey(0, 1));

    /// <summary>From birth to death at equal distances.</summary>
    public Color[] Colors = [Color.White];

    public ParticleRange Turn;

    /// <summary>Degrees a second.</summary>
    public ParticleRange Spin;

    /// <summary>Points where it flies.</summary>
    public bool Along;

    /// <summary>Seconds of its flight by which it is drawn longer: a streak.</summary>
    public float Stretch;

    /// <summary>0 covers like smoke, 1 shines like fire.</summary>
    public float Glow;

    /// <summary>Left behind where it was born when the object moves on: a trail.</summary>
    public bool Stays;

    internal readonly float[] Sizes = new float[Steps + 1];
    internal readonly Color[] Tints = new Color[Steps + 1];

    /// <summary>Null when all is well.</summary>
    internal string? Prepare()
    {
        if (Sprite is null)
            return "an emitter needs a sprite";
        if (Life.Low <= 0)
            return "a life is longer than 0 seconds";
        if (Burst < 0 || Rate < 0 || Delay < 0 || Drag < 0 || Burst + Rate == 0)
            return "an emitter has a burst or a rate, and nothing of it is negative";
        if (Colors.Length == 0)
            return "an emitter has at least one colour";
        for (int i = 0; i <= Steps; i++)
        {
            float part = (float)i / Steps;
            Sizes[i] = Grow.At(part);
            float at = part * (Colors.Length - 1);
            int before = Math.Min((int)at, Colors.Length - 1);
            Tints[i] = Color.Lerp(Colors[before], Colors[Math.Min(before + 1, Colors.Length - 1)], at - before);
        }
        return null;
    }
}

/// <summary>An effect: emitters that start together, drawn in their order.</summary>
public sealed class ParticleDef : EngineObject
{
    static ParticleDef() => ValueReader.Register(ParticleRange.Read);

    public ParticleDef(float duration, bool loop, params ParticleEmitter[] emitters)
    {
        (Duration, Loop, Emitters) = (duration, loop, emitters);
        foreach (var emitter in emitters)
        {
            if (emitter.Prepare() is { } fault)
                throw new ArgumentException(fault);
            LongestLife = MathF.Max(LongestLife, emitter.Life.High);
            LeavesTrail |= emitter.Stays;
            EmitSeconds = MathF.Max(EmitSeconds, emitter.Delay + (emitter.Rate > 0 ? duration : 0));
        }
        if (loop)
            EmitSeconds = float.PositiveInfinity;
    }

    /// <summary>Seconds of emitting, or of one round when looping.</summary>
    public float Duration { get; }
    public bool Loop { get; }

    /// <summary>A looping effect looks as if it had run for long when it starts.</summary>
    public bool Warm { get; init; }

    public IReadOnlyList<ParticleEmitter> Emitters { get; }

    internal float LongestLife { get; }

    /// <summary>From the start to the last birth.</summary>
    internal float EmitSeconds { get; }
    internal bool LeavesTrail { get; }

    internal static ParticleDef Load(AssetSource source) => Read(source.Node);

    public static ParticleDef Read(ContentNode node)
    {
        node.AllowKeys("duration", "loop", "warm", "emitters");
        var emitters = new List<ParticleEmitter>();
        foreach (var item in node["emitters"]?.Items ?? throw node.Error("an effect has emitters"))
        {
            var emitter = (ParticleEmitter)ValueReader.Read(item, typeof(ParticleEmitter))!;
            if (emitter.Prepare() is { } fault)
                throw item.Error(fault);
            emitters.Add(emitter);
        }
        bool loop = node.GetBool("loop");
        float duration = node.GetFloat("duration");
        if (duration < 0 || (loop && duration == 0))
            throw node.Error("a looping effect has a duration above 0");
        return new ParticleDef(duration, loop, [.. emitters]) { Warm = node.GetBool("warm") };
    }
}
