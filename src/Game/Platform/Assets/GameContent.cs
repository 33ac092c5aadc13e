namespace ZyQ;

/// <summary>Makes known what content may name: the game's classes, its layers and its kinds of value. Every host calls it before it loads anything.</summary>
public static class GameContent
{
    private static readonly string[] LayerNames =
    [
        "Default", "UI", "Actors", "Tower", "Monsters", "Fence", "FenceMonsters", "FencePlayers", "BG", "Souls", "Skills", "Obstacles", "Grasses",
    ];

    public static void Register()
    {
        Layers.Define(LayerNames);
        Types.Register(typeof(GameContent).Assembly);
        Types.Register(typeof(UI).Assembly);
        Types.Register(typeof(game.GameMode).Assembly);
        Assets.Register("grid", ZyQBase.MapData.Load);
        BotKinds.Register();
        Members.Open(typeof(Constant));
    }
}
