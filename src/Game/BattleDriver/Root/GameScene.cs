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
        PublishRoot();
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
        PublishRoot();
        return ResourceMgr.Instance.Instantiate<UIManager>(ScreensTemplate, "UIManager", true);
    }

    /// <summary>Ends everything and puts all state back to that of a fresh process, for programs that play one game after the other.</summary>
    public static void Reset()
    {
        GameLogicProcess.Reset();
        if (GameManager.Ins.Alive() is { } root && DataManager.GameData is not null)
            root.ClearAllStuff();
        Map.Destroy();
        NavMap.Destroy();
        App.Reset();
        GameManager.Reset();
        Match.Reset();
        Login.Reset();
        DataManager.Reset();
        Lang.Reset();
        StepFaults.Clear();
        ProtoCommandDispatcher.Instance?.Terminate();
    }

    /// <summary>Screens call what the root offers by name, and find it as $$Root. It may be made before or after them.</summary>
    private static void PublishRoot() => Globals.Set("Root", GameManager.Ins.Alive()?.Object);
}
