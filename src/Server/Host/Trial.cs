using Protocol;

namespace Server;

/// <summary>
/// Plays on fresh tables what every player does: logs in, looks for a match of each mode, comes back after a month. It finds what
/// no rule about a single table knows. The server ends with it, and its accounts are gone.
/// </summary>
internal sealed class Trial : Link
{
    private const int MostBytes = 1 << 20;

    private readonly GameServer server;
    private readonly Session session;
    private readonly List<IMessage> heard = [];

    private Trial(GameServer server) : base(MostBytes)
    {
        this.server = server;
        session = new Session(this, "127.0.0.1");
    }

    public override bool IsOpen => true;

    /// <summary>What went wrong, a line for each.</summary>
    public static IReadOnlyCollection<string> Run(string tables)
    {
        var faults = new HashSet<string>(StringComparer.Ordinal);
        var folder = Directory.CreateTempSubdirectory("trial");
        try
        {
            using var server = new GameServer(new ServerSettings { Folder = folder.FullName, Tables = tables, Log = line => faults.Add(InOneLine(line)) });
            foreach (var mode in Enum.GetValues<game.GameMode>().Where(Lineup.IsPlayable))
                new Trial(server).Play(mode, faults);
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

    public override void Send(byte[] frame) => heard.Add(Frame.Read(frame));

    public override void Flush() { }

    public override void Close() { }

    protected override void Receive(FrameBuffer into) { }

    private void Play(game.GameMode mode, HashSet<string> faults)
    {
        string name = $"Trial{(int)mode}";
        var date = DateTimeOffset.Now;
        server.Update(0, date);
        Ask<game.RoleAck>(new game.RoleReq { token = name, version = server.World.Settings.LeastVersion });
        Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = name });
        if (Ask<game.LoginAck>(new game.LoginReq()).ec is not game.ErrorCode.ec_none and var refusal)
        {
            faults.Add($"nobody can log in: {refusal}");
            return;
        }
        var player = session.Present!;
        server.World.Gains.Add(player, game.DataType.ADMISSIONTICKET, server.World.Constant.ADModeTicked);
        int hero = player.Part<Wardrobe>().Heroes.Keys.First();
        var answer = Ask<game.SingleMatchAck>(new game.SingleMatchReq { gameMode = mode, heroId = hero }).ec;
        server.Update(1, date);
        // Some modes have closing hours.
        if (answer != game.ErrorCode.ec_timeslot_no && !heard.OfType<game.MatchOkNtf>().Any())
            faults.Add($"nobody finds a match of {mode}: {answer}");
        server.Tell($"month {name}");
    }

    private T Ask<T>(IMessage request) where T : IMessage
    {
        server.World.Requests.Take(session, request);
        return heard.OfType<T>().Last();
    }

    /// <summary>The exception, and where in the server it came from.</summary>
    private static string InOneLine(string line)
    {
        string[] lines = line.Split('\n', StringSplitOptions.TrimEntries);
        string? place = Array.Find(lines, static each => each.StartsWith("at Server.", StringComparison.Ordinal));
        return place is null ? lines[0] : $"{lines[0]} ({place.Split('(')[0]})";
    }
}
