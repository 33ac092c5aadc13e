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
}
