/*
 * Plays particle effects on a headless host and compares the resulting quads with values worked
 * out by hand. Start puts a definition on a new object and plays it; the host then moves time on,
 * by default a sixtieth of a second per frame, and the tests read Quads, ParticleCount and the
 * playing and alive states. Further tests cover reading effects from text and the memory used per
 * frame.
 */
namespace Engine.Tests;

public class ParticleTests : IDisposable
{
    /// <summary>
    /// Its size of one makes a quad's size equal to the scale and stretch applied to it.
    /// </summary>
    private static readonly Sprite Dot = new() { Texture = new Texture(), Size = Vec2.One };
    private readonly HeadlessHost host = new();

    public void Dispose() => App.Reset();

    private static ParticleSystem Start(ParticleDef def)
    {
        var system = new SceneObject("fx").Add<ParticleSystem>();
        system.Def = def;
        system.Play();
        return system;
    }

    private static ParticleEmitter Sparks() => new()
    {
        Sprite = Dot, Burst = 20, Rate = 100, Life = new(0.3f, 0.6f), Shape = ParticleShape.Disc, Area = new(2, 1), Outward = true,
        Speed = new(1, 9), Gravity = new(0, -20), Drag = 2, Sway = new(1, 2), Spin = new(-90, 90),
    };

    [Fact]
    public void Flight_follows_speed_gravity_and_drag()
    {
        host.Frame();
        var free = Start(new ParticleDef(0, false, new ParticleEmitter { Sprite = Dot, Burst = 1, Life = new(2, 2), Direction = 0, Speed = new(10, 10), Gravity = new(0, -4), Turn = new(90, 90) }));
        var slow = Start(new ParticleDef(0, false, new ParticleEmitter { Sprite = Dot, Burst = 1, Life = new(2, 2), Direction = 0, Speed = new(10, 10), Drag = 3, Along = true, Stretch = 0.1f }));
        free.Transform.Position = new Vec3(100, 50);
        free.Transform.LocalScale = new Vec3(2, 2, 1);
        host.Frame(1);
        var quad = free.Quads[0];
        // After one second the particle has flown 10 to the right and fallen 4 / 2 = 2. The
        // object's scale of 2 doubles that to (20, -4), and its position of (100, 50) gives (120,
        // 46). The turn of 90 degrees leaves Right pointing up.
        Assert.Equal((120f, 46f, 2f), (quad.Centre.X, quad.Centre.Y, quad.Size.X));
        Assert.Equal(1, quad.Right.Y, 4);
        quad = slow.Quads[0];
        // Drag 3 leaves e^-3 of the speed after a second, about 0.05. Integrated, that is a way of
        // 10 * (1 - 0.05) / 3, about 3.17. The stretch adds 0.1 times the remaining speed of 10 *
        // 0.05 to the size of 1.
        float left = MathF.Exp(-3);
        Assert.Equal(10 * (1 - left) / 3, quad.Centre.X, 4);
        Assert.Equal(1 + left, quad.Size.X, 4);
    }

    [Fact]
    public void A_skipped_stretch_ends_where_a_played_one_does()
    {
        var places = new List<string>();
        foreach (int frames in new[] { 1, 32 })
        {
            // Both passes start from the same seed, so the places may differ only through the
            // step: once a single step of 2.5 seconds, once 32 steps of about 0.078.
            EngineRandom.Seed(7);
            var system = Start(new ParticleDef(1, true, Sparks()));
            host.Run(2.5, 2.5f / frames);
            // A rate of 100 a second and a mean life of 0.45 seconds keep about 45 particles in
            // the air, so the range also rules out an empty result that would compare as equal.
            Assert.InRange(system.ParticleCount, 30, 90);
            places.Add(string.Join(' ', system.Quads.ToArray().Select(static q => $"{q.Centre.X:0.00},{q.Centre.Y:0.00}")));
        }
        Assert.Equal(places[0], places[1]);
    }

    [Fact]
    public void An_effect_lives_from_its_start_to_its_last_particle()
    {
        var burst = Start(new ParticleDef(0.5f, false, Sparks()));
        var child = new SceneObject("child").Add<ParticleSystem>();
        child.Object.SetParent(burst.Object);
        child.Def = new ParticleDef(1, true, Sparks());
        burst.Play();
        host.Frame(0.4f);
        Assert.True(burst.IsPlaying && child.IsPlaying);
        // Now at 1.15 seconds. The burst stops emitting at 0.5 and its longest life is 0.6, so its
        // last particle is gone by 1.1. IsAlive without an argument still says true because it
        // counts the looping child.
        host.Frame(0.75f);
        Assert.Equal((false, false, true), (burst.IsPlaying, burst.IsAlive(children: false), burst.IsAlive()));
        Assert.Equal(0, burst.ParticleCount);

        // A plain Stop reaches the child but ends only the emission; what is flying lives on, and
        // a later Play adds to it. With clear, the particles go at once.
        burst.Stop();
        Assert.Equal((false, true), (child.IsPlaying, child.IsAlive()));
        int flying = child.ParticleCount;
        child.Play();
        host.Frame(0.1f);
        Assert.True(child.ParticleCount > flying);
        burst.Stop(clear: true);
        Assert.Equal((false, 0), (burst.IsAlive(), child.ParticleCount));

        burst.Play();
        // Switching the object off ends the effect, and switching it on starts it again without a
        // call to Play.
        burst.Object.SetActive(false);
        Assert.False(burst.IsAlive());
        burst.Object.SetActive(true);
        Assert.True(burst.IsPlaying);
    }

    [Fact]
    public void A_trail_stays_behind_and_others_follow_the_object()
    {
        ParticleEmitter Puff(bool stays) => new() { Sprite = Dot, Rate = 10, Life = new(1, 1), Stays = stays };
        var trail = Start(new ParticleDef(9, true, Puff(true)));
        var aura = Start(new ParticleDef(9, true, Puff(false)));
        for (int i = 1; i <= 120; i++)
        {
            trail.Transform.Position = aura.Transform.Position = new Vec3(i, 0);
            host.Frame();
        }
        var places = new Vec3[20];
        int count = trail.ReadPositions(places);
        Assert.Equal(10, count);
        // Ten a second is one particle every 6 frames, and the object moves 1 a frame, so the
        // births lie 6 apart. With a life of one second the ten left run from 66, the oldest, to
        // 120, the newest.
        for (int i = 0; i < count; i++)
            Assert.Equal(66 + i * 6, places[i].X, 1f);
        Assert.All(aura.Quads.ToArray(), static q => Assert.Equal(120, q.Centre.X));

        Array.Fill(places, new Vec3(5, 5));
        trail.WritePositions(places);
        Assert.All(trail.Quads.ToArray(), static q => Assert.Equal(5, q.Centre.X));
    }

    [Theory]
    [InlineData("emitters:\n  - { sprite: fx/dot, burst: 5, life: [0.2, 0.4], colors: ['#fff', '#ff880000'] }", 0, "")]
    [InlineData("emitters:\n  - { sprite: fx/dot, burst: 5, lief: 2 }", 2, "lief")]
    [InlineData("emitters:\n  - { sprite: fx/dot }", 2, "burst or a rate")]
    [InlineData("emitters:\n  - { sprite: fx/none, burst: 5 }", 2, "fx/none")]
    [InlineData("emitters:\n  - { sprite: fx/dot, burst: 5, life: [2, 1] }", 2, "lower end")]
    [InlineData("loop: true\nemitters:\n  - { sprite: fx/dot, burst: 5 }", 1, "duration")]
    public void Effects_are_written_as_text(string text, int line, string said)
    {
        using var pack = new TestPack(
            TestPack.Yaml("sprite", "fx/dot", "size: [8, 8]\npage: [p, 0, 0, 8, 8]", "dot"),
            TestPack.Yaml("particles", "fx/test", text, "Test.yaml"));
        if (line == 0)
        {
            var def = Assets.Load<ParticleDef>("fx/test")!;
            Assert.Equal(new ParticleRange(0.2f, 0.4f), def.Emitters[0].Life);
            return;
        }
        var error = Assert.Throws<ContentException>(() => Assets.LoadStrictly("fx/test", typeof(ParticleDef)));
        Assert.Equal(("Test.yaml", line), (error.File, error.Line));
        Assert.Contains(said, error.Message);
    }

    [Fact]
    public void Particles_leave_no_garbage()
    {
        var system = Start(new ParticleDef(1, true, Sparks()));
        int seen = 0;
        void Play()
        {
            for (int i = 0; i < 60; i++)
            {
                host.Frame();
                seen += system.Quads.Length;
            }
        }

        // The first round lets buffers grow and code be compiled, so that the second measures only
        // the steady state. The sum of quads proves that there was something to draw.
        Play();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(seen > 1000);
    }
}
