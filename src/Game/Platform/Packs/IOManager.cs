using System.Collections;
using System.Globalization;
using System.IO;
using System.Text;

namespace ZyQ;

/// <summary>So many bytes are missing on the disk.</summary>
public sealed class FullDiskException(long missing) : IOException("the disk is full")
{
    public long Missing => missing;
}

/// <summary>Files of the two folders of the program: the one that came with it, and the one where it may write.</summary>
public class IOManager
{
    private static IOManager instance;

    public static IOManager Instance => instance ??= new IOManager();

    public bool IsFolderExist(string path) => Directory.Exists(path);

    public void CreateFolder(string path) => Directory.CreateDirectory(path);

    /// <summary>With everything in it. Nothing when it isn't there.</summary>
    public void DeleteFolder(string path)
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
    }

    /// <summary>Bytes that may still be written where the player's data lies.</summary>
    public Func<long> FreeSpace { get; set; } = ReadFreeSpace;

    public bool IsFileExist(string path) => File.Exists(path);

    public void DeleteFile(string path) => File.Delete(path);

    /// <summary>None when it can't be read.</summary>
    public byte[] ReadFile(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
            return null;
        }
    }

    /// <summary>False when it failed.</summary>
    public bool WriteFile(string path, byte[] bytes)
    {
        try
        {
            WholeFile.Write(path, file => file.Write(bytes));
            return true;
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
            return false;
        }
    }

    public bool WriteFileToPersistentDataPath(string path, byte[] bytes) => WriteFile(Path.Join(AssetBundleUtility.GetPersistentDataPath(), path), bytes);

    /// <summary>Empty when there is no such file.</summary>
    public string ReadTextFromStreamingAssetsPath(string path)
    {
        string file = Path.Join(AssetBundleUtility.GetStreamingAssetsPath(), path);
        return File.Exists(file) && ReadFile(file) is { } bytes ? Encoding.UTF8.GetString(bytes).TrimStart('\ufeff') : "";
    }

    /// <summary>The request is only good for as long as the handler runs.</summary>
    public void ReadFileFromStreamingAssetsPath(string path, Action<WebRequest> handler) =>
        WWWLoader.Instance.Startload(Path.Join(AssetBundleUtility.GetStreamingAssetsPath(), path), handler);

    /// <summary>The handler hears whether it worked.</summary>
    public void CopyFromStreamingAssetsToPersistentPath(string path, Action<float> progress, Action<bool> finished) =>
        WWWLoader.Instance.Begin(Copy(path, progress, finished));

    /// <summary>For the machine where the program is made.</summary>
    public void WriteTextToStreamingAssetsPath(string path, object value) =>
        WriteFile(Path.Join("Assets/StreamingAssets", path), Encoding.UTF8.GetBytes(Convert.ToString(value, CultureInfo.InvariantCulture) ?? ""));

    /// <summary>A folder of another machine doesn't tell.</summary>
    private static long ReadFreeSpace()
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(AssetBundleUtility.GetPersistentDataPath())).AvailableFreeSpace;
        }
        catch (Exception e) when (e is ArgumentException or IOException or UnauthorizedAccessException)
        {
            return long.MaxValue;
        }
    }

    private IEnumerator Copy(string path, Action<float> progress, Action<bool> finished)
    {
        using var request = WebRequest.Open(Path.Join(AssetBundleUtility.GetStreamingAssetsPath(), path));
        while (!request.Done)
        {
            progress?.Invoke(request.Progress);
            yield return null;
        }
        finished(request.Error is null && WriteFileToPersistentDataPath(path, request.Bytes));
    }
}
