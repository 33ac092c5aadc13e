/*
 * Fills an array with the particles of an effect that are in flight at one moment. The caller
 * makes a flight for one transform and time, adds each run, then reads Count and takes Quads back,
 * since a larger array may have replaced the one it gave. A run goes to its emitters in turn; for
 * each, arithmetic finds the births that can still be alive, and the last Add drops the dead and
 * the faint and writes the rest.
 */
namespace Engine;

/// <summary>
/// Works out particles from the time alone. Each has a number, and all chance in its life is a hash of that number,
/// so nothing is kept or stepped between frames.
/// </summary>
internal struct ParticleFlight
{
    /// <summary>Below this alpha nobody sees a particle, but it would cost as much to draw.</summary>
    private const float Faintest = 0.02f;

    /// <summary>One stretch of emitting.</summary>
    public struct Run
    {
        /// <summary>
        /// Both are on the game clock. End is positive infinity until the run is stopped.
        /// </summary>
        public double Begin;
        public double End;
        public uint Seed;
    }

    private readonly ParticlePath? path;
    private readonly double now;
    private readonly int most;
    private readonly Vec2 origin;
    private readonly Vec2 axisX;
    private readonly Vec2 axisY;
    private readonly float scale;
    private ParticleQuad[] quads;

    public ParticleFlight(Transform transform, ParticlePath? path, double now, ParticleQuad[] into, int most)
    {
        this.path = path;
        this.now = now;
        this.most = most;
        quads = into;
        Count = 0;
        var rotation = transform.Rotation;
        var size = transform.WorldScale;
        origin = transform.Position.XY;
        axisX = (rotation * new Vec3(1, 0)).XY * size.X;
        axisY = (rotation * new Vec3(0, 1)).XY * size.Y;
        // Sizes get one factor, the geometric mean of both scales: 4 by 1 gives 2.
        scale = MathF.Sqrt(MathF.Abs(size.X * size.Y));
    }

    public int Count { get; private set; }

    /// <summary>
    /// Only the first Count belong to this flight.
    /// </summary>
    public readonly ParticleQuad[] Quads => quads;

    public void Add(ParticleDef def, in Run run)
    {
        for (int i = 0; i < def.Emitters.Count; i++)
            Add(def, def.Emitters[i], run, run.Seed + (uint)i * 0x9E3779B9);
    }

    private void Add(ParticleDef def, ParticleEmitter emitter, in Run run, uint seed)
    {
        double begin = run.Begin + emitter.Delay;
        double time = now - begin;
        // The latest possible birth, in seconds after begin: now, the stop or the end of the
        // duration, whichever comes first. It is negative during the delay.
        double last = Math.Min(time, run.End - begin);
        if (!def.Loop)
            last = Math.Min(last, def.Duration);
        // Whatever was born by then has outlived even the longest life.
        double oldest = time - emitter.Life.High;
        if (last < 0 || oldest >= last)
            return;
        int cursor = 0;
        if (emitter.Burst > 0)
        {
            // With a duration of 2, time 5 and lives up to 2, oldest is 3 and only round 2, born
            // at 4, is left.
            long round = def.Loop ? (long)Math.Max(0, Math.Ceiling(oldest / def.Duration)) : 0;
            long lastRound = def.Loop ? (long)(last / def.Duration) : 0;
            for (; round <= lastRound; round++)
            {
                double birth = round * (double)def.Duration;
                var from = BirthPlace(emitter, begin + birth, ref cursor);
                // Numbers run on through the rounds, so each round looks different. The changed
                // seed keeps a burst's chance apart from that of the steady births, which also
                // count from 0.
                for (int i = 0; i < emitter.Burst; i++)
                    Add(emitter, (float)(time - birth), from, Mix(seed ^ 0x55555555, round * emitter.Burst + i));
            }
        }
        if (emitter.Rate <= 0)
            return;
        // The steady births start again at the oldest, and the path wants rising times for one
        // cursor.
        cursor = 0;
        long end = (long)(last * emitter.Rate);
        // At 10 a second, oldest 3.05 and last 5 give the births 31 to 50. Counting from begin
        // lets a particle keep its number, and so its chance, from frame to frame.
        for (long i = (long)Math.Max(0, Math.Ceiling(oldest * emitter.Rate)); i <= end; i++)
        {
            double birth = i / (double)emitter.Rate;
            Add(emitter, (float)(time - birth), BirthPlace(emitter, begin + birth, ref cursor), Mix(seed, i));
        }
    }

    private readonly Vec2 BirthPlace(ParticleEmitter emitter, double time, ref int cursor) =>
        emitter.Stays && path is not null ? path.At(time, now, origin, ref cursor) : origin;

    private void Add(ParticleEmitter emitter, float age, Vec2 from, ulong chance)
    {
        float life = emitter.Life.At(Part(chance, 0));
        // An age below the life also keeps step under Steps, inside the tables.
        if (age >= life || age < 0 || Count >= most)
            return;
        float at = age / life * ParticleEmitter.Steps;
        int step = (int)at;
        ref readonly var tint = ref emitter.Tints[step];
        if (tint.A < Faintest)
            return;
        ulong more = Mix((uint)chance, (long)(chance >> 32));
        var place = PlaceIn(emitter, Part(chance, 1), Part(chance, 2));
        // From the very middle no way leads outward, so one is drawn from the full circle.
        // Otherwise a spread of 60 around 90 gives 60 to 120.
        var way = place.X == 0 && place.Y == 0 || !emitter.Outward
            ? Direction((emitter.Outward ? 360 * Part(chance, 3) : emitter.Direction + emitter.Spread * (Part(chance, 3) - 0.5f)) * Rot.RadiansPerDegree)
            : place.Normalised;
        var speed = way * emitter.Speed.At(Part(more, 0));

        // What is left of the speed, and how long a flight at full speed would have taken it as far.
        float left = 1, flown = age, fallen = age * age * 0.5f;
        // Speed fades as exp(-Drag * age), and the other two are integrals of that. Drag 3 at age
        // 1 gives 0.05, 0.32 and 0.23. Without drag these would divide by 0.
        if (emitter.Drag > 0)
        {
            left = MathF.Exp(-emitter.Drag * age);
            flown = (1 - left) / emitter.Drag;
            fallen = (age - flown) / emitter.Drag;
        }
        place += speed * flown + emitter.Gravity * fallen;
        if (emitter.Sway.X != 0)
            place += new Vec2(-way.Y, way.X) * (emitter.Sway.X * MathF.Sin((emitter.Sway.Y * age + Part(more, 3)) * (2 * MathF.PI)));

        float width = emitter.Size.At(Part(more, 1)) * (emitter.Sizes[step] + (emitter.Sizes[Math.Min(step + 1, ParticleEmitter.Steps)] - emitter.Sizes[step]) * (at - step));
        // Taken before the stretch, so a streak gets longer but not thicker.
        float height = width * emitter.Aspect;
        Vec2 right;
        if (emitter.Along || emitter.Stretch > 0)
        {
            var velocity = speed * left + emitter.Gravity * flown;
            width += velocity.Length * emitter.Stretch;
            right = velocity.Normalised;
        }
        else
        {
            // The turn and the spin share one draw: nobody sees it.
            right = Direction((emitter.Turn.At(Part(more, 2)) + emitter.Spin.At(Part(more, 2)) * age) * Rot.RadiansPerDegree);
        }
        right = (axisX * right.X + axisY * right.Y).Normalised;
        // Doubling needs room for at least one quad to begin with.
        if (Count == quads.Length)
            Array.Resize(ref quads, Count * 2);
        quads[Count++] = new ParticleQuad
        {
            Sprite = emitter.Sprite!,
            Centre = from + axisX * place.X + axisY * place.Y,
            Size = new Vec2(width * scale, height * scale),
            Right = right.X == 0 && right.Y == 0 ? Vec2.Right : right,
            Color = tint,
            Glow = emitter.Glow,
        };
    }

    private static Vec2 PlaceIn(ParticleEmitter emitter, float a, float b)
    {
        switch (emitter.Shape)
        {
            case ParticleShape.Disc:
            case ParticleShape.Ring:
                // The root spreads a disc's particles evenly: a quarter of them fall within half
                // the radius. A ring keeps to the edge.
                var way = Direction(a * (2 * MathF.PI)) * (emitter.Shape == ParticleShape.Disc ? MathF.Sqrt(b) : 1);
                return new Vec2(way.X * emitter.Area.X, way.Y * emitter.Area.Y);
            case ParticleShape.Box:
                return new Vec2((a * 2 - 1) * emitter.Area.X, (b * 2 - 1) * emitter.Area.Y);
            default:
                return default;
        }
    }

    private static Vec2 Direction(float radians)
    {
        var (sin, cos) = MathF.SinCos(radians);
        return new Vec2(cos, sin);
    }

    /// <summary>One of four independent shares, 0 to below 1.</summary>
    private static float Part(ulong chance, int which) => (ushort)(chance >> (16 * which)) * (1f / 65536);

    private static ulong Mix(uint seed, long number)
    {
        // The same seed and number give the same bits in every frame; the products rely on
        // wrapping around.
        ulong z = (ulong)number * 0x9E3779B97F4A7C15 + seed * 0xD1B54A32D192ED03;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}
