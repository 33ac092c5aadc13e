using Desktop;
using Desktop.Scenes;
using Engine;
using Engine.Window;

const string GameName = "Tusslewood";

if (args is ["--help" or "-h" or "/?"])
{
    Console.WriteLine(Options.Help);
    return 0;
}
if (Options.Parse(args) is not { } options)
    return 2;
if (options.Scene == "list")
{
    foreach (string name in TestScene.Names)
        Console.WriteLine(name);
    return 0;
}
if (options.Updates is not null)
    ZyQ.LoadSystem.ServerListUrl = options.Updates + "/zyq/serverlistandroid.json";
if (TestScene.Find(options.Scene ?? nameof(Updates)) is not { } scene)
{
    Console.Error.WriteLine($"no scene is called '{options.Scene}'; --scene list names them");
    return 2;
}

if (options.Scene is null)
    ZyQ.LoadSystem.AskAhead();
ZyQ.GameContent.Register();
if (!Content.MountDefault())
    return 1;
using var window = new WindowHost(GameName, options.Width, options.Height, waitForScreen: options.Measure == 0) { Speed = options.Speed };
if (options.Beginning)
{
    if (options.Updates is not null)
        KeepPlayersFiles(options.Profile);
    return Beginnings.Run(window);
}
if (options.Scene is null)
{
    // A player's terminal is no diary; scenes tell all.
    Log.Least = LogLevel.Error;
    KeepPlayersFiles(options.Profile);
    if (options.Server is null)
        JoinsServer.PrepareHome(options.IsOpen);
    else
        JoinsServer.PrepareAway(options.Server, options.ServerPort);
}
scene.Build();
if (options.Measure > 0)
    return Stopwatches.Run(window, options);
if (options.Screenshot is null && !options.Check)
{
    window.Run();
    JoinsServer.End();
    return 0;
}
return Photographer.Run(window, scene, options);

// Scenes for a look at something begin alike for everybody.
static void KeepPlayersFiles(string? profile)
{
    try
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        if (home.Length == 0)
            return;
        string own = Path.Combine(home, GameName);
        if (profile is not null)
            own = Path.Combine(own, "Profiles", profile);
        Directory.CreateDirectory(own);
        Folders.Writable = own;
        Prefs.File = Path.Combine(own, "settings.json");
    }
    catch (Exception e) when (e is IOException or UnauthorizedAccessException)
    {
        Log.Error($"settings and saved battles will be lost with the end of the program: {e.Message}");
    }
}
