using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>Widgets that move, worked by machines: a carousel, a star of values, a growing bar, turning pages, a guide.</summary>
public sealed class Gallery : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        Assets.Instantiate(Assets.Load<Template>("Example/Gallery")!, GameScene.BuildScreens().Object);
    }
}
