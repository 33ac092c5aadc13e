/*
 * Plays six particle effects in a grid without pause, next to two marks and a trail that circles
 * the middle. Build puts several copies of each effect on one spot, and PlaysAgain restarts them
 * at staggered times. Check then measures in a screenshot how much of each spot differs from the
 * background. Build and Check share PlaceOf and Ground, so a change to either reaches both.
 */
using Engine;

namespace Desktop.Scenes;

/// <summary>Every common effect, played again and again, and a spark that draws its trail in a ring.</summary>
public sealed class Effects : TestScene
{
    private static readonly string[] Shown = ["HitSpark", "HitMagic", "FireBurst", "FrostBurst", "Heal", "DustPuff"];
    /// <summary>Each effect overlaps itself, so that every moment shows some of it.</summary>
    private const int Voices = 4;
    private const float Pause = 0.27f;

    private static readonly Color Ground = new(0.16f, 0.21f, 0.2f);

    public override void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vec3(0, 0, -500);
        camera.Size = 260;
        camera.Background = Ground;
        for (int i = 0; i < Shown.Length; i++)
        {
            for (int voice = 0; voice < Voices; voice++)
            {
                var again = NewEffect(Shown[i], PlaceOf(i)).Object.Add<PlaysAgain>();
                // A copy restarts every 4 * 0.27 = 1.08 seconds, and the four start at 0, 0.27,
                // 0.54 and 0.81, so one of them begins every 0.27 seconds.
                again.Every = Voices * Pause;
                again.First = voice * Pause;
            }
        }
        NewEffect("Marks/PlayerSelect", new Vec2(-300, 0)).Play();
        NewEffect("Marks/TowerSmallSelect", new Vec2(300, 0)).Play();
        var trail = NewEffect("ArrowTrail", default);
        trail.Object.Add<FliesInRing>();
        trail.Play();
    }

    public override IEnumerable<(string What, bool Ok)> Check(Screenshot picture)
    {
        var middle = new Vec2(picture.Width * 0.5f, picture.Height * 0.5f);
        // A camera size of 260 is half the visible height, so 520 units fill the picture: at 1040
        // pixels one unit is 2 pixels. Change both numbers together.
        float scale = picture.Height / 520f;
        for (int i = 0; i < Shown.Length; i++)
        {
            // The share of pixels unlike the ground must lie between two bounds: too little means
            // that nothing was drawn, nearly all means a filled square.
            float share = picture.ShareUnlike(Box2.Around(middle + PlaceOf(i) * scale, new Vec2(110, 110) * scale), Ground);
            yield return ($"{Shown[i]} is seen, and is no square", share is > 0.002f and < 0.9f);
        }
    }

    /// <summary>
    /// Three to a row, the first at height 130 and the second at -140: index 4 lands at 0, -140.
    /// </summary>
    private static Vec2 PlaceOf(int index) => new(-300 + index % 3 * 300, 130 - index / 3 * 270);

    private static ParticleSystem NewEffect(string name, Vec2 at)
    {
        var effect = new SceneObject(name).Add<ParticleSystem>();
        effect.Transform.Position = at;
        effect.Def = Assets.Load<ParticleDef>(name);
        return effect;
    }
}

/// <summary>Starts the effects of its object again and again.</summary>
public sealed class PlaysAgain : Component
{
    [Authored]
    public float First { get; set; }

    [Authored]
    public float Every { get; set; } = 1;

    protected override void OnStart() => Repeat(First, Every, Again);

    private void Again()
    {
        var effect = Get<ParticleSystem>()!;
        // Stopped first, so that Play begins a new run even if the last one is still going.
        effect.Stop();
        effect.Play();
    }
}

public sealed class FliesInRing : Component
{
    protected override void OnUpdate()
    {
        // The angle is cut to one turn before the cast to float, so it loses no precision as the
        // time grows. A turn takes about 2.5 seconds.
        float angle = (float)(Clock.GameTime * 2.5 % (2 * Math.PI));
        Transform.Position = new Vec3(MathF.Cos(angle) * 100, MathF.Sin(angle) * 60);
    }
}
