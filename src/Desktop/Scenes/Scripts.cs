using ZyQ;

namespace Desktop.Scenes;

/// <summary>A screen whose words and numbers come from a script.</summary>
public sealed class Scripts : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        ScreenShelf.Of(GameScene.BuildScreens().Object).Open("Example/Scripts");
    }
}
