namespace Game.Tests.UI;

/// <summary>What a player reads: tests ask for it here, so that a text nobody can see is none.</summary>
internal static class Seen
{
    public static string Read(this SceneObject at) => at.Get<Text>().Read();

    public static string Read(this Text text)
    {
        Assert.True(text.Object.Active, $"'{text.Object.Name}' with '{text.Value}' is hidden");
        Assert.True(text.Color.A > 0, $"'{text.Object.Name}' with '{text.Value}' is clear as glass");
        return text.Value;
    }
}
