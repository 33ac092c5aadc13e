using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A match that bots play alone, seen over the shoulder of one of them.</summary>
public sealed class Watch : TestScene
{
    public override void Build()
    {
        var root = GameScene.Build();
        GameScene.BuildScreens();
        root.enableMainPlayerAI = true;
        root.Object.Add<StartsMatch>();
    }
}
