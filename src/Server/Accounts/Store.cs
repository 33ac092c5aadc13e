using System.Text;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server;

/// <summary>
/// The file of all accounts. What is written since the last <see cref="Commit"/> is all kept or all lost, so a process may end
/// at any moment. Within that, <see cref="Undo"/> takes back what a single request wrote. While the disk takes nothing, all can be
/// read, and whoever writes gets a <see cref="StoreException"/>.
/// </summary>
internal sealed class Store : IDisposable
{
    private const int Form = 2;

    /// <summary>How the database says that a file is damaged, or none of its own.</summary>
    public const int Corrupt = 11, NoDatabase = 26;

    /// <summary>Whether a row is as it was written. The database looks into none.</summary>
    public const string IsWholeAccount = "sum IS checksum(token, name, known_as)", IsWholePart = "sum IS checksum(owner, name, data)";

    public const string WritePart = "INSERT INTO part VALUES ($a, $b, $c, checksum($a, $b, $c)) ON CONFLICT DO UPDATE SET data = $c, sum = excluded.sum";

    /// <summary>Milliseconds for which another program may keep everybody waiting, and seconds for the rare commands that ask only once.</summary>
    private const int Patience = 100, LongPatience = 1;

    /// <summary>Bytes that are left free, so that nobody has to find out at the end of his request.</summary>
    private const long LeastRoom = 4 << 20;

    private readonly SqliteConnection connection;
    private readonly SqliteCommand read, write, findToken, findName, nameOf, add, rename, replaceToken;
    private bool isWriting;
    private bool hasMark;
    private readonly string folder;

    public Store(string file)
    {
        folder = Path.GetDirectoryName(Path.GetFullPath(file))!;
        Directory.CreateDirectory(folder);
        connection = Open(file);
        try
        {
            raw.sqlite3_busy_timeout(connection.Handle, Patience);
            MakeTables();
            Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
        read = Prepare($"SELECT iif({IsWholePart}, data, 'damaged') FROM part WHERE owner = $a AND name = $b");
        write = Prepare(WritePart);
        findToken = Prepare("SELECT id FROM account WHERE token = $a");
        findName = Prepare("SELECT id FROM account WHERE known_as = $a");
        nameOf = Prepare("SELECT name FROM account WHERE id = $a");
        add = Prepare("INSERT INTO account (token, name, known_as, sum) VALUES ($a, $b, $c, checksum($a, $b, $c)) RETURNING id");
        replaceToken = Prepare("UPDATE account SET token = $c, sum = checksum($c, name, known_as) WHERE id = $a AND token = $b");
        rename = Prepare("UPDATE account SET name = $b, known_as = $c, sum = checksum(token, $b, $c) WHERE id = $a");
    }

    /// <summary>Why nothing can be written at the moment.</summary>
    public game.ErrorCode Trouble { get; private set; }

    /// <summary>Somebody has met what can't be read. Only a start mends it.</summary>
    public bool IsDamaged { get; set; }

    public byte[]? Read(string owner, string part) => Fill(read, owner, part).ExecuteScalar() switch
    {
        null => null,
        byte[] data => data,
        _ => throw new SqliteException($"{part} of {owner} is damaged", Corrupt),
    };

    public void Write(string owner, string part, byte[] data)
    {
        Mark();
        Fill(write, owner, part, data).ExecuteNonQuery();
    }

    public int? FindToken(byte[] account) => (int?)(long?)Fill(findToken, account).ExecuteScalar();

    /// <summary>Accounts that are still known by the hash of a secret: it is shorter than any key.</summary>
    public List<(int Id, byte[] Hash)> Formers()
    {
        using var all = connection.CreateCommand();
        all.CommandText = "SELECT id, token FROM account WHERE length(token) = 32";
        using var rows = all.ExecuteReader();
        var found = new List<(int, byte[])>();
        while (rows.Read())
            found.Add((rows.GetInt32(0), rows.GetFieldValue<byte[]>(1)));
        return found;
    }

    /// <summary>False if somebody was faster.</summary>
    public bool ReplaceToken(int id, byte[] former, byte[] account)
    {
        Mark();
        return Fill(replaceToken, id, former, account).ExecuteNonQuery() > 0;
    }

    /// <summary>Whoever bears this name, in capitals or not.</summary>
    public int? FindName(string name) => (int?)(long?)Fill(findName, Fold(name)).ExecuteScalar();

    public string? NameOf(int id) => (string?)Fill(nameOf, id).ExecuteScalar();

    public int Add(byte[] account, string name)
    {
        Mark();
        return (int)(long)Fill(add, account, name, Fold(name)).ExecuteScalar()!;
    }

    public void Rename(int id, string name)
    {
        Mark();
        Fill(rename, id, name, Fold(name)).ExecuteNonQuery();
    }

    /// <summary>The numbers of accounts, in their order.</summary>
    public List<int> Ids(int first, int last, int most)
    {
        using var some = connection.CreateCommand();
        some.CommandText = "SELECT id FROM account WHERE id BETWEEN $a AND $b ORDER BY id LIMIT $c";
        using var rows = Fill(some, first, last, most).ExecuteReader();
        var ids = new List<int>();
        while (rows.Read())
            ids.Add(rows.GetInt32(0));
        return ids;
    }

    /// <summary>The request is done: what it wrote stays.</summary>
    public void Keep()
    {
        if (hasMark)
            Run("RELEASE request");
        hasMark = false;
    }

    /// <summary>The request has failed: what it wrote is taken back.</summary>
    public void Undo()
    {
        if (hasMark && IsOpen)
            Run("ROLLBACK TO request; RELEASE request");
        hasMark = false;
    }

    /// <summary>Returns when the disk has it all. False if it doesn't take it: then all is as it was after the last one.</summary>
    public bool Commit()
    {
        if (!isWriting)
            return true;
        isWriting = false;
        try
        {
            // A full disk can have ended it already.
            if (!IsOpen)
                return false;
            // With the first page, by which a log shows whose it is.
            Run($"PRAGMA user_version = {Form}; COMMIT");
            return true;
        }
        catch (SqliteException e)
        {
            Suffer(e);
            if (IsOpen)
                Run("ROLLBACK");
            return false;
        }
    }

    /// <summary>From now on nobody is let write until <see cref="Examine"/> finds that all is well. False for faults of another kind.</summary>
    public bool Suffer(Exception fault)
    {
        if (fault is StoreException)
            return true;
        if (fault is SqliteException { SqliteErrorCode: Corrupt or NoDatabase })
        {
            IsDamaged = true;
            return true;
        }
        if (fault is not SqliteException { SqliteErrorCode: not (raw.SQLITE_ERROR or raw.SQLITE_CONSTRAINT or raw.SQLITE_MISUSE) } e)
            return false;
        Trouble = ReasonOf(e);
        return true;
    }

    /// <summary>Why a server can't begin or go on, in the words that clients know; ec_none if it has nothing to do with the disk.</summary>
    public static game.ErrorCode ReasonOf(Exception fault) => fault switch
    {
        StoreException known => known.Reason,
        SqliteException { SqliteErrorCode: raw.SQLITE_FULL } => game.ErrorCode.ec_disk_full,
        SqliteException { SqliteErrorCode: raw.SQLITE_BUSY or raw.SQLITE_LOCKED } => game.ErrorCode.ec_disk_locked,
        SqliteException or IOException or UnauthorizedAccessException => game.ErrorCode.ec_disk_fails,
        _ => game.ErrorCode.ec_none,
    };

    /// <summary>Once a second.</summary>
    public void Examine()
    {
        if (!HasRoom())
        {
            Trouble = game.ErrorCode.ec_disk_full;
            return;
        }
        if (Trouble == game.ErrorCode.ec_none || isWriting)
            return;
        try
        {
            Begin();
            Run($"PRAGMA user_version = {Form}; COMMIT");
            Trouble = game.ErrorCode.ec_none;
        }
        catch (SqliteException e)
        {
            Trouble = ReasonOf(e);
            if (IsOpen)
                Run("ROLLBACK");
        }
    }

    public void Dispose() => Close(connection);

    /// <summary>Leaves one whole file, as its head then says. While another program reads it, what stands beside it stays.</summary>
    public static void Close(SqliteConnection connection)
    {
        _ = raw.sqlite3_exec(connection.Handle, "PRAGMA journal_mode = DELETE");
        connection.Dispose();
    }

    public static SqliteConnection Open(string file)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = LongPatience }.ToString());
        connection.Open();
        connection.CreateFunction("checksum", SumOf, isDeterministic: true);
        return connection;
    }

    private static long SumOf(object?[] values)
    {
        long sum = 0;
        foreach (object? value in values)
            sum = sum * 31 + rowpak.TableFile.Checksum(value as byte[] ?? Encoding.UTF8.GetBytes($"{value}"));
        return sum;
    }

    /// <summary>What was read of a damaged file. A row that can't be right is left out.</summary>
    public void Rescue(string into, object[] row)
    {
        using var command = Prepare(into);
        try
        {
            Fill(command, row).ExecuteNonQuery();
        }
        catch (SqliteException e) when (e.SqliteErrorCode == raw.SQLITE_CONSTRAINT)
        {
        }
    }

    private static string Fold(string name) => name.Trim().ToLowerInvariant();

    private void MakeTables()
    {
        using var asked = connection.CreateCommand();
        asked.CommandText = "PRAGMA user_version";
        long form = (long)asked.ExecuteScalar()!;
        if (form > Form)
            throw new StoreException(game.ErrorCode.ec_accounts_newer);
        // A full disk keeps nobody from reading.
        if (form == Form)
            return;
        // What is made without a log stands in the file itself, so that no log knows a number that the file doesn't.
        Run("PRAGMA journal_mode = DELETE");
        // The first player gets the number that tells humans from bots.
        Run($"""
            BEGIN IMMEDIATE;
            CREATE TABLE IF NOT EXISTS account (id INTEGER PRIMARY KEY AUTOINCREMENT, token BLOB NOT NULL UNIQUE, name TEXT NOT NULL, known_as TEXT NOT NULL UNIQUE);
            CREATE TABLE IF NOT EXISTS part (owner TEXT NOT NULL, name TEXT NOT NULL, data BLOB NOT NULL, PRIMARY KEY (owner, name)) WITHOUT ROWID;
            INSERT INTO sqlite_sequence (name, seq) SELECT 'account', {ZyQ.UserIds.FirstHuman - 1} WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'account');
            ALTER TABLE account ADD COLUMN sum INTEGER;
            ALTER TABLE part ADD COLUMN sum INTEGER;
            UPDATE account SET sum = checksum(token, name, known_as);
            UPDATE part SET sum = checksum(owner, name, data);
            PRAGMA application_id = {Random.Shared.Next(1, int.MaxValue)};
            PRAGMA user_version = {Form};
            COMMIT
            """);
    }

    private bool IsOpen => raw.sqlite3_get_autocommit(connection.Handle) == 0;

    private bool HasRoom() => HasRoom(folder, 0);

    /// <summary>For so many bytes, and what is always left free.</summary>
    public static bool HasRoom(string folder, long bytes)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace >= bytes + LeastRoom;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            // Who can't ask has to try. Folders of other machines don't tell.
            return true;
        }
    }

    /// <summary>Not by a command, which would ask again and again for a second.</summary>
    private void Begin() => SqliteException.ThrowExceptionForRC(raw.sqlite3_exec(connection.Handle, "BEGIN IMMEDIATE"), connection.Handle);

    private void Mark()
    {
        if (Trouble != game.ErrorCode.ec_none)
            throw new StoreException(Trouble);
        if (!isWriting)
            Begin();
        isWriting = true;
        if (!hasMark)
            Run("SAVEPOINT request");
        hasMark = true;
    }

    public void Run(string text)
    {
        using var command = connection.CreateCommand();
        command.CommandText = text;
        command.ExecuteNonQuery();
    }

    private SqliteCommand Prepare(string text)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        return command;
    }

    private static SqliteCommand Fill(SqliteCommand command, params ReadOnlySpan<object> values)
    {
        for (int i = 0; i < values.Length; i++)
        {
            if (command.Parameters.Count == i)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"${(char)('a' + i)}" });
            command.Parameters[i].Value = values[i];
        }
        return command;
    }
}
