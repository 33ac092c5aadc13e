using System.Buffers.Binary;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>A whole copy of the accounts beside them, renewed while the server runs. It stands in when they are damaged.</summary>
internal static class Backup
{
    /// <summary>Places in the database's files, and the size of its pages.</summary>
    private const int WriteForm = 18, Id = 68, LogHead = 32, FrameHead = 24, PageSize = 4096;

    public static string FileOf(string accounts) => Path.ChangeExtension(accounts, "backup.db");

    /// <summary>From any thread: those who play don't wait for it. The one before stays until this one is whole.</summary>
    /// <returns>False if the accounts are damaged.</returns>
    public static bool Make(string accounts, Action<string> log)
    {
        try
        {
            Renew(accounts, FileOf(accounts));
            return true;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"The accounts have no new backup: {e.Message}");
            return !IsDamaged(accounts);
        }
    }

    private static void Renew(string accounts, string backup)
    {
        // Those who play need the last bytes themselves.
        if (!HasChanged(accounts, backup) || !Store.HasRoom(Path.GetDirectoryName(accounts)!, new FileInfo(accounts).Length * 2))
            return;
        string fresh = backup + ".new";
        try
        {
            File.Delete(fresh);
            using (var connection = Store.Open(accounts))
            using (var copy = connection.CreateCommand())
            {
                copy.CommandText = "VACUUM INTO $a";
                copy.Parameters.AddWithValue("$a", fresh);
                copy.ExecuteNonQuery();
            }
            if (IsDamaged(fresh))
                throw new IOException("the copy is damaged");
            // Nothing to come back to: that is no reason to lose the last one.
            if (HasAccounts(fresh))
                File.Move(fresh, backup, overwrite: true);
        }
        finally
        {
            File.Delete(fresh);
        }
    }

    /// <summary>
    /// Puts the backup in the place of accounts that are damaged or gone, and into it all that can still be read of them. They are kept
    /// under another name. False if nothing was wrong.
    /// </summary>
    public static bool Mend(string accounts, Action<string> log)
    {
        DropLogOfOthers(accounts, log);
        bool isDamaged = File.Exists(accounts) && IsDamaged(accounts);
        // A file that was cut to nothing, or lost what stood beside it, is whole and empty.
        if (!isDamaged && HasAccounts(accounts))
            return false;
        string backup = FileOf(accounts), fresh = accounts + ".new", aside = AsideOf(accounts);
        // That of other accounts, which a copy has replaced, would open them to the wrong players.
        bool isOurs = File.Exists(backup) && !(isDamaged && AreOthers(accounts, backup));
        bool isBackupDamaged = isOurs && IsDamaged(backup), isBackupWhole = isOurs && !isBackupDamaged && HasAccounts(backup);
        if (!isDamaged && !isBackupDamaged && !isBackupWhole)
            return false;
        if (!Store.HasRoom(Path.GetDirectoryName(accounts)!, new[] { accounts, backup }.Where(File.Exists).Sum(static file => new FileInfo(file).Length)))
            throw new StoreException(game.ErrorCode.ec_disk_full);
        File.Delete(fresh);
        if (isBackupWhole)
            File.Copy(backup, fresh);
        if (isDamaged || isBackupDamaged)
        {
            using var store = new Store(fresh);
            // Each may have what the other one has lost.
            if (isBackupDamaged)
                Rescue(backup, store);
            if (isDamaged)
                Rescue(accounts, store);
        }
        // What was written last stands beside it.
        foreach (string part in new[] { "-wal", "-shm", "" })
        {
            if (File.Exists(accounts + part))
                File.Move(accounts + part, aside + part);
        }
        File.Move(fresh, accounts);
        log((isDamaged, isBackupWhole) switch
        {
            (false, true) => "The accounts were gone. Those of the last backup are back",
            (false, _) => "The accounts were gone, and their backup was damaged",
            (_, true) => $"The accounts were damaged. The last backup is back, with all that could be read of them; the damaged ones are kept as {aside}",
            _ => $"The accounts were damaged, and there was no whole backup. All that could be read is back; the damaged ones are kept as {aside}",
        });
        if (isBackupDamaged)
        {
            // The next one takes its name.
            string keptAs = AsideOf(backup);
            File.Move(backup, keptAs);
            log($"All that could be read of the damaged backup is back, too; it is kept as {keptAs}");
        }
        return true;
    }

    /// <summary>A name that is free for a damaged file and for the log beside it, which may be all that was left.</summary>
    private static string AsideOf(string file)
    {
        string aside = file + ".damaged";
        for (int i = 2; File.Exists(aside) || File.Exists(aside + "-wal"); i++)
            aside = $"{file}.damaged{i}";
        return aside;
    }

    private static bool HasChanged(string accounts, string backup) =>
        File.Exists(accounts) && new[] { accounts, accounts + "-wal" }.Any(file => File.GetLastWriteTimeUtc(file) >= File.GetLastWriteTimeUtc(backup));

    /// <summary>Somebody has laid a copy here, and those before were never closed: what they left would be written into it.</summary>
    private static void DropLogOfOthers(string accounts, Action<string> log)
    {
        if (ReadHead(accounts) is not { } head)
            return;
        bool isClosed = head[WriteForm] == 1;
        if (!isClosed)
            ReplaceUnreadable(accounts + "-wal", log);
        bool hasLog = !isClosed && HasLog(accounts, IdOf(head));
        if (!hasLog)
            File.Delete(accounts + "-wal");
        if (isClosed)
            return;
        // Whoever looks at them takes in their log: should this start fail, the next one would miss it.
        Store.Close(Store.Open(accounts));
        // The first form had no number, and left its files like this.
        if (!hasLog && IdOf(head) != 0)
            log($"{accounts} is a copy of accounts that were in use, without the {Path.GetFileName(accounts)}-wal beside them: what was played last may be missing. {Path.GetFileName(FileOf(accounts))} of that server has it");
    }

    /// <summary>A power cut can leave a sector that no disk reads, and the database doesn't open with it. What stands before it goes on.</summary>
    private static void ReplaceUnreadable(string file, Action<string> log)
    {
        if (!File.Exists(file))
            return;
        // Who can't open it now has to wait.
        using var all = OpenBytes(file);
        using var readable = new MemoryStream();
        try
        {
            all.CopyTo(readable, PageSize);
        }
        catch (IOException e)
        {
            string fresh = file + ".new", aside = AsideOf(file);
            File.WriteAllBytes(fresh, readable.ToArray());
            File.Move(file, aside);
            File.Move(fresh, file);
            log($"The end of {file} can't be read, so what was played last may be missing; the whole is kept as {aside}: {e.Message}");
        }
    }

    /// <summary>Each commit writes the first page, which says whose log it is. One without it is empty, or of the first form.</summary>
    private static bool HasLog(string accounts, int id)
    {
        if (!File.Exists(accounts + "-wal"))
            return false;
        using var log = OpenBytes(accounts + "-wal");
        bool isOfOthers = false;
        byte[] frame = new byte[FrameHead + PageSize];
        log.Position = LogHead;
        while (log.ReadAtLeast(frame, frame.Length, throwOnEndOfStream: false) == frame.Length)
        {
            if (BinaryPrimitives.ReadInt32BigEndian(frame) != 1)
                continue;
            if (IdOf(frame.AsSpan(FrameHead)) == id)
                return true;
            isOfOthers = true;
        }
        return !isOfOthers;
    }

    private static bool AreOthers(string accounts, string backup) =>
        ReadHead(accounts) is { } one && ReadHead(backup) is { } other && IdOf(one) != IdOf(other) && IdOf(one) != 0 && IdOf(other) != 0;

    private static int IdOf(ReadOnlySpan<byte> head) => BinaryPrimitives.ReadInt32BigEndian(head[Id..]);

    /// <summary>Asked of the bytes: whoever opens the file has mixed it with what stands beside it. Null if it has none that can be right.</summary>
    private static byte[]? ReadHead(string file)
    {
        if (!File.Exists(file))
            return null;
        using var stream = OpenBytes(file);
        byte[] head = new byte[100];
        return stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) == head.Length && head.AsSpan().StartsWith("SQLite format 3\0"u8) ? head : null;
    }

    private static FileStream OpenBytes(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    private static bool IsDamaged(string file)
    {
        try
        {
            using var connection = Store.Open(file);
            using var trial = connection.CreateCommand();
            trial.CommandText = "PRAGMA integrity_check(1)";
            if (trial.ExecuteScalar() is not "ok")
                return true;
            var (account, part) = WholeRows(connection);
            trial.CommandText = $"SELECT 1 FROM account WHERE NOT ({account}) UNION ALL SELECT 1 FROM part WHERE NOT ({part})";
            return trial.ExecuteScalar() is not null;
        }
        catch (SqliteException e)
        {
            // A file that can't be opened now isn't damaged for that.
            return e.SqliteErrorCode is Store.Corrupt or Store.NoDatabase;
        }
    }

    /// <summary>What holds for them. The first form has no sums: there a text can be read or not, and nothing shows whether an account is whole.</summary>
    private static (string Account, string Part) WholeRows(SqliteConnection connection) =>
        Read(connection, "PRAGMA user_version").FirstOrDefault() is [1L]
            ? ("null", "name LIKE '%.damaged' OR json_valid(CAST(data AS TEXT))")
            : (Store.IsWholeAccount, Store.IsWholePart);

    private static bool HasAccounts(string file)
    {
        if (!File.Exists(file))
            return false;
        using var connection = Store.Open(file);
        using var any = connection.CreateCommand();
        // Without the table there is nothing to ask.
        any.CommandText = "SELECT 1 FROM sqlite_master WHERE name = 'account'";
        if (any.ExecuteScalar() is null)
            return false;
        any.CommandText = "SELECT 1 FROM account";
        return any.ExecuteScalar() is not null;
    }

    /// <summary>A damaged page hides what stands behind it, but not from somebody who comes from the other end.</summary>
    private static void Rescue(string damaged, Store store)
    {
        using var connection = Store.Open(damaged);
        var (account, part) = WholeRows(connection);
        store.Run("BEGIN");
        foreach (string order in new[] { "", "DESC" })
        {
            foreach (var row in Read(connection, $"SELECT id, token, name, known_as, {account} FROM account WHERE {account} IS NOT false ORDER BY id {order}"))
                store.Rescue("INSERT INTO account VALUES ($a, $b, $c, $d, checksum($b, $c, $d)) ON CONFLICT (id) DO UPDATE SET token = $b, name = $c, known_as = $d, sum = excluded.sum WHERE $e", row);
            foreach (var row in Read(connection, $"SELECT owner, name, data FROM part WHERE {part} ORDER BY owner {order}, name {order}"))
                store.Rescue(Store.WritePart, row);
        }
        // Whose account is lost leaves his number to nobody: it would bring all that he had, and his letters.
        foreach (var last in Read(connection, "SELECT seq FROM sqlite_sequence WHERE name = 'account'"))
            store.Rescue("UPDATE sqlite_sequence SET seq = max(seq, $a) WHERE name = 'account'", last);
        store.Run("COMMIT");
    }

    /// <summary>As far as it goes.</summary>
    private static IEnumerable<object[]> Read(SqliteConnection connection, string question)
    {
        using var command = connection.CreateCommand();
        command.CommandText = question;
        SqliteDataReader? rows = null;
        try
        {
            while (Next(command, ref rows) is { } row)
                yield return row;
        }
        finally
        {
            rows?.Dispose();
        }
    }

    private static object[]? Next(SqliteCommand command, ref SqliteDataReader? rows)
    {
        try
        {
            rows ??= command.ExecuteReader();
            if (!rows.Read())
                return null;
            object[] row = new object[rows.FieldCount];
            rows.GetValues(row);
            return row;
        }
        catch (SqliteException)
        {
            return null;
        }
    }
}
