using System.Security.Cryptography;
using System.Text;

namespace ContentCompiler.Building;

/// <summary>Results that cost time, kept by what they were made from. Entries that no build has used for a month are dropped.</summary>
internal sealed class BuildCache(string folder)
{
    /// <summary>Grows when the same sources have to give another result.</summary>
    private const string Version = "7";

    public byte[] Get(string kind, IEnumerable<string> sources, Func<byte[]> make)
    {
        string key = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Version + "\n" + kind + "\n" + string.Join('\n', sources))))[..32];
        string file = Path.Combine(folder, key[..2], key);
        if (File.Exists(file))
        {
            byte[] known = File.ReadAllBytes(file);
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-1))
                File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
            return known;
        }
        byte[] made = make();
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string beside = $"{file}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(beside, made);
        File.Move(beside, file, overwrite: true);
        return made;
    }

    public void DropOld()
    {
        if (!Directory.Exists(folder))
            return;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-30))
                File.Delete(file);
        }
    }
}
