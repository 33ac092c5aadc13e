using ZyQ;

namespace Desktop.Scenes;

/// <summary>A match that bots play alone, seen over the shoulder of one of them.</summary>
public class Watch : TestScene
{
    protected virtual GameModeType Mode => GameModeType.MOBA;
    protected virtual bool IsFromTheRight => false;

    public override void Build()
    {
        var root = GameScene.Build();
        GameScene.BuildScreens();
        root.enableMainPlayerAI = true;
        root.isRedCamp = !IsFromTheRight;
        root.Object.Add<StartsMatch>().Mode = Mode;
    }
}

/// <summary>The red side sees the map turned round, and itself on the left.</summary>
public sealed class WatchRed : Watch
{
    protected override bool IsFromTheRight => true;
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
