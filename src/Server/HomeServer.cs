using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Protocol;

namespace Server;

/// <summary>
/// The one server that all programs on this machine share. Whoever comes first runs it, on a thread of its own and by the
/// machine's clock; the others join it, and one of them carries on when that program ends: same accounts, same port.
/// </summary>
public sealed class HomeServer : IDisposable
{
    private const double LongestRound = 1;
    private const int AskAgain = 500;
    private static readonly TimeSpan BackupEvery = TimeSpan.FromMinutes(10);

    private readonly ServerSettings settings;
    private readonly Thread thread;
    private readonly PosixSignalRegistration[] endings;
    private readonly ConcurrentQueue<string> commands = new();
    private readonly TaskCompletionSource<int> port = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private volatile bool isOver;

    /// <param name="hangUp">What the program does when it is ended from outside, before its server goes.</param>
    public HomeServer(ServerSettings settings, Action? hangUp = null)
    {
        this.settings = settings;
        Directory.CreateDirectory(settings.Folder);
        thread = new Thread(Run) { IsBackground = true, Name = "Server" };
        thread.Start();
        // Whoever presses Ctrl+C, closes the terminal or shuts the machine down ends the program as soon as this returns.
        endings = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, _ => EndWith(hangUp)))];
    }

    /// <summary>What keeps accounts from being stored in this folder, which is made if need be; null if nothing does.</summary>
    public static string? WhyNotIn(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            using var trial = new FileStream(Path.Combine(folder, Path.GetRandomFileName()), FileMode.CreateNew, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            // The server's files may be another user's: whoever ran it first has made them.
            if (Path.Exists(TurnFile(folder)))
                TakeTurn(folder)?.Dispose();
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    /// <summary>Known as soon as the server answers, wherever it runs.</summary>
    public Task<int> Port => port.Task;

    /// <summary>Whether this program is the one that runs it.</summary>
    public bool IsHost { get; private set; }

    /// <summary>How many play here now; none while another program runs it.</summary>
    public int PlayersOnline { get; private set; }

    /// <summary>Why the server can't begin; it does so by itself once the cause is gone. Clients have words for it.</summary>
    public game.ErrorCode Trouble { get; private set; }

    private string AccountsFile => Path.Combine(settings.Folder, World.AccountsFile);

    private string PortFile => Path.Combine(settings.Folder, "port");

    /// <summary>A line of the host; the answer goes to the log.</summary>
    public void Tell(string command) => commands.Enqueue(command);

    public void Dispose()
    {
        End();
        Array.ForEach(endings, static ending => ending.Dispose());
    }

    private void EndWith(Action? hangUp)
    {
        hangUp?.Invoke();
        End();
    }

    private void End()
    {
        isOver = true;
        thread.Join();
    }

    private void Run()
    {
        string? told = null;
        while (!isOver)
        {
            try
            {
                using var turn = TakeTurn(settings.Folder);
                if (turn is null)
                {
                    Join();
                    continue;
                }
                IsHost = true;
                using (var server = Start())
                {
                    if (told is not null)
                        settings.Log("The server runs again");
                    (Trouble, told) = (game.ErrorCode.ec_none, null);
                    port.TrySetResult(server.Port);
                    Run(server);
                }
                // Most run for less than the time between two backups. By now the accounts are closed, if there is no time for more.
                if (isOver)
                    Backup.Make(AccountsFile, settings.Log);
            }
            catch (Exception e)
            {
                // Nothing was answered that isn't stored: what comes next finds the accounts as they were last told.
                Trouble = Store.ReasonOf(e);
                string reason = Trouble is game.ErrorCode.ec_none or game.ErrorCode.ec_disk_fails ? e.Message : new StoreException(Trouble).Message;
                if (reason != told)
                    settings.Log(Trouble == game.ErrorCode.ec_none && e is not SocketException ? $"The server starts anew: {e}" : $"The server can't start yet: {reason}");
                told = reason;
                Thread.Sleep(AskAgain);
            }
        }
        port.TrySetCanceled();
    }

    private void Run(GameServer server)
    {
        using var end = new CancellationTokenSource();
        var battles = new Thread(() => RunBattles(server, end)) { IsBackground = true, Name = "Battles", Priority = ThreadPriority.AboveNormal };
        battles.Start();
        var backups = new Thread(() => KeepBackup(server, end.Token)) { IsBackground = true, Name = "Backup", Priority = ThreadPriority.BelowNormal };
        backups.Start();
        try
        {
            Repeat(passed => Update(server, passed, end), server.Wait, end.Token);
            if (isOver)
                server.SayGoodbye();
        }
        finally
        {
            end.Cancel();
            battles.Join();
            backups.Join();
        }
        // A battle may have ended since the last time, and is paid.
        server.Update(0, DateTimeOffset.Now);
    }

    /// <summary>Damage that nobody who plays has met would keep every later backup from being made.</summary>
    private void KeepBackup(GameServer server, CancellationToken end)
    {
        do
        {
            if (!Backup.Make(AccountsFile, settings.Log))
                server.World.Store.IsDamaged = true;
        }
        while (!end.WaitHandle.WaitOne(BackupEvery));
    }

    /// <summary>What fails on a thread of its own would end the program, and the player's battle with it.</summary>
    private void RunBattles(GameServer server, CancellationTokenSource end)
    {
        try
        {
            Repeat(server.UpdateBattles, server.WaitForBattles, end.Token);
        }
        catch (Exception e)
        {
            settings.Log($"The battles' server stops: {e}");
            end.Cancel();
        }
    }

    private void Update(GameServer server, double passed, CancellationTokenSource end)
    {
        while (commands.TryDequeue(out string? command))
            settings.Log(server.Tell(command));
        server.Update(passed, DateTimeOffset.Now);
        PlayersOnline = server.World.Players.Online.Count;
        if (server.HasToStartAnew)
            end.Cancel();
    }

    private void Repeat(Action<double> update, Action wait, CancellationToken end)
    {
        var clock = Stopwatch.StartNew();
        while (!isOver && !end.IsCancellationRequested)
        {
            // A machine that slept was no silence of its players.
            double passed = Math.Min(LongestRound, clock.Elapsed.TotalSeconds);
            clock.Restart();
            update(passed);
            wait();
        }
    }

    /// <summary>Clients of the server before this one look for it at the same port.</summary>
    private GameServer Start()
    {
        int wanted = settings.Port != 0 ? settings.Port : ReadPort() ?? Discovery.UsualPort;
        GameServer server;
        try
        {
            server = new GameServer(settings with { Port = wanted });
        }
        catch (SocketException) when (settings.Port == 0)
        {
            server = new GameServer(settings);
        }
        TellPort(server.Port);
        return server;
    }

    /// <summary>Who can't read it looks at the usual one: no reason to play without a server.</summary>
    private void TellPort(int number)
    {
        if (ReadPort() == number)
            return;
        try
        {
            File.WriteAllText(PortFile, number.ToString(CultureInfo.InvariantCulture));
        }
        catch (IOException e)
        {
            settings.Log($"Other windows won't find this server: {e.Message}");
        }
    }

    private static string TurnFile(string folder) => Path.Combine(folder, "turn");

    /// <summary>The system takes the turn back from a program that ends, however it ends.</summary>
    private static FileStream? TakeTurn(string folder)
    {
        try
        {
            return new FileStream(TurnFile(folder), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }

    private void Join()
    {
        if (!port.Task.IsCompleted && ReadPort() is { } known && Answers(known))
            port.TrySetResult(known);
        Thread.Sleep(port.Task.IsCompleted ? AskAgain : AskAgain / 10);
    }

    private static bool Answers(int port)
    {
        try
        {
            using var socket = new TcpClient("127.0.0.1", port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    private int? ReadPort()
    {
        try
        {
            return int.TryParse(File.ReadAllText(PortFile), NumberStyles.None, CultureInfo.InvariantCulture, out int known) && known is > 0 and <= 65535 ? known : null;
        }
        catch (IOException)
        {
            return null;
        }
    }
}
