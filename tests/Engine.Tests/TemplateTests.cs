/*
 * Builds templates from YAML, makes objects of them and checks the result: copies that are
 * independent, references that stay inside their copy, nested templates with overrides, and
 * interface rectangles on a canvas. Faulty content must be refused with file and line when built
 * directly, and give null with a logged error when loaded through Assets. Weapon and Fighter are
 * the authored types that the texts fill in.
 */
namespace Engine.Tests;

public class TemplateTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public TemplateTests()
    {
        // Hero names the layer Actors, and the row with Moon relies on that name being unknown.
        Layers.Define("Default", "Actors");
        Types.Register(typeof(TemplateTests).Assembly);
    }

    public void Dispose() => App.Reset();

    /// <summary>
    /// A plain class inside a component: a copy that took over the reference would share title and
    /// parts with its source.
    /// </summary>
    public sealed class Weapon
    {
        public string Title = "";
        public List<SceneObject> Parts = [];
    }

    public sealed class Fighter : Component
    {
        [Authored] private int[] levels = [];
        [Authored] public Weapon Weapon = new();
        [Authored] public SceneObject? Hand;
        public int NotAuthored = 1;

        /// <summary>
        /// Hands out the array itself, so that a test can write into one copy and look for the
        /// change in another.
        /// </summary>
        public int[] Levels => levels;
    }

    /// <summary>
    /// The references to Body/Hand are paths from the root, and they stand before the children they
    /// point to.
    /// </summary>
    private const string Hero = """
        name: Hero
        layer: Actors
        components:
          - Fighter: { levels: [1, 2], weapon: { title: Axe, parts: [!ref Body/Hand] }, hand: !ref Body/Hand }
          - CircleCollider: { radius: 2, offset: [0, 1] }
        children:
          - name: Body
            at: [0, 3]
            children:
              - { name: Hand, active: false }
        """;

    [Fact]
    public void Copies_share_nothing_and_refer_into_themselves()
    {
        var template = Template.Build(ContentNode.FromBytes(ContentNode.ParseYaml(Hero, "Hero.yaml").ToBytes()));
        var a = Assets.Instantiate(template);
        var b = Assets.Instantiate(template);
        Assert.Equal("Hero(Clone)", a.Name);
        var fighter = a.Get<Fighter>()!;
        Assert.Same(a.Child("Body/Hand"), fighter.Hand);
        Assert.Same(a.Child("Body/Hand"), fighter.Weapon.Parts[0]);
        Assert.Equal(2f, a.Get<CircleCollider>()!.Radius);
        // Writes into copy a, then reads b and a clone of b; a shared array or weapon would show 9
        // or Bow there.
        fighter.Levels[0] = 9;
        fighter.Weapon.Title = "Bow";
        Assert.Equal(1, b.Get<Fighter>()!.Levels[0]);
        Assert.Equal("Axe", Scene.Clone(b).Get<Fighter>()!.Weapon.Title);
        Assert.True(a.Active);
        Assert.False(a.Child("Body/Hand")!.Active);
        host.Frame();
    }

    [Theory]
    [InlineData("components:\n  - Fihgter", 2, "Fihgter")]
    [InlineData("components:\n  - Fighter: { levls: [1] }", 2, "levls")]
    [InlineData("components:\n  - Fighter:\n      levels: [one]", 3, "one")]
    [InlineData("components:\n  - Fighter: { hand: !ref Nowhere }", 2, "Nowhere")]
    [InlineData("name: A\nlayer: Moon", 2, "Moon")]
    [InlineData("name: A\nchildren:\n  - { use: Prefab/Missing }", 3, "Prefab/Missing")]
    [InlineData("components:\n  - PolygonCollider: { points: [[0, 0], [1] ] }", 2, "2 numbers")]
    [InlineData("name: A\nname: B", 2, "twice")]
    public void Bad_content_is_refused_with_its_place(string text, int line, string said)
    {
        var error = Assert.Throws<ContentException>(() => Template.Build(ContentNode.ParseYaml(text, "Bad.yaml")));
        Assert.Equal(("Bad.yaml", line), (error.File, error.Line));
        Assert.Contains(said, error.Message);
    }

    [Fact]
    public void Templates_that_nest_in_a_circle_and_paths_that_leave_the_folder_are_refused()
    {
        using var pack = new TestPack(
            TestPack.Yaml("template", "A", "children:\n  - use: B", "A.yaml"),
            TestPack.Yaml("template", "B", "children:\n  - use: A", "B.yaml"));
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
        Assert.Null(Assets.Load<Template>("A"));
        Assert.Single(Log.Take(LogLevel.Error));
        Assert.Null(Assets.Load<Template>("../A"));
        // One error again, because taking the messages removed the one about the circle.
        Assert.Single(Log.Take(LogLevel.Error));
    }

    /// <summary>
    /// Key gives the label a radius of 2 and the outer text adds an offset, once by nested children
    /// and once by the path Face/Label. Both must meet in the same collider: a second one would
    /// raise the component count, and a second Label the child count.
    /// </summary>
    [Theory]
    [InlineData("{ name: Face, children: [ { name: Label, components: [ CircleCollider: { offset: [0, 1] } ] } ] }")]
    [InlineData("{ name: Face/Label, components: [ CircleCollider: { offset: [0, 1] } ] }")]
    public void What_is_written_below_a_nested_template_goes_over_its_own(string child)
    {
        using var pack = new TestPack(
            TestPack.Yaml("template", "Key", "children: [ { name: Face, children: [ { name: Label, components: [ CircleCollider: { radius: 2 } ] } ] } ]", "Key.yaml"));
        string text = $"children: [ {{ use: Key, name: A, children: [ {child} ] }} ]";
        var label = Assets.Instantiate(Template.Build(ContentNode.ParseYaml(text, "Over.yaml"))).Child("A/Face/Label")!;
        Assert.Equal((2, 2f, 1f), (label.Components.Count, label.Get<CircleCollider>()!.Radius, label.Get<CircleCollider>()!.Offset.Y));
        Assert.Equal(1, label.Parent!.ChildCount);
    }

    [Fact]
    public void Interface_rectangles_follow_their_anchors()
    {
        var canvas = new SceneObject("ui", ui: true, attach: true);
        canvas.Add<CanvasScaler>();
        canvas.Add<Canvas>();
        var template = Template.Build(ContentNode.ParseYaml("rect: { anchor: top right, pivot: [1, 1], at: [-10, -20], size: [100, 50] }", "a"));
        var corner = Assets.Instantiate(template, canvas).Rect!;
        Span<Vec3> corners = stackalloc Vec3[4];
        corner.Corners(corners);
        // The canvas is 1334 by 750 here. The top right corner sits 10 and 20 inside, at (1324,
        // 730), and the size of 100 by 50 puts the bottom left one at (1224, 680).
        Assert.Equal((1224f, 680f), (corners[0].X, corners[0].Y));
        Assert.Equal((1324f, 730f), (corners[2].X, corners[2].Y));

        host.Width = 2668;
        host.Height = 1500;
        // The scaler follows a new screen size with the next frame; at twice the size, the
        // distances of 10 and 20 become 20 and 40.
        host.Frame();
        corner.Corners(corners);
        Assert.Equal((2648f, 1460f), (corners[2].X, corners[2].Y));

        template = Template.Build(ContentNode.ParseYaml("rect: { anchor: fill, margin: [1, 2, 3, 4] }", "a"));
        var inner = Assets.Instantiate(template, canvas).Rect!;
        inner.Corners(corners);
        // The margin reads left, bottom, right, top, doubled by the scale: 2668 - 2 * 3 = 2662 and
        // 1500 - 2 * 4 = 1492.
        Assert.Equal((2f, 4f, 2662f, 1492f), (corners[0].X, corners[0].Y, corners[2].X, corners[2].Y));
    }
}
