/*
 * Shows eleven standing heroes, each with one action, and a twelfth that walks between their two
 * rows. Build places them through Add, which also collects them in a list. Repeats then plays a
 * standing hero's clip with a changing suffix, while Walker moves the last one. Check goes through
 * the same list and looks for each hero in a screenshot.
 */
using Engine;

namespace Desktop.Scenes;

/// <summary>Heroes at the size of a match: one walks a round, the others show what they can do, one after the other.</summary>
public sealed class Heroes : TestScene
{
    private static readonly Color Grass = new(0.47f, 0.62f, 0.35f);

    /// <summary>
    /// Filled by Add and read by Check, so a hero made without Add would not be checked.
    /// </summary>
    private readonly List<SkeletonAnimation> heroes = [];

    public override void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vec3(0, 0, -500);
        camera.Size = 260;
        camera.Background = Grass;

        // At least one name must match, as the remainder by the count below would otherwise divide
        // by zero.
        var everyone = Assets.Names("clips").FindAll(static path => path.StartsWith("Anim/Hero_", StringComparison.Ordinal));
        string[] actions = ["idle", "attack1", "attack2", "attack3", "cast", "roar", "charge", "hit", "stun", "death", "jump"];
        for (int i = 0; i < actions.Length; i++)
        {
            // Heroes are reused when there are fewer than actions. The folder is cut off because
            // Add puts it back in front. Six stand in a row: i = 7 is at -210, -170.
            var shown = Add(everyone[i % everyone.Count]["Anim/".Length..], -350 + i % 6 * 140, i < 6 ? 90 : -170).Object.Add<Repeats>();
            shown.Clip = actions[i];
        }
        var walker = Add("Hero_Torvin", 0, -40).Object.Add<Walker>();
        (walker.Centre, walker.Radius, walker.Speed) = (new Vec2(0, -40), 60, 110);
    }

    public override IEnumerable<(string What, bool Ok)> Check(Screenshot picture)
    {
        // Reads the position at the time of the check, so the walker is looked for where it has
        // got to.
        foreach (var hero in heroes)
        {
            // Wide enough for those who lie, high enough for those who jump.
            var place = Camera.Main!.WorldToScreen(hero.Transform.Position + new Vec3(0, 30));
            yield return ($"a hero is at {place.X:0}, {place.Y:0}", picture.ShareUnlike(Box2.Around(place.XY, new Vec2(100, 130)), Grass) > 0.15f);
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
        // The counter moves on with each call and wraps after six suffixes, so the seventh clip is
        // "_BS" again.
        string clip = Clip + Sides[side++ % Sides.Length];
        body.Play(clip);
        // Next schedules itself, which keeps the loop going. A clip of 0.6 seconds waits the full
        // 1.6, one of 2 seconds waits 2.5.
        Later(MathF.Max(1.6f, body.Length(clip) + 0.5f), Next);
    }
}
