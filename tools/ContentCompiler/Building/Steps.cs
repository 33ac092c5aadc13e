using System.Security.Cryptography;
using System.Text;
using Engine;

namespace ContentCompiler.Building;

/// <summary>
/// The steps of a build, each with what it was done from. One whose sources are those of the last whole build isn't done again:
/// what it made is taken from the old pack. A step that made nothing was a check, and it found nothing.
/// </summary>
internal sealed class Steps
{
    private const string FileName = "steps";

    private readonly record struct Entry(string Kind, string Path, string Source);

    private sealed record Step(string Sources, List<Entry> Made);

    private readonly string program;
    private readonly ContentPack? pack;
    private readonly Dictionary<string, Step> before = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Step> now = new(StringComparer.Ordinal);
    private Step? current;

    /// <param name="program">Another program may make something else from the same sources.</param>
    public Steps(string folder, string packFile, string program, bool forget)
    {
        this.program = program;
        string file = Path.Combine(folder, FileName);
        if (forget || !File.Exists(file))
            return;
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(file)), Encoding.UTF8);
        // Between the pack and this list a build may have been ended.
        if (reader.ReadUInt32() != ContentPack.ReadSum(packFile) || ContentPack.Open(packFile) is not { } old)
            return;
        pack = old;
        for (int i = reader.ReadInt32(); i > 0; i--)
        {
            string name = reader.ReadString();
            var step = new Step(reader.ReadString(), []);
            for (int left = reader.ReadInt32(); left > 0; left--)
                step.Made.Add(new Entry(reader.ReadString(), reader.ReadString(), reader.ReadString()));
            before.Add(name, step);
        }
    }

    /// <param name="sources">All that the outcome depends on.</param>
    /// <param name="add">Takes kind, path, bytes and source of what the step made last time.</param>
    public void Once(string name, IEnumerable<string> sources, Action make, Action<string, string, byte[], string> add)
    {
        string key = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(program + '\n' + string.Join('\n', sources))));
        current = new Step(key, []);
        now.Add(name, current);
        if (before.TryGetValue(name, out var last) && last.Sources == key)
        {
            foreach (var (kind, path, source) in last.Made)
                add(kind, path, pack!.Read(kind, path).ToArray(), source);
        }
        else
        {
            make();
        }
        current = null;
    }

    public void Note(string kind, string path, string source) => current?.Made.Add(new Entry(kind, path, source));

    /// <summary>Only behind a build without any mistake: a step that found one has to find it again.</summary>
    public void Save(string folder, string packFile)
    {
        using var writer = new BinaryWriter(File.Create(Path.Combine(folder, FileName)), Encoding.UTF8);
        writer.Write(ContentPack.ReadSum(packFile));
        writer.Write(now.Count);
        foreach (var (name, step) in now)
        {
            writer.Write(name);
            writer.Write(step.Sources);
            writer.Write(step.Made.Count);
            foreach (var (kind, path, source) in step.Made)
            {
                writer.Write(kind);
                writer.Write(path);
                writer.Write(source);
            }
        }
    }
}
