using System.Text.RegularExpressions;

namespace ZyQ;

/// <summary>In which pack an asset lies: by its plain name and, where that repeats, by class and by the place where it was made.</summary>
public static partial class AssetBundleMgr
{
    private const string MadeIn = "assets/resource/";

    public static readonly List<string> abpath = new();

    /// <summary>None, and a line in the log, when no pack has it.</summary>
    public static ContentPack GetAssetBundle<T>(string name, bool keep) where T : EngineObject => GetAssetBundle(typeof(T), name, keep);

    public static ContentPack GetAssetBundle(Type type, string name, bool keep)
    {
        string found = FindPath(type, name.ToLowerInvariant());
        return found is null ? null : FindAB(found, keep);
    }

    private static string FindPath(Type type, string name)
    {
        if (filelist.Count == 0)
            InitFileList();
        ulong key = CRC32Cls.ins.GetCRC32Str(AllABInfoData.LastPart(name));
        abpath.Clear();
        foreach (var row in filelist)
        {
            if (row.nopathfilecrc == key)
                abpath.Add(row.abpath);
        }
        if (abpath.Count == 0)
        {
            Log.Error($"找不到文件 {name}");
            return null;
        }
        if (ChangesOf(abpath) == 1)
            return abpath[0];
        ulong whole = CRC32Cls.ins.GetCRC32Str(MadeIn + name);
        return Only(row => row.nopathfilecrc == key && row.filetype == type.FullName)
            ?? Only(row => row.crc == whole)
            ?? ByEnding(name);
    }

    /// <summary>How often the pack is another than that of the row before; the first counts.</summary>
    private static int ChangesOf(List<string> packs)
    {
        int count = 1;
        for (int i = 1; i < packs.Count; i++)
        {
            if (packs[i] != packs[i - 1])
                count++;
        }
        return count;
    }

    /// <summary>None unless there is exactly one.</summary>
    private static string Only(Predicate<AllABInfoData> fits)
    {
        var rows = filelist.FindAll(fits);
        return rows.Count == 1 ? rows[0].abpath : null;
    }

    private static string ByEnding(string name)
    {
        var pattern = PatternOf(name);
        var last = filelist.FindLast(row =>
            row.getoldname.Contains(name, StringComparison.Ordinal) && pattern.Split(row.getoldname) is { Length: > 1 } parts && parts[1].Length == 0);
        if (last is null)
            Log.Error($"没有找到AB包文件 {name} 0");
        return last?.abpath;
    }

    /// <summary>Names were always read as patterns. One that is none means itself.</summary>
    private static Regex PatternOf(string name)
    {
        const RegexOptions options = RegexOptions.NonBacktracking | RegexOptions.CultureInvariant;
        try
        {
            return new Regex(name, options);
        }
        catch (Exception e) when (e is ArgumentException or NotSupportedException)
        {
            return new Regex(Regex.Escape(name), options);
        }
    }
}
