using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

/// <summary>
/// Plays on fresh tables what every player does: logs in, looks for a match of each mode, and is given what a month of playing brings.
/// It finds what no rule about a single table knows. The server ends with it, and its accounts are gone.
/// </summary>
internal sealed class Trial : IDisposable
{
    private const int MostSteps = 1000;

    private readonly GameServer server;
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly FrameBuffer received = new();
    private readonly byte[] buffer = new byte[1 << 16];
    private readonly List<IMessage> heard = [];

    private Trial(GameServer server)
    {
        this.server = server;
        socket.Connect(IPAddress.Loopback, server.Port);
    }

    /// <summary>What went wrong, a line for each.</summary>
    public static IReadOnlyCollection<string> Run(string tables)
    {
        var faults = new HashSet<string>(StringComparer.Ordinal);
        var folder = Directory.CreateTempSubdirectory("trial");
        try
        {
            using var server = new GameServer(new ServerSettings { Folder = folder.FullName, Tables = tables, Log = line => faults.Add(InOneLine(line)) });
            foreach (var mode in Enum.GetValues<game.GameMode>().Where(Lineup.IsPlayable))
            {
                using var trial = new Trial(server);
                if (trial.Play(mode) is { } fault)
                    faults.Add(fault);
            }
        }
        catch (Exception e)
        {
            faults.Add(InOneLine($"the server failed: {e}"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
        return faults;
    }

    public void Dispose() => socket.Dispose();

    private string? Play(game.GameMode mode)
    {
        string name = $"Trial{(int)mode}";
        string token = AccountKey.Make().TokenFor(new IPEndPoint(IPAddress.Loopback, server.Port), 1);
        Ask<game.RoleAck>(new game.RoleReq { token = token, version = server.World.Settings.LeastVersion });
        Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = name });
        if (Ask<game.LoginAck>(new game.LoginReq()) is not { ec: game.ErrorCode.ec_none })
            return "nobody can log in";
        var player = server.World.Players.FindName(name)!;
        server.World.Gains.Add(player, game.DataType.ADMISSIONTICKET, server.World.Constant.ADModeTicked);
        var answer = Ask<game.SingleMatchAck>(new game.SingleMatchReq { gameMode = mode, heroId = player.Part<Wardrobe>().Heroes.Keys.First() });
        // Some modes have closing hours.
        bool isFound = answer is { ec: game.ErrorCode.ec_timeslot_no } || Take<game.MatchOkNtf>() is not null;
        server.Tell($"month {name}");
        return isFound ? null : $"nobody finds a match of {mode}: {answer?.ec}";
    }

    private T? Ask<T>(IMessage request) where T : class, IMessage
    {
        socket.Send(Frame.Write(request));
        return Take<T>();
    }

    /// <summary>Null when the server has nothing like it to say.</summary>
    private T? Take<T>() where T : class, IMessage
    {
        for (int i = 0; i < MostSteps; i++)
        {
            if (heard.OfType<T>().FirstOrDefault() is { } found)
                return found;
            server.Update(0.1, DateTimeOffset.Now);
            if (!socket.Poll(1000, SelectMode.SelectRead))
                continue;
            int count = socket.Receive(buffer);
            if (count == 0)
                return null;
            received.Append(buffer.AsSpan(0, count));
            while (received.TryTake(out var frame))
                heard.Add(Frame.Read(frame));
        }
        return null;
    }

    /// <summary>The exception, and where in the server it came from.</summary>
    private static string InOneLine(string line)
    {
        string[] lines = line.Split('\n', StringSplitOptions.TrimEntries);
        string? place = Array.Find(lines, static each => each.StartsWith("at Server.", StringComparison.Ordinal));
        return place is null ? lines[0] : $"{lines[0]} ({place.Split('(')[0]})";
    }
}
