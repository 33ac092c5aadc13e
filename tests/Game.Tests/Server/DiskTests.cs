using Server;

namespace Game.Tests.Servers;

/// <summary>A disk that takes nothing for a while: who needs it hears why, and nothing that he was told is lost.</summary>
public sealed class DiskTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestPlayer anna;

    public DiskTests() => anna = server.Join("Anna");

    public void Dispose() => server.Dispose();

    [Fact]
    public void WhoNeedsTheDiskIsRefusedAndAllGoesOnByItself()
    {
        using (server.Lock())
        {
            Assert.Equal(game.ErrorCode.ec_disk_locked, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = 1 }).ec);
            server.Run(2);
            Assert.Equal(game.ErrorCode.ec_disk_locked, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = 1 }).ec);
            Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = game.RoomType.rt_match, gameMode = game.GameMode.MOBA }).ec);
        }
        server.Run(1);
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = 1 }).ec);
        Assert.Equal(["Another program uses the accounts", "The accounts can be written again"], server.Log.ConvertAll(static line => line.Split([':', ','])[0]));
    }

    /// <summary>What was answered, and then not stored, never was.</summary>
    [Fact]
    public void AnAnswerLeavesOnlyWhenTheDiskHasIt()
    {
        var bert = server.Connect();
        bert.Ask<game.RoleAck>(new game.RoleReq { token = bert.Token, version = 1 });
        var store = server.World.Store;
        store.Run("PRAGMA foreign_keys = ON; CREATE TABLE parent (id INTEGER PRIMARY KEY); CREATE TABLE child (id INTEGER REFERENCES parent DEFERRABLE INITIALLY DEFERRED)");
        // A child without a parent keeps all of it from being stored.
        server.World.Do(() => server.World.Gains.Give(server.World.Players.Find(anna.Id), Gains.Gold, 7), "gift");
        store.Run("INSERT INTO child VALUES (5)");

        Assert.Equal(game.ErrorCode.ec_system, bert.Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = "Bert" }).ec);
        Assert.Equal(0, server.World.Players.Find(anna.Id).Part<Purse>().Gold);
        Assert.Equal([anna.Id], server.World.Players.AllIds());
        Assert.Equal(game.ErrorCode.ec_none, bert.Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = "Bert" }).ec);
        bert.Enter();
    }
}
