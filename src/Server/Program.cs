using Server;

// A server without a window, for as long as somebody may type.
const string Help = """
    --open            lets other machines in
    --address NAME    where players from outside call, if they come through a router; with :PORT if it isn't the usual one
    --port N          where players reach it (17171)
    --folder PATH     where its accounts are kept
    """;

if (args is ["--trial"])
{
    // The build asks for this when the tables have changed.
    var faults = Trial.Run(new ServerSettings { Folder = "" }.Tables);
    foreach (string fault in faults)
        Console.WriteLine($"content/tables: error: {fault}");
    return faults.Count > 0 ? 1 : 0;
}

var settings = new ServerSettings { Folder = ServerSettings.UsualFolder, Log = Print };
for (int i = 0; i < args.Length; i++)
{
    string? value = i + 1 < args.Length ? args[i + 1] : null;
    switch (args[i])
    {
        case "--open":
            settings = settings with { IsOpen = true };
            continue;
        case "--help" or "-h":
            Console.WriteLine(Help);
            return 0;
        case "--port" when int.TryParse(value, out int port) && port is > 0 and <= 65535:
            settings = settings with { Port = port };
            break;
        case "--address" when value is not null && Protocol.ServerAddress.TryRead(value, 1, out _, out _):
            settings = settings with { Outside = value };
            break;
        case "--folder" when value is { Length: > 0 }:
            settings = settings with { Folder = value };
            break;
        default:
            Console.Error.WriteLine(Help);
            return 2;
    }
    i++;
}
if (HomeServer.WhyNotIn(settings.Folder) is { } reason)
{
    Console.Error.WriteLine($"no accounts can be kept in {settings.Folder}: {reason}");
    return 1;
}
using var server = new HomeServer(settings);
int reached = await server.Port;
if (!server.IsHost)
{
    Console.Error.WriteLine($"another program runs this server, at port {reached}");
    return 1;
}
Console.WriteLine($"Players reach this server at port {reached}. 'help' lists what you can type.");
while (true)
{
    switch (Read())
    {
        case "stop":
            return 0;
        case null:
            // Nobody can type here: it runs until it is ended from outside.
            await Task.Delay(Timeout.Infinite);
            break;
        case var line:
            server.Tell(line);
            break;
    }
}

static string? Read()
{
    try
    {
        return Console.ReadLine();
    }
    catch (Exception e) when (e is IOException or UnauthorizedAccessException)
    {
        // Started by nohup, or its terminal is gone.
        return null;
    }
}

static void Print(string line)
{
    try
    {
        Console.WriteLine(line);
    }
    catch (IOException)
    {
        // The terminal is gone. A server may outlive it, or has to end in order.
    }
}
