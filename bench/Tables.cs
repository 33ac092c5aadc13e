using System.Buffers.Binary;
using System.Diagnostics;
using System.Reflection;
using ContentCompiler.Tables;
using rowpak;
using ZyQ;

namespace Bench;

/// <summary>Loads both table files with ten times the rows that the game has, and looks rows up by their key.</summary>
internal static class Tables
{
    private const int Copies = 10;

    public static void Run(Report report, string[] words)
    {
        string work = Directory.CreateTempSubdirectory("tables").FullName;
        try
        {
            var errors = new List<string>();
            if (!TableCompiler.Run(Path.Combine(Root(), "content"), work, errors))
                throw new InvalidDataException(string.Join('\n', errors));
            byte[] game = Multiply<GameData>(Path.Combine(work, "Data", "GameData"));
            byte[] texts = Multiply<LanguageData>(Path.Combine(work, "Data", "LanguageData"));

            // The first time counts the compilation of the readers, which a start of the game pays too.
            report.Value("first_load_ms", Load(game, texts, out _));
            double best = double.MaxValue;
            GameData data = null!;
            for (int i = 0; i < 20; i++)
                best = Math.Min(best, Load(game, texts, out data));
            report.Value("rows", data.TableNames.Sum(data.GetDataCount));
            report.Value("bytes", game.Length + texts.Length);
            report.Limit("load_ms", best, 60);
            LookUp(report, data);
        }
        finally
        {
            Directory.Delete(work, recursive: true);
        }
    }

    private static double Load(byte[] game, byte[] texts, out GameData data)
    {
        long start = Stopwatch.GetTimestamp();
        data = new GameData();
        if (!TableFile.TryRead(game, data) || !TableFile.TryRead(texts, new LanguageData()))
            throw new InvalidDataException("The tables can't be read");
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static void LookUp(Report report, GameData data)
    {
        const int count = 2_000_000;
        int id = data.SkillInfo[5].Id;
        string name = data.SkillInfo[5].ResId;
        int found = 0;
        long bytes = 0;
        double seconds = 0;
        for (int round = 0; round < 3; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < count; i++)
            {
                found += data.GetSkillInfoById(id) is null ? 0 : 1;
                found += data.GetSkillInfoByResId(name) is null ? 0 : 1;
                found += data.GetSingleHonorConfigBySingleHonor(SingleHonor.Assist) is null ? 0 : 1;
                found += data.GetFriendByUserId(i) is null ? 0 : 1;
            }
            seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        report.Value("look_up_ns", seconds * 1e9 / count / 4);
        report.Limit("look_up_bytes", bytes, 0);
        if (found != count * 9)
            throw new InvalidDataException("A look-up went wrong");
    }

    /// <summary>The rows of the file ten times over, with other keys in each copy.</summary>
    private static byte[] Multiply<T>(string file) where T : TableRoot, new()
    {
        byte[] source = File.ReadAllBytes(file)[TableFile.Pack([]).Length..];
        string[] tables = new T().TableNames.ToArray();
        var rows = new MemoryStream();
        for (int copy = 0; copy < Copies; copy++)
        {
            for (int at = 0; at < source.Length;)
            {
                int tag = Word(source, at);
                int size = Word(source, at + 4);
                int number = tag & 0xFFFF;
                byte[] body = Rekey(typeof(T), tables[number > 37 ? number - 1 : number], source.AsSpan(at + 8, size).ToArray(), copy);
                rows.Write(BitConverter.GetBytes(tag));
                rows.Write(BitConverter.GetBytes(body.Length));
                rows.Write(body);
                at += 8 + size;
            }
        }
        return TableFile.Pack(rows.ToArray());
    }

    private static byte[] Rekey(Type root, string table, byte[] body, int copy)
    {
        IEnumerable<FieldInfo> indexes = root.GetFields().Where(field => field.Name.StartsWith($"_{table}By", StringComparison.Ordinal));
        foreach (FieldInfo index in indexes)
        {
            string key = index.Name[(table.Length + 3)..];
            List<DataField> columns = RowTypes.FieldsOf(root.Assembly.GetType("ZyQ." + table)!)!.All.ToList();
            int position = columns.FindIndex(column => column.Name == key);
            int tag = ((int)columns[position].Type << 16) | position;
            int place = Find(body, tag);
            if (columns[position].Type == FieldType.String)
                body[place + 4] = (byte)('0' + copy);
            else if (place >= 0)
                BinaryPrimitives.WriteInt32LittleEndian(body.AsSpan(place), Word(body, place) + copy * 100_000_000);
            else
                body = [.. body, .. BitConverter.GetBytes(tag), .. BitConverter.GetBytes(copy * 100_000_000)];
        }
        return body;
    }

    private static int Find(byte[] body, int wanted)
    {
        for (int at = 0; at < body.Length;)
        {
            int tag = Word(body, at);
            at += 4;
            if (tag == wanted)
                return at;
            at += (FieldType)(tag >> 16) switch
            {
                FieldType.Int64 => 8,
                FieldType.Bool => 1,
                FieldType.String or FieldType.Struct => 4 + Word(body, at),
                _ => 4,
            };
        }
        return -1;
    }

    private static int Word(byte[] bytes, int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at));

    private static string Root()
    {
        string? folder = AppContext.BaseDirectory;
        while (folder is not null && !File.Exists(Path.Combine(folder, "BattleClient.slnx")))
            folder = Path.GetDirectoryName(folder);
        return folder ?? throw new DirectoryNotFoundException("The measure runs inside a checkout");
    }
}
