namespace Engine.Tests;

/// <summary>Builds interface objects from authored text on a canvas of the screen's size.</summary>
internal static class TestScreen
{
    public static SceneObject Show(string yaml, int order = 0)
    {
        Types.Register(typeof(TestScreen).Assembly);
        var holder = new SceneObject("Canvas", ui: true, attach: true);
        holder.Add<Canvas>().Order = order;
        var template = Template.Build(ContentNode.ParseYaml(yaml, "Test.yaml"));
        var made = Assets.Instantiate(template, holder);
        made.Name = template.Name;
        return made;
    }

    public static void Tap(this HeadlessHost host, float x, float y, int pointer = 0)
    {
        host.Press(pointer, x, y);
        host.Frame();
        host.Release(pointer, x, y);
        host.Frame();
    }

    public static void Drag(this HeadlessHost host, Vec2 from, Vec2 to, int steps = 4, int pointer = 0)
    {
        host.Press(pointer, from.X, from.Y);
        host.Frame();
        for (int i = 1; i <= steps; i++)
        {
            var at = Vec2.Lerp(from, to, (float)i / steps);
            host.Move(pointer, at.X, at.Y);
            host.Frame();
        }
        host.Release(pointer, to.X, to.Y);
        host.Frame();
    }
}
