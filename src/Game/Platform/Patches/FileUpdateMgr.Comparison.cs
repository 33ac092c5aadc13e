using System.IO;
using System.Linq;

namespace ZyQ;

/// <summary>What is on the disk already, under whatever name, needn't be fetched. What no release knows goes.</summary>
public partial class FileUpdateMgr
{
    private const string Beside = ".moved";

    private static bool IsVersion(string path) => Path.GetFileNameWithoutExtension(path).Equals(ResourceVersion, StringComparison.OrdinalIgnoreCase);

    private void CompareFile()
    {
        string folder = AssetBundleUtility.GetPersistentAssetBundlesPath();
        if (!Directory.Exists(folder))
            return;
        var wanted = new HashSet<string>(newDic.Values.Select(static file => file.md5), StringComparer.Ordinal);
        var moves = new List<(string From, string To)>();
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (path == AssetBundleUtility.manifest || path == AssetBundleUtility.verfile)
                continue;
            string sum = AssetBundleUtility.GetMd5(file);
            // A version that was fetched counts only when all else is there, or the next start would miss nothing.
            if (newDic.Values.LastOrDefault(open => open.md5 == sum) is { } entry && (entry.path == path || !IsVersion(path)))
            {
                newDic.Remove(entry.path);
                if (entry.path != path)
                    moves.Add((file, folder + "/" + entry.path));
            }
            else if (!wanted.Contains(sum) && !IsVersion(path))
            {
                File.Delete(file);
            }
        }
        Move(moves);
    }

    /// <summary>Two files may have changed names: all step aside first.</summary>
    private static void Move(List<(string From, string To)> moves)
    {
        foreach (var (from, _) in moves)
            File.Move(from, from + Beside, overwrite: true);
        foreach (var (from, to) in moves)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(to));
            WholeFile.Replace(to, from + Beside);
        }
    }
}
