/*
 * Shows that animation, text and pointer input work, and measures the result in a screenshot.
 * Build places a camera, a hero led round by a Walker, a column of texts and a clickable picture,
 * and keeps the texts, the picture and the hero in fields. Check reads those fields, so it needs
 * Build to have run; it compares areas of the screenshot with the background colour.
 */
using Engine;

namespace Desktop.Scenes;

/// <summary>A walking figure, a picture that answers the pointer, and a line of text in each language of the game.</summary>
public sealed class Welcome : TestScene
{
    /// <summary>
    /// The first half names the element and so appears in the result of its check; the second is
    /// what is written.
    /// </summary>
    private static readonly (string Language, string Text)[] Lines =
    [
        ("English", "Welcome to the battle, 12 heroes are waiting"),
        ("Indonesian", "Selamat datang di medan perang, para pahlawan"),
        ("Vietnamese", "Chào mừng đến với trận chiến, những người hùng"),
        ("Turkish", "Savaşa hoş geldin, güçlü kahramanlar bekliyor"),
        ("Thai", "ยินดีต้อนรับสู่สนามรบ เหล่าฮีโร่กำลังรออยู่"),
        ("Chinese", "欢迎来到战场，英雄们正在等待"),
        ("ChineseT", "歡迎來到戰場，英雄們正在等待"),
    ];

    /// <summary>
    /// Shared by the camera and the checks: what differs from it counts as drawn.
    /// </summary>
    private static readonly Color Background = new(0.16f, 0.2f, 0.28f);

    private readonly List<Text> texts = [];
    private Image picture = null!;
    private SkeletonAnimation hero = null!;

    public override void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vec3(0, 0, -500);
        camera.Size = 110;
        camera.Background = Background;

        hero = new SceneObject("Hero").Add<SkeletonAnimation>();
        hero.Clips = Assets.Load<ClipSet>("Anim/Hero_Torvin");
        // Sits on the hero's own object, because Walker looks there for the animation that it
        // turns.
        var walker = hero.Object.Add<Walker>();
        walker.Centre = new Vec2(-123, 0);

        var canvas = NewCanvas();
        for (int i = 0; i < Lines.Length; i++)
        {
            // Rows lie 70 apart, from 210 for the first down to -210 for the seventh.
            var text = NewElement<Text>(canvas, Lines[i].Language, 280, 210 - i * 70, 720, 60);
            text.Value = Lines[i].Text;
            text.FontSize = 30;
            text.Align = TextAlign.Left;
            texts.Add(text);
        }
        picture = NewElement<Image>(canvas, "Answers", -420, -235, 160, 176);
        picture.Sprite = Assets.Load<Sprite>("Scenes/Shield");
        picture.Object.Add<AnswersPointer>();
    }

    public override IEnumerable<(string What, bool Ok)> Check(Screenshot picture)
    {
        foreach (var text in texts)
        {
            var rect = text.Rect.Rect;
            var corner = text.Rect.ToWorld(new Vec3(rect.XMin, rect.YMin));
            // Letters cover only part of their box: 2 percent or less means that hardly anything
            // was written, half or more that something other than letters fills it.
            float ink = picture.ShareUnlike(new Box2(corner.X, corner.Y, rect.Width, rect.Height), Background);
            yield return ($"the {text.Name} line is written", text.IsLegible && ink is > 0.02f and < 0.5f);
        }
        var feet = Camera.Main!.WorldToScreen(hero.Transform.Position);
        // Pixels for one world unit. It sizes the box round the hero, 28 units wide and 44 high,
        // which rises from his feet wherever the walk has taken him.
        float unit = picture.Height / (Camera.Main.Reach.Y * 2);
        var body = Box2.FromCorners(feet.X - 14 * unit, feet.Y, feet.X + 14 * unit, feet.Y + 44 * unit);
        // Some background must remain round the body, hence the limit below 1.
        yield return ("the hero stands where he walks", picture.ShareUnlike(body, Background) is > 0.4f and < 1);
        // The field, not the screenshot, which has the same name here.
        var place = this.picture.Transform.Position;
        yield return ("the picture is drawn", picture.ShareUnlike(Box2.Around(place.XY, new Vec2(100, 100)), Background) > 0.8f);
    }
}

/// <summary>Grows under the pointer and changes its colour when clicked.</summary>
public sealed class AnswersPointer : Component, IPointerEnter, IPointerExit, IPointerClick
{
    private static readonly Color[] Colors = [Color.White, new(0.45f, 0.8f, 1), new(0.6f, 1, 0.5f)];

    private int clicks;

    protected override void OnCreated() => Get<Image>()!.Color = Colors[0];
    public void OnPointerEnter(PointerEvent e) => Transform.LocalScale = new Vec3(1.15f, 1.15f, 1);
    public void OnPointerExit(PointerEvent e) => Transform.LocalScale = Vec3.One;
    /// <summary>
    /// Counts before choosing, so the first click gives the second colour and the third is white
    /// again.
    /// </summary>
    public void OnPointerClick(PointerEvent e) => Get<Image>()!.Color = Colors[++clicks % Colors.Length];
}
