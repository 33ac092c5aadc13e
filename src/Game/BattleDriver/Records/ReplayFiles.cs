using System.IO;
using System.IO.Compression;
using System.Text;
using Protocol;

namespace ZyQ;

/// <summary>How records and their list lie on disk. A user can swap these files, so reading trusts no length in them.</summary>
internal static class ReplayFiles
{
    public const string ListName = "ReplayList.dat";

    private const int RecordMark = 0x31524542;
    private const int ListMark = 0x314C4542;
    private const int MostListed = 10_000;
    private const int MostRoomBytes = 1 << 20;
    private const int MostFrameBytes = 1 << 18;
    private const int MostTextBytes = 1 << 16;

    public static string Folder => Path.Combine(Folders.Writable, "BattleRecords");

    public static string ListPath => Path.Combine(Folder, ListName);

    /// <summary>Names come from the screens: only one plain file name inside the folder will do, and never the list's.</summary>
    public static bool IsRecordName(string name) =>
        !string.IsNullOrWhiteSpace(name) &&
        name.Trim() == name &&
        name is not ("." or "..") &&
        name.IndexOfAny(['/', '\\', ':', '\0']) < 0 &&
        name.IndexOfAny(Path.GetInvalidFileNameChars()) < 0 &&
        !name.StartsWith(ListName, StringComparison.OrdinalIgnoreCase);

    public static string PathOf(string name) => Path.Combine(Folder, name);

    /// <summary>The names of all records in the folder, without what is half written or was set aside.</summary>
    public static HashSet<string> Records()
    {
        var names = new HashSet<string>(StringComparer.Ordinal);
        foreach (string path in Directory.EnumerateFiles(Folder))
        {
            string name = Path.GetFileName(path);
            if (IsRecordName(name) && !name.Contains(".damaged", StringComparison.Ordinal) && !name.EndsWith(".new", StringComparison.Ordinal))
                names.Add(name);
        }
        return names;
    }

    public static void Write(string path, Replay replay) => WholeFile.Write(path, stream =>
    {
        using var packed = new GZipStream(stream, CompressionLevel.Optimal, leaveOpen: true);
        using var to = new BinaryWriter(packed, Encoding.UTF8);
        to.Write(RecordMark);
        to.Write(replay.version);
        to.Write(replay.buildVersion ?? "");
        to.Write(replay.resourceVersion ?? "");
        to.Write(replay.mainPlayerId);
        to.Write(replay.isPractice);
        to.Write((int)replay.difficulty);
        WriteMessage(to, replay.roomData ?? new game.StartRoomNtf());
        to.Write(replay.skippedFrames.Count);
        foreach (int frame in replay.skippedFrames)
            to.Write(frame);
        to.Write(replay.replayData.Count);
        foreach (var frame in replay.replayData)
            WriteMessage(to, frame);
    });

    public static Replay ReadRecord(string path)
    {
        using var stream = File.OpenRead(path);
        using var packed = new GZipStream(stream, CompressionMode.Decompress);
        using var from = new BinaryReader(packed, Encoding.UTF8);
        ExpectMark(from, RecordMark);
        var replay = new Replay
        {
            version = from.ReadInt32(),
            buildVersion = ReadText(from),
            resourceVersion = ReadText(from),
            mainPlayerId = from.ReadInt32(),
            isPractice = from.ReadBoolean(),
            difficulty = (AIDifficultyLevel)from.ReadInt32(),
            roomData = ReadMessage<game.StartRoomNtf>(from, MostRoomBytes),
        };
        int skipped = ReadCount(from, GameLogicProcess.MostMissedFrames);
        for (int i = 0; i < skipped; i++)
            replay.skippedFrames.Add(from.ReadInt32());
        int frames = ReadCount(from, GameLogicProcess.MostMissedFrames);
        for (int i = 0; i < frames; i++)
        {
            var frame = ReadMessage<game.GameFrameNtf>(from, MostFrameBytes);
            if (frame.frameCount != i + 1)
                throw new InvalidDataException($"frame {frame.frameCount} stands in place {i + 1}");
            replay.replayData.Add(frame);
        }
        return replay;
    }

    public static void Write(string path, ReplayList list) => WholeFile.Write(path, stream =>
    {
        using var to = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        to.Write(ListMark);
        to.Write(list.replayInfos.Count);
        foreach (var info in list.replayInfos)
        {
            to.Write(info.battleRecordFileName ?? "");
            to.Write(info.saveTime ?? "");
            to.Write(info.playerId);
            to.Write((int)info.gameMode);
            to.Write(info.skinId);
            to.Write(info.heroId);
            to.Write(info.score);
            to.Write(info.heroQuality);
            to.Write(info.roleIcon ?? "");
            to.Write(info.roleName ?? "");
            to.Write(info.roleFrame ?? "");
        }
    });

    public static ReplayList ReadList(string path)
    {
        using var from = new BinaryReader(File.OpenRead(path), Encoding.UTF8);
        ExpectMark(from, ListMark);
        var list = new ReplayList();
        int count = ReadCount(from, MostListed);
        for (int i = 0; i < count; i++)
        {
            list.replayInfos.Add(new ReplayInfo
            {
                battleRecordFileName = ReadText(from),
                saveTime = ReadText(from),
                playerId = from.ReadInt32(),
                gameMode = (game.GameMode)from.ReadInt32(),
                skinId = from.ReadInt32(),
                heroId = from.ReadInt32(),
                score = from.ReadInt32(),
                heroQuality = from.ReadInt32(),
                roleIcon = ReadText(from),
                roleName = ReadText(from),
                roleFrame = ReadText(from),
            });
        }
        return list;
    }

    /// <summary>What reading a damaged file can end in.</summary>
    public static bool IsDamage(Exception e) => e is InvalidDataException or EndOfStreamException or WireException or FormatException or ArgumentException;

    /// <summary>Keeps a damaged file under another name, out of everybody's way.</summary>
    public static void SetAside(string path)
    {
        string aside = path + ".damaged";
        for (int i = 2; File.Exists(aside); i++)
            aside = $"{path}.damaged{i}";
        File.Move(path, aside);
        Log.Warn($"{Path.GetFileName(path)} is damaged and now called {Path.GetFileName(aside)}");
    }

    private static void WriteMessage(BinaryWriter to, IMessage message)
    {
        var body = Messages.EncodeShared(message);
        to.Write(body.Length);
        to.Write(body);
    }

    private static T ReadMessage<T>(BinaryReader from, int most) where T : IMessage, new() =>
        Messages.Decode<T>(ReadBody(from, ReadCount(from, most)));

    /// <summary>As the writer has it. The reader's own way would call a wrong length a fault of the disk.</summary>
    private static string ReadText(BinaryReader from) => Encoding.UTF8.GetString(ReadBody(from, Within(from.Read7BitEncodedInt(), MostTextBytes)));

    private static byte[] ReadBody(BinaryReader from, int length)
    {
        byte[] body = from.ReadBytes(length);
        return body.Length == length ? body : throw new EndOfStreamException();
    }

    private static int ReadCount(BinaryReader from, int most) => Within(from.ReadInt32(), most);

    private static int Within(int count, int most) =>
        count >= 0 && count <= most ? count : throw new InvalidDataException($"{count} entries are more than there can be");

    private static void ExpectMark(BinaryReader from, int mark)
    {
        if (from.ReadInt32() != mark)
            throw new InvalidDataException("the file is of another kind");
    }
}
