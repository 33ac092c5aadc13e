using System.Globalization;
using System.IO;

namespace ZyQ;

/// <summary>A line of a list of files: "md5|path|length".</summary>
public class UpdateFileInfo
{
    public string md5;
    public string path;
    public long length;

    /// <summary>None for a line that is damaged, or leads out of the folder of the packs.</summary>
    public static UpdateFileInfo Read(string line)
    {
        string[] fields = Array.ConvertAll(line.Split('|'), static field => field.Trim());
        return fields.Length == 3 && Assets.IsSafe(fields[1]) && long.TryParse(fields[2], NumberStyles.None, CultureInfo.InvariantCulture, out long length)
            ? new UpdateFileInfo { md5 = fields[0], path = fields[1], length = length }
            : null;
    }

    public bool Is(byte[] bytes) => bytes.Length == length && AssetBundleUtility.GetMd5(bytes) == md5;

    public bool IsAt(string file) => new FileInfo(file) is { Exists: true } found && found.Length == length && AssetBundleUtility.GetMd5(file) == md5;
}
