using Server;

// A server without a window, until its input ends or it is told to stop.
string folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Tusslewood", "Server");
using var server = new ServerThread(new ServerSettings { Folder = folder, IsOpen = true, Port = 17171, Log = Console.WriteLine });
Console.WriteLine($"Players reach this server at port {server.Port}.");
while (Console.ReadLine() is { } line && line != "stop")
{
}
