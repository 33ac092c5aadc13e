using System.Diagnostics;

namespace Server;

/// <summary>Runs a server by the clock of this machine until it is disposed.</summary>
public sealed class ServerThread : IDisposable
{
    private const int Pause = 5;

    private readonly ServerSettings settings;
    private readonly Thread thread;
    private volatile bool isOver;
    private GameServer server;

    public ServerThread(ServerSettings settings)
    {
        server = new GameServer(settings);
        Port = server.Port;
        // After a fault it starts anew where its clients look for it.
        this.settings = settings with { Port = Port };
        thread = new Thread(Run) { IsBackground = true, Name = "Server" };
        thread.Start();
    }

    public int Port { get; }

    public void Dispose()
    {
        isOver = true;
        thread.Join();
    }

    private void Run()
    {
        var clock = Stopwatch.StartNew();
        while (!isOver)
        {
            double passed = clock.Elapsed.TotalSeconds;
            clock.Restart();
            try
            {
                server.Update(passed, DateTimeOffset.Now);
            }
            catch (Exception e)
            {
                settings.Log($"The server starts anew: {e}");
                server.Dispose();
                server = new GameServer(settings);
            }
            Thread.Sleep(Pause);
        }
        server.Dispose();
    }
}
