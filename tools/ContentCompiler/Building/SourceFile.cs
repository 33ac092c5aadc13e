using System.Security.Cryptography;

namespace ContentCompiler.Building;

/// <summary>One file of the content folder. The first folder says what kind of thing it is and is no part of the asset's path.</summary>
internal sealed class SourceFile
{
    /// <summary>Endings that are no part of an asset's path.</summary>
    private static readonly string[] Endings = [".yaml", ".svg", ".txt", ".json", ".csv", ".xml", ".bytes", ".machine", ".tree", ".globals", ".map"];

    private byte[]? bytes;
    private string? hash;

    public SourceFile(string root, string file)
    {
        Full = file;
        Relative = Path.GetRelativePath(root, file).Replace('\\', '/');
        int slash = Relative.IndexOf('/');
        Room = slash < 0 ? "" : Relative[..slash];
        string rest = Relative[(slash + 1)..];
        string ending = Path.GetExtension(rest);
        Ending = ending;
        if (Endings.Contains(ending))
            rest = rest[..^ending.Length];
        string second = Path.GetExtension(rest);
        if (ending == ".yaml" && Kinds.ByEnding.TryGetValue(second, out string? kind))
            rest = rest[..^second.Length];
        else
            kind = ending == ".yaml" ? Kinds.ByRoom.GetValueOrDefault(Room, "text") : Kinds.ByEnding.GetValueOrDefault(ending, "text");
        Kind = kind;
        Asset = rest;
    }

    public string Full { get; }

    /// <summary>Below the content folder, with its ending.</summary>
    public string Relative { get; }
    public string Room { get; }
    public string Ending { get; }
    public string Kind { get; }

    /// <summary>The path by which the game loads it.</summary>
    public string Asset { get; }

    public byte[] Bytes => bytes ??= File.ReadAllBytes(Full);
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
    public string Hash => hash ??= Convert.ToHexString(SHA256.HashData(Bytes))[..24];

    /// <summary>Another one for each text that it ever has.</summary>
    public string Version => $"{Relative} {Hash}";

    /// <summary>Notes beside the content, and hidden files, are none.</summary>
    public static List<SourceFile> FindAll(string root) =>
    [
        .. Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
            .Select(f => new SourceFile(root, f))
            .Where(static f => f.Room.Length > 0 && f.Ending != ".md" && !f.Relative.Split('/').Any(static p => p.StartsWith('.')))
            .OrderBy(static f => f.Relative, StringComparer.Ordinal),
    ];
}

/// <summary>Which files become which kind of asset.</summary>
internal static class Kinds
{
    public static readonly Dictionary<string, string> ByRoom = new(StringComparer.Ordinal)
    {
        ["templates"] = "template",
        ["screens"] = "template",
        ["characters"] = "clips",
        ["animators"] = "animator",
        ["particles"] = "particles",
        ["materials"] = "material",
        ["settings"] = "settings",
        ["sounds"] = "sound",
        ["fonts"] = "font",
    };

    public static readonly Dictionary<string, string> ByEnding = new(StringComparer.Ordinal)
    {
        [".template"] = "template",
        [".character"] = "clips",
        [".animator"] = "animator",
        [".particles"] = "particles",
        [".material"] = "material",
        [".settings"] = "settings",
        [".sound"] = "sound",
        [".look"] = "sprite",
        [".svg"] = "sprite",
        [".machine"] = "machine",
        [".globals"] = "globals",
        [".tree"] = "tree",
        [".map"] = "map",
    };
}
