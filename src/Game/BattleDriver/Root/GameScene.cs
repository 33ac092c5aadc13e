namespace ZyQ;

/// <summary>What every process that plays needs in its scene.</summary>
public static class GameScene
{
    private const string ScreensTemplate = "Prefab/UI/UIManager";
    private const string RootTemplate = "Prefab/Root/GameManager";

    private static readonly string[] globals = ["Globals", "GameKinds"];

    /// <summary>The application root, made on the first call. The content must be mounted.</summary>
    public static GameManager Build()
    {
        if (GameManager.Ins.Alive() is { } known)
            return known;
        var made = ResourceMgr.Instance.Instantiate<GameManager>(RootTemplate, GameManager.ObjectName, true);
        if (made.Alive() is null)
            throw new InvalidOperationException($"the content has no {RootTemplate}");
        return made;
    }

    /// <summary>The canvas with all screens and the battle's display, for programs that somebody looks at.</summary>
    public static UIManager BuildScreens()
    {
        if (UIManager.Ins.Alive() is { } known)
            return known;
        Localisation.Lookup = static term => int.TryParse(term, out int id) ? Lang.Text(id) : null;
        foreach (string variables in globals)
            Globals.Merge(Assets.Load<GlobalsDef>(variables));
        return ResourceMgr.Instance.Instantiate<UIManager>(ScreensTemplate, "UIManager", true);
    }
}
