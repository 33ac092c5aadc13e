using Engine;

namespace Desktop.Scenes;

/// <summary>Heroes at the size of a match: one walks a round, the others show what they can do, one after the other.</summary>
public sealed class Heroes : TestScene
{
    private static readonly Color Grass = new(0.47f, 0.62f, 0.35f);
    private static readonly string[] Everyone = ["Torvin", "Wrenna", "Cindra", "Maelis", "Vesk", "Oduro"];

    private readonly List<SkeletonAnimation> heroes = [];

    public override void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vec3(0, 0, -500);
        camera.Size = 260;
        camera.Background = Grass;

        string[] actions = ["idle", "attack1", "attack2", "attack3", "cast", "roar", "charge", "hit", "stun", "death", "jump"];
        for (int i = 0; i < actions.Length; i++)
        {
            var shown = Add("Hero_" + Everyone[i % Everyone.Length], -350 + i % 6 * 140, i < 6 ? 90 : -170).Object.Add<Repeats>();
            shown.Clip = actions[i];
        }
        Add("Hero_Torvin", 0, -40).Object.Add<WalksRound>();
    }

    public override IEnumerable<(string What, bool Ok)> Check(Screenshot picture)
    {
        foreach (var hero in heroes)
        {
            var place = Camera.Main!.WorldToScreen(hero.Transform.Position + new Vec3(0, 25));
            yield return ($"a hero stands at {place.X:0}, {place.Y:0}", picture.ShareUnlike(Box2.Around(place.XY, new Vec2(30, 50)), Grass) > 0.5f);
        }
    }

    private SkeletonAnimation Add(string name, float x, float y)
    {
        var hero = new SceneObject(name).Add<SkeletonAnimation>();
        hero.Transform.Position = new Vec3(x, y, y);
        hero.Clips = Assets.Load<ClipSet>("Anim/" + name);
        heroes.Add(hero);
        return hero;
    }
}

/// <summary>Plays one clip again and again, each time to another side.</summary>
public sealed class Repeats : Component
{
    private static readonly string[] Sides = ["_BS", "_S", "_B", "_BS_M", "_TS", "_S_M"];

    private int side;

    public string Clip { get; set; } = "idle";

    protected override void OnStart() => Next();

    private void Next()
    {
        var body = Get<SkeletonAnimation>()!;
        string prefix = Object.Name + (Clip switch
        {
            "idle" => "_I",
            "hit" => "_H",
            "stun" => "_STN",
            "death" => "_D",
            "jump" => "_J",
            _ => "_" + Clip,
        });
        string clip = prefix + Sides[side++ % Sides.Length];
        body.Play(clip);
        Later(MathF.Max(1.6f, body.Length(clip) + 0.5f), Next);
    }
}

/// <summary>Walks in a circle and turns through all headings.</summary>
public sealed class WalksRound : Component
{
    private static readonly string[] Headings =
    [
        "_B", "_BBS", "_BS", "_BTS", "_S", "_TBS", "_TS", "_TTS", "_T", "_TTS_M", "_TS_M", "_TBS_M", "_S_M", "_BTS_M", "_BS_M", "_BBS_M",
    ];

    private Vec3 middle;
    private float angle;

    public float Radius { get; set; } = 60;

    protected override void OnStart() => middle = Transform.Position;

    protected override void OnUpdate()
    {
        angle += Clock.FrameTime * 1.8f;
        var place = middle + new Vec3(MathF.Sin(angle) * Radius, -MathF.Cos(angle) * Radius * 0.8f);
        Transform.Position = new Vec3(place.X, place.Y, place.Y);
        int heading = (int)MathF.Round((angle * Rot.DegreesPerRadian + 90) / 22.5f) % 16;
        var body = Get<SkeletonAnimation>()!;
        string clip = Object.Name + "_W" + Headings[heading];
        if (body.IsPlayingClip(clip))
            return;
        float step = body.Current?.NormalisedTime ?? 0;
        body.Play(clip);
        body.Current!.NormalisedTime = step % 1;
    }
}
