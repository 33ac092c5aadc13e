/*
 * Puts the widget template on a canvas before a plain background, and checks in a screenshot that
 * five named widgets cover it. Build must run before Check, which looks the widgets up in the
 * screen that it made.
 */
using Engine;

namespace Desktop.Scenes;

/// <summary>Every widget of the kit, ready to be worked.</summary>
public sealed class Widgets : TestScene
{
    private static readonly Color Background = new(0.36f, 0.5f, 0.38f);

    private SceneObject screen = null!;

    public override void Build()
    {
        new SceneObject("Camera").Add<Camera>().Background = Background;
        screen = Assets.Instantiate(Assets.Load<Template>("Example/Widgets")!, NewCanvas());
    }

    public override IEnumerable<(string What, bool Ok)> Check(Screenshot picture)
    {
        foreach (string name in new[] { "Play", "Easy", "Music", "Quality", "Heroes" })
        {
            var rect = screen.Child(name)!.Rect!;
            var corner = rect.ToWorld(new Vec3(rect.Rect.XMin, rect.Rect.YMin));
            // A widget fills nearly its whole rectangle, so over 80 percent must differ from the
            // background.
            yield return ($"{name} is drawn", picture.ShareUnlike(new Box2(corner.X, corner.Y, rect.Rect.Width, rect.Rect.Height), Background) > 0.8f);
        }
    }
}
