using System.Buffers.Binary;
using System.Numerics;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// Compiled content in one file: entries by kind and path. The kinds are "text", "template", "sprite", "page",
/// "clips", "animator", "particles", "sound", "wave", "material", "machine", "globals", "tree", "font", "settings", "grid".
/// </summary>
public sealed class ContentPack
{
    private const int SumSize = sizeof(uint);

    private static readonly byte[] Mark = "CPAK2"u8.ToArray();

    private readonly Dictionary<(string Kind, string Path), (int Offset, int Length)> entries = [];
    private byte[] bytes = [];
    private HashSet<string>? templates;
    private SafeFileHandle? source;
    private IReadOnlyDictionary<(string Kind, string Path), byte[]>? made;

    public IEnumerable<(string Kind, string Path)> Names => entries.Keys;

    /// <summary>Without a file, for those who look at content while it is made.</summary>
    public static ContentPack Of(IReadOnlyDictionary<(string Kind, string Path), byte[]> content)
    {
        var pack = new ContentPack { made = content };
        foreach (var (name, value) in content)
            pack.entries[name] = (0, value.Length);
        return pack;
    }

    /// <summary>Null for a file that is missing or damaged: with one wrong bit it could be another battle than that of the others.</summary>
    public static ContentPack? Open(string file) => Open(file, static (pack, path) =>
    {
        pack.bytes = File.ReadAllBytes(path);
        using var reader = new BinaryReader(new MemoryStream(pack.bytes), Encoding.UTF8);
        if (ReadHead(reader) != Sum(pack.bytes.AsSpan(Mark.Length + SumSize)))
            throw new FormatException("its checksum is wrong");
        pack.ReadList(reader, pack.bytes.Length);
    });

    /// <summary>Reads only the list, and entries when they are wanted. For pictures and sounds, which no battle depends on.</summary>
    public static ContentPack? OpenLightly(string file) => Open(file, static (pack, path) =>
    {
        // Another window of the player may bring a newer release meanwhile.
        pack.source = File.OpenHandle(path, share: FileShare.Read | FileShare.Delete);
        using var reader = new BinaryReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete), Encoding.UTF8);
        ReadHead(reader);
        pack.ReadList(reader, RandomAccess.GetLength(pack.source));
    });

    private static ContentPack? Open(string file, Action<ContentPack, string> read)
    {
        if (!File.Exists(file))
            return null;
        try
        {
            var pack = new ContentPack();
            read(pack, file);
            return pack;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or FormatException)
        {
            Log.Error($"The game's files are damaged. Please install the game anew. ({Path.GetFileName(file)}: {e.Message})");
            return null;
        }
    }

    private static uint ReadHead(BinaryReader reader) => reader.ReadBytes(Mark.Length).AsSpan().SequenceEqual(Mark)
        ? reader.ReadUInt32()
        : throw new FormatException("it is no content pack of this version");

    private void ReadList(BinaryReader reader, long whole)
    {
        int count = reader.ReadInt32();
        int start = reader.ReadInt32();
        for (int i = 0; i < count; i++)
        {
            string kind = reader.ReadString();
            string path = reader.ReadString();
            int offset = start + reader.ReadInt32();
            int length = reader.ReadInt32();
            if (offset < 0 || length < 0 || (long)offset + length > whole)
                throw new FormatException("its end is missing");
            entries[(kind, path)] = (offset, length);
        }
    }

    /// <summary>The sum that a file's head tells, without reading all of it: 0 for what is no pack.</summary>
    public static uint ReadSum(string file)
    {
        Span<byte> head = stackalloc byte[Mark.Length + SumSize];
        try
        {
            using var stream = File.OpenRead(file);
            return stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) == head.Length && head.StartsWith(Mark)
                ? BinaryPrimitives.ReadUInt32LittleEndian(head[Mark.Length..])
                : 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }

    /// <summary>By the last part of its path.</summary>
    internal bool HasTemplateCalled(string name)
    {
        templates ??= [.. Names.Where(static n => n.Kind == "template").Select(static n => n.Path[(n.Path.LastIndexOf('/') + 1)..])];
        return templates.Contains(name);
    }

    public bool Contains(string kind, string path) => entries.ContainsKey((kind, path));

    /// <summary>Empty when there is no such entry.</summary>
    public ReadOnlySpan<byte> Read(string kind, string path)
    {
        if (!entries.TryGetValue((kind, path), out var at))
            return [];
        if (made is not null)
            return made[(kind, path)];
        if (source is null)
            return bytes.AsSpan(at.Offset, at.Length);
        byte[] entry = new byte[at.Length];
        return entry.AsSpan(0, RandomAccess.Read(source, entry, at.Offset));
    }

    /// <summary>Entries are written in the order of kind and path, so that equal content gives equal bytes.</summary>
    public static void Write(string file, IReadOnlyDictionary<(string Kind, string Path), byte[]> content)
    {
        var sorted = content.OrderBy(static e => e.Key.Kind, StringComparer.Ordinal).ThenBy(static e => e.Key.Path, StringComparer.Ordinal).ToArray();
        using var list = new MemoryStream();
        using (var writer = new BinaryWriter(list, Encoding.UTF8, leaveOpen: true))
        {
            int offset = 0;
            foreach (var (key, value) in sorted)
            {
                writer.Write(key.Kind);
                writer.Write(key.Path);
                writer.Write(offset);
                writer.Write(value.Length);
                offset += value.Length;
            }
        }
        byte[] body = new byte[2 * sizeof(int) + list.Length + sorted.Sum(static e => (long)e.Value.Length)];
        using (var writer = new BinaryWriter(new MemoryStream(body), Encoding.UTF8))
        {
            writer.Write(sorted.Length);
            writer.Write(Mark.Length + SumSize + 2 * sizeof(int) + (int)list.Length);
            writer.Write(list.ToArray());
            foreach (var (_, value) in sorted)
                writer.Write(value);
        }
        string beside = file + ".new";
        using (var writer = new BinaryWriter(File.Create(beside), Encoding.UTF8))
        {
            writer.Write(Mark);
            writer.Write(Sum(body));
            writer.Write(body);
        }
        File.Move(beside, file, overwrite: true);
    }

    private static uint Sum(ReadOnlySpan<byte> bytes)
    {
        uint sum = ~0u;
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (byte rest in bytes)
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
