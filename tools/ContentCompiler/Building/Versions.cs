using System.Security.Cryptography;
using System.Text;

namespace ContentCompiler.Building;

/// <summary>By these the program knows the saved battles that it can play again: same code, same content.</summary>
internal static class Versions
{
    private static readonly string[] onlyForTheSenses = ["page", "sprite", "font", "material", "particles", "wave", "sound"];

    /// <summary>Lies beside the program.</summary>
    public static void WriteBuild(string folder)
    {
        string file = Path.Combine(folder, "BuildVersion.txt");
        string version = Shorten(string.Join(' ', new[] { "Engine", "Game", "Protocol", "Tables" }.Select(ProgramFile.VersionOf)));
        if (!File.Exists(file) || File.ReadAllText(file) != version)
            File.WriteAllText(file, version);
    }

    /// <summary>Changes with all content but what is only looked at or listened to.</summary>
    public static string OfRules(IReadOnlyDictionary<(string Kind, string Path), byte[]> entries)
    {
        var lines = entries
            .Where(static entry => !onlyForTheSenses.Contains(entry.Key.Kind))
            .Select(static entry => $"{entry.Key.Kind} {entry.Key.Path} {Convert.ToHexString(SHA256.HashData(entry.Value))}");
        return Shorten(string.Join('\n', lines.Order(StringComparer.Ordinal)));
    }

    private static string Shorten(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];
}
