using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A match that bots play alone, seen over the shoulder of one of them.</summary>
public class Watch : TestScene
{
    protected virtual GameModeType Mode => GameModeType.MOBA;

    public override void Build()
    {
        var root = GameScene.Build();
        GameScene.BuildScreens();
        root.enableMainPlayerAI = true;
        root.Object.Add<StartsMatch>().Mode = Mode;
    }
}

public sealed class WatchDungeon : Watch
{
    protected override GameModeType Mode => GameModeType.Dungeon;
}

public sealed class WatchAbyss : Watch
{
    protected override GameModeType Mode => GameModeType.AbysmDungeon;
}

public sealed class WatchForceRite : Watch
{
    protected override GameModeType Mode => GameModeType.ForceRite;
}
