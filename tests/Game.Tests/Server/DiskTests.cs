using System.IO;
using Server;

namespace Game.Tests.Servers;

/// <summary>A disk that takes nothing for a while: who needs it hears why, and nothing that he was told is lost.</summary>
public sealed class DiskTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestPlayer anna;

    public DiskTests() => anna = server.Join("Anna");

    public void Dispose() => server.Dispose();

    /// <summary>Another program may hold its file. Nobody's battle may end by that.</summary>
    [Fact]
    public void ABackupThatFailsIsToldAndEndsNothing()
    {
        string folder = Directory.CreateTempSubdirectory("held").FullName;
        string accounts = Path.Combine(folder, World.AccountsFile);
        new Store(accounts).Dispose();
        // Nor can this be deleted as a file.
        Directory.CreateDirectory(Backup.FileOf(accounts) + ".new");
        var log = new List<string>();
        Backup.Make(accounts, log.Add);
        Assert.StartsWith("The accounts have no new backup", Assert.Single(log));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void WhoNeedsTheDiskIsRefusedAndAllGoesOnByItself()
    {
        using (server.Lock())
        {
            Assert.Equal(game.ErrorCode.ec_disk_locked, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = 1 }).ec);
            server.Run(2);
            Assert.Equal(game.ErrorCode.ec_disk_locked, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = 1 }).ec);
            Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.SelectHeroAck>(new game.SelectHeroReq { heroId = server.World.Players.Find(anna.Id).Part<Wardrobe>().Heroes.Keys.Last() }).ec);
            Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = game.RoomType.rt_match, gameMode = game.GameMode.MOBA }).ec);
        }
        server.Run(1);
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = 1 }).ec);
        Assert.Equal(["Another program uses the accounts", "The accounts can be written again"], server.Log.ConvertAll(static line => line.Split([':', ','])[0]));
    }

    /// <summary>Whatever page it is, everybody comes back to what he had, from the backup or from the file itself.</summary>
    [Fact]
    public void ADamagedPageTakesNothingFromAnybody()
    {
        string folder = Directory.CreateTempSubdirectory("damage").FullName;
        var settings = new ServerSettings { Folder = folder };
        string accounts = Path.Combine(folder, World.AccountsFile);
        var date = server.Date;
        Open(world =>
        {
            for (int i = 0; i < 40; i++)
            {
                var player = world.Players.Create([(byte)i], $"Nr{i}");
                foreach (var family in world.All<IAtCreation>())
                    family.Create(player);
            }
        });
        Backup.Make(accounts, static line => Assert.Fail(line));
        Open(static world => world.Gains.Give(world.Players.FindName("Nr7"), Gains.Gold, 70));
        byte[] whole = File.ReadAllBytes(accounts);
        var random = new Random(5);
        int pages = whole.Length / 4096, kept = 0;
        for (int page = 0; page < pages; page++)
        {
            foreach (string file in Directory.GetFiles(folder, "*.damaged*"))
                File.Delete(file);
            byte[] bad = [.. whole];
            random.NextBytes(bad.AsSpan(page * 4096, 4096));
            File.WriteAllBytes(accounts, bad);
            Open(world =>
            {
                Assert.Equal(40, world.Players.AllIds().Count);
                Assert.All(world.Players.AllIds(), id => Assert.Contains(11000001, world.Players.Find(id).Part<Wardrobe>().Heroes.Keys));
                kept += world.Players.FindName("Nr7").Part<Purse>().Gold == 70 ? 1 : 0;
            });
        }
        // Only a page that every way leads through, or his own, costs what came behind the backup.
        Assert.InRange(kept, pages - 5, pages);
        Directory.Delete(folder, recursive: true);

        void Open(Action<World> use)
        {
            using var other = new GameServer(settings);
            other.Update(0.01, date);
            Assert.True(other.World.Do(() => use(other.World), "use"));
            other.Update(0.01, date);
        }
    }

    /// <summary>The database finds nothing wrong with a changed letter. The backup has the right one, and isn't renewed with the wrong one.</summary>
    [Theory]
    [InlineData("key")]
    [InlineData("Anna")]
    [InlineData("heroes")]
    public void ASingleWrongByteComesBackFromTheBackup(string what)
    {
        string folder = Directory.CreateTempSubdirectory("damage").FullName;
        string accounts = Path.Combine(folder, World.AccountsFile);
        byte[] key = Protocol.AccountKey.Make().Account, heroes = [.. "{\"all\":\"heroes\"}"u8];
        using (var store = new Store(accounts))
        {
            store.Write($"user/{store.Add(key, "Anna")}", "wardrobe", heroes);
            store.Keep();
            store.Commit();
        }
        Assert.True(Backup.Make(accounts, static line => Assert.Fail(line)));
        byte[] bytes = File.ReadAllBytes(accounts);
        bytes[bytes.AsSpan().IndexOf(what == "key" ? key : System.Text.Encoding.UTF8.GetBytes(what))]++;
        File.WriteAllBytes(accounts, bytes);
        Assert.False(Backup.Make(accounts, static _ => { }));
        Assert.True(Backup.Mend(accounts, static _ => { }));
        using (var store = new Store(accounts))
        {
            int anna = Assert.NotNull(store.FindToken(key));
            Assert.Equal("Anna", store.NameOf(anna));
            Assert.Equal(heroes, store.Read($"user/{anna}", "wardrobe"));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>As they were made before there were sums.</summary>
    [Fact]
    public void AccountsOfTheFirstFormGoOn()
    {
        string folder = Directory.CreateTempSubdirectory("former").FullName;
        string accounts = Path.Combine(folder, World.AccountsFile);
        using (var former = Store.Open(accounts))
        using (var make = former.CreateCommand())
        {
            make.CommandText = """
                PRAGMA journal_mode = WAL;
                CREATE TABLE account (id INTEGER PRIMARY KEY AUTOINCREMENT, token BLOB NOT NULL UNIQUE, name TEXT NOT NULL, known_as TEXT NOT NULL UNIQUE);
                CREATE TABLE part (owner TEXT NOT NULL, name TEXT NOT NULL, data BLOB NOT NULL, PRIMARY KEY (owner, name)) WITHOUT ROWID;
                INSERT INTO account VALUES (12345678, x'01', 'Änne', 'änne');
                INSERT INTO part VALUES ('user/12345678', 'purse', CAST('{"Gold":7}' AS BLOB)), ('user/12345678', 'mail.damaged', CAST('what?' AS BLOB));
                PRAGMA user_version = 1
                """;
            make.ExecuteNonQuery();
        }
        for (int start = 0; start < 2; start++)
        {
            Assert.False(Backup.Mend(accounts, static _ => { }));
            using var store = new Store(accounts);
            Assert.Equal(12345678, store.FindName("änne"));
            Assert.Equal("{\"Gold\":7}"u8.ToArray(), store.Read("user/12345678", "purse"));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>An empty file, or none, is as good as a damaged one: what is written next must not cost the backup.</summary>
    [Theory]
    [InlineData("gone")]
    [InlineData("cut")]
    [InlineData("copied without what stood beside it")]
    public void AccountsThatAreGoneComeBackFromTheBackup(string how)
    {
        string folder = Directory.CreateTempSubdirectory("gone").FullName;
        string accounts = Path.Combine(folder, World.AccountsFile);
        using (var store = new Store(accounts))
        {
            store.Add([1], "Bert");
            store.Keep();
            store.Commit();
        }
        Backup.Make(accounts, static line => Assert.Fail(line));
        // It may happen once more.
        for (int time = 0; time < 2; time++)
        {
            File.Delete(accounts);
            if (how == "gone")
                File.WriteAllBytes(accounts + "-wal", [1]);
            else
                File.WriteAllBytes(accounts, []);
            if (how.StartsWith("copied", StringComparison.Ordinal))
            {
                using var bare = Store.Open(accounts);
                using var make = bare.CreateCommand();
                make.CommandText = "PRAGMA journal_mode = WAL; VACUUM";
                make.ExecuteNonQuery();
            }
            Assert.True(Backup.Mend(accounts, static _ => { }));
            using (var store = new Store(accounts))
                Assert.NotNull(store.FindName("Bert"));
            Assert.False(Backup.Mend(accounts, static _ => { }));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>What a server that was killed has left belongs to the accounts that stood there. A copy comes with its own log or without.</summary>
    [Theory]
    [InlineData("closed")]
    [InlineData("in use")]
    [InlineData("in use, with its log")]
    [InlineData("of the first form")]
    public void ACopyThatIsLaidHereIsWhatCounts(string copy)
    {
        string folder = Directory.CreateTempSubdirectory("copy").FullName;
        string accounts = Path.Combine(folder, World.AccountsFile), killed = Path.Combine(folder, "killed.db"), other = Path.Combine(folder, "other.db");
        using (Fill(killed, "Anna"))
            File.Copy(killed + "-wal", accounts + "-wal");
        Fill(other, "Bert").Dispose();
        using (var inUse = copy == "closed" ? null : Fill(other, "Carl"))
        {
            File.Copy(other, accounts);
            if (copy.EndsWith("log", StringComparison.Ordinal))
                File.Copy(other + "-wal", accounts + "-wal", overwrite: true);
        }
        if (copy.EndsWith("form", StringComparison.Ordinal))
            File.WriteAllBytes(accounts, [.. File.ReadAllBytes(accounts).Select(static (value, at) => at is >= 68 and < 72 ? (byte)0 : value)]);
        var log = new List<string>();
        // The first start may fail behind this.
        for (int start = 0; start < 2; start++)
            Assert.False(Backup.Mend(accounts, log.Add));
        // Who left out what was written last is told.
        Assert.Equal(copy == "in use" ? 1 : 0, log.Count);
        using (var store = new Store(accounts))
            Assert.Equal((false, true, copy.EndsWith("log", StringComparison.Ordinal)), (store.FindName("Anna") is not null, store.FindName("Bert") is not null, store.FindName("Carl") is not null));
        Directory.Delete(folder, recursive: true);

        static Store Fill(string file, string name)
        {
            var store = new Store(file);
            store.Add([(byte)name[0]], name);
            store.Keep();
            store.Commit();
            return store;
        }
    }

    [Fact]
    public void NobodyInheritsFromWhomDamageHasTakenHisAccount()
    {
        string folder = Directory.CreateTempSubdirectory("damage").FullName;
        string accounts = Path.Combine(folder, World.AccountsFile);
        int anna;
        using (var store = new Store(accounts))
        {
            anna = store.Add([1], "Anna");
            store.Keep();
            store.Commit();
        }
        Spoil(accounts, "Anna");
        Assert.True(Backup.Mend(accounts, static _ => { }));
        using (var store = new Store(accounts))
            Assert.NotEqual(anna, store.Add([2], "Bert"));
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADamagedBackupGivesWhatItHas(bool isAllThatIsLeft)
    {
        string folder = Directory.CreateTempSubdirectory("damage").FullName;
        string accounts = Path.Combine(folder, World.AccountsFile);
        using (var store = new Store(accounts))
        {
            store.Add([1], "Anna");
            store.Add([2], "Bert");
            store.Keep();
            store.Commit();
        }
        Assert.True(Backup.Make(accounts, static line => Assert.Fail(line)));
        Spoil(Backup.FileOf(accounts), "Bert");
        if (isAllThatIsLeft)
            File.Delete(accounts);
        else
            Spoil(accounts, "Anna");
        Assert.True(Backup.Mend(accounts, static _ => { }));
        using (var store = new Store(accounts))
            Assert.Equal((true, !isAllThatIsLeft), (store.FindName("Anna") is not null, store.FindName("Bert") is not null));
        Assert.False(File.Exists(Backup.FileOf(accounts)));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Numbers mean others there: his key would open somebody else's account.</summary>
    [Fact]
    public void ADamagedCopyIsNotMixedWithTheBackupOfOthers()
    {
        string folder = Directory.CreateTempSubdirectory("mix").FullName;
        string accounts = Path.Combine(folder, World.AccountsFile), other = Path.Combine(folder, "other.db");
        foreach (var (file, name) in new[] { (accounts, "Anna"), (other, "Bert") })
        {
            using var store = new Store(file);
            store.Write($"user/{store.Add([(byte)name[0]], name)}", "purse", [.. "{\"Gold\":7}"u8]);
            store.Keep();
            store.Commit();
        }
        Backup.Make(accounts, static line => Assert.Fail(line));
        byte[] bytes = File.ReadAllBytes(other);
        bytes[bytes.AsSpan().IndexOf("Gold"u8)]++;
        File.WriteAllBytes(accounts, bytes);
        Assert.True(Backup.Mend(accounts, static _ => { }));
        using (var store = new Store(accounts))
            Assert.Equal((false, true), (store.FindName("Anna") is not null, store.FindName("Bert") is not null));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void APartThatCannotBeReadBeginsAnewAloneAndIsKept()
    {
        server.World.Do(() => server.World.Gains.Give(server.World.Players.Find(anna.Id), Gains.Gold, 7), "gift");
        server.Run(0.1);
        server.World.Store.Run($"UPDATE part SET data = CAST('what?' AS BLOB), sum = checksum(owner, name, CAST('what?' AS BLOB)) WHERE owner = 'user/{anna.Id}' AND name = 'mail'");
        server.Restart();
        var again = server.Connect(anna.Key);
        again.Enter();
        var account = server.World.Players.Find(anna.Id);
        Assert.Equal((int)MailTemplate.Damaged, account.Part<Mailbox>().Mails.Single().tempId);
        Assert.Equal(7, account.Part<Purse>().Gold);
        Assert.Equal("what?"u8.ToArray(), server.World.Store.Read($"user/{anna.Id}", "mail.damaged"));
        Assert.Single(server.Log);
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

    private static void Spoil(string file, string word)
    {
        byte[] bytes = File.ReadAllBytes(file);
        bytes[bytes.AsSpan().IndexOf(System.Text.Encoding.UTF8.GetBytes(word))]++;
        File.WriteAllBytes(file, bytes);
    }
}
