using System.IO;
using Microsoft.Data.Sqlite;
using Protocol;
using Server;

namespace Game.Tests.Servers;

/// <summary>
/// The real server in this thread, with a clock of its own: hours pass in an instant. Its accounts stand in a folder that goes
/// with it; <see cref="Restart"/> is what follows after its process was killed.
/// </summary>
internal sealed class TestServer : IDisposable
{
    private string folder = Directory.CreateTempSubdirectory("server").FullName;
    private readonly List<TestPlayer> players = [];

    private readonly bool isOpen;
    private readonly string outside;

    public TestServer(bool isOpen = false, string outside = "")
    {
        (this.isOpen, this.outside) = (isOpen, outside);
        Server = Start();
    }

    public GameServer Server { get; private set; }

    public World World => Server.World;

    public DateTimeOffset Date { get; set; } = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);

    public List<string> Log { get; } = [];

    /// <summary>A new client, not logged in.</summary>
    public TestPlayer Connect(AccountKey key = null)
    {
        var player = new TestPlayer(this, key ?? AccountKey.Make(), Server.Port);
        players.Add(player);
        return player;
    }

    /// <summary>A line to the battle that somebody was told of.</summary>
    public TestPlayer Connect(game.MatchOkNtf match)
    {
        var player = new TestPlayer(this, null, match.battlePort);
        players.Add(player);
        return player;
    }

    /// <summary>Somebody with an account and an open menu.</summary>
    public TestPlayer Join(string name)
    {
        var player = Connect();
        Assert.Equal(game.ErrorCode.ec_norole, player.Ask<game.RoleAck>(new game.RoleReq { token = player.Token, version = 1 }).ec);
        Assert.Equal(game.ErrorCode.ec_none, player.Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = name }).ec);
        player.Enter();
        return player;
    }

    /// <summary>Takes in what the clients sent, and hands out what follows.</summary>
    public void Run(double seconds = 0.01)
    {
        const double Step = 0.05;
        for (double left = seconds; left > 0; left -= Step)
        {
            double passed = Math.Min(left, Step);
            Date = Date.AddSeconds(passed);
            Server.UpdateBattles(passed);
            Server.Update(passed, Date);
        }
    }

    /// <summary>Another program writes to the accounts until this is disposed of: nobody else can.</summary>
    public IDisposable Lock()
    {
        var other = new SqliteConnection($"Data Source={Path.Combine(folder, "accounts.db")};Pooling=False");
        other.Open();
        using var begin = other.CreateCommand();
        begin.CommandText = "BEGIN IMMEDIATE";
        begin.ExecuteNonQuery();
        return other;
    }

    /// <summary>Starts anew on what the disk has.</summary>
    public void Restart()
    {
        Server.Dispose();
        Server = Start();
    }

    /// <summary>Starts anew on what the disk had while the server still ran: its process was killed.</summary>
    public void Crash()
    {
        string left = Directory.CreateTempSubdirectory("server").FullName;
        foreach (string file in Directory.GetFiles(folder))
            File.Copy(file, Path.Combine(left, Path.GetFileName(file)));
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
        folder = left;
        Server = Start();
    }

    public void Dispose()
    {
        foreach (var player in players)
            player.Dispose();
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private GameServer Start() => new(new ServerSettings { Folder = folder, IsOpen = isOpen, Outside = outside, Log = Log.Add });
}
