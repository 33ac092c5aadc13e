using Desktop;
using Desktop.Scenes;
using Engine;
using Engine.Window;

const string GameName = "Tusslewood";

Terminal.Open(GameName);
if (args.Any(static a => a is "--help" or "-h" or "/?"))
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
using var window = new WindowHost(GameName, options.Width, options.Height, waitForScreen: options.Measure == 0, options.Fits) { Speed = options.Speed };
window.SetIcon(typeof(Options).Assembly.GetManifestResourceStream("icon")!);
if (options.Beginning)
{
    if (options.Updates is not null)
        PlayersFiles.Keep(options.Profile);
    return Beginnings.Run(window);
}
if (options.Scene is null)
{
    // A player's terminal is no diary; scenes tell all.
    Log.Least = LogLevel.Error;
    string serversFolder = PlayersFiles.Keep(options.Profile);
    if (options.Server is null)
        JoinsServer.PrepareHome(serversFolder, options.IsOpen, PlayersFiles.IsShortLived);
    else
        JoinsServer.PrepareAway(options.Server, options.ServerPort);
}
DebugDraw.On = options.Lines;
scene.Build();
int result = Live();
JoinsServer.End();
return result;

int Live()
{
    if (options.Measure > 0)
        return Stopwatches.Run(window, options);
    if (options.Screenshot is not null || options.Check)
        return Photographer.Run(window, scene, options);
    window.Run();
    return 0;
}
