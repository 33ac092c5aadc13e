using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;

namespace ZyQ;

/// <summary>Copies the packs that came with the program to where they can be patched: once for each version of the program.</summary>
public class FileLocalMgr
{
    private const string LineEnd = "\r\n";
    private const int MostTries = 3;

    public float copyFileProgress;
    public float curFileCopyProgress;

    protected Action finishHandler;
    protected byte[] textFileBytes;
    protected string[] lines = [];
    protected int index;
    protected bool curFileCopying;
    private int tries;

    /// <summary>Bytes that are still to be copied.</summary>
    private long missing;

    public string copyFileIndex => $"{index}/{lines.Length}";

    /// <summary>The handler may run before this returns.</summary>
    public void Init(Action finished)
    {
        finishHandler = finished;
        if (IsCurrent())
        {
            finished();
            return;
        }
        curFileCopying = true;
        IOManager.Instance.ReadFileFromStreamingAssetsPath(InPacks(AssetBundleUtility.manifest), request => Take(request.Bytes, request.Text));
    }

    /// <summary>How much is done. Asking also starts the next file.</summary>
    public float CopyFiles()
    {
        if (curFileCopying)
            return copyFileProgress;
        if (index >= lines.Length)
        {
            curFileCopying = true;
            Complete();
            return copyFileProgress;
        }
        copyFileProgress = (float)index / lines.Length;
        if (lines[index].Length == 0)
            index++;
        else
            Copy(lines[index]);
        return copyFileProgress;
    }

    /// <summary>Both are there, and the marker is this program's.</summary>
    public static bool IsCurrent()
    {
        string folder = AssetBundleUtility.GetPersistentAssetBundlesPath() + "/";
        string marker = folder + AssetBundleUtility.verfile;
        return File.Exists(folder + AssetBundleUtility.manifest) && File.Exists(marker)
            && IOManager.Instance.ReadFile(marker) is { } text && Encoding.UTF8.GetString(text) == AssetBundleUtility.Version;
    }

    private static string InPacks(string path) => AssetBundleUtility.AssetBundlesPath + "/" + path;

    private void Take(byte[] bytes, string text)
    {
        // Nothing came with the program, or nothing may be written: what is there stays.
        if (text.Length == 0 || Folders.Writable.Length == 0)
        {
            finishHandler();
            return;
        }
        lines = text.Split(LineEnd);
        textFileBytes = bytes;
        index = 0;
        missing = lines.Where(static line => line.Length > 0).Sum(static line => Read(line).length);
        IOManager.Instance.DeleteFolder(AssetBundleUtility.GetPersistentAssetBundlesPath());
        LookForRoom();
        curFileCopying = false;
    }

    private void LookForRoom()
    {
        long free = IOManager.Instance.FreeSpace();
        if (free < missing)
            throw new FullDiskException(missing - free);
    }

    private static UpdateFileInfo Read(string line) =>
        UpdateFileInfo.Read(line) ?? throw new InvalidDataException("the list of the files that came with the program is damaged");

    private void Copy(string line)
    {
        var wanted = Read(line);
        curFileCopying = true;
        curFileCopyProgress = 0;
        IOManager.Instance.CopyFromStreamingAssetsToPersistentPath(InPacks(wanted.path), progress => curFileCopyProgress = progress, worked => TakeFile(wanted, worked));
    }

    private void TakeFile(UpdateFileInfo wanted, bool worked)
    {
        if (worked && wanted.IsAt(AssetBundleUtility.GetPersistentAssetBundlesPath() + "/" + wanted.path))
        {
            curFileCopyProgress = 1;
            tries = 0;
            index++;
            missing -= wanted.length;
        }
        else if (++tries >= MostTries)
        {
            LookForRoom();
            throw worked ? new InvalidDataException($"{wanted.path} is damaged") : new IOException($"{wanted.path} can't be copied");
        }
        curFileCopying = false;
    }

    private void Complete()
    {
        Log.Info(string.Format(CultureInfo.InvariantCulture, "path: {0}", InPacks(AssetBundleUtility.manifest)));
        bool worked = IOManager.Instance.WriteFileToPersistentDataPath(InPacks(AssetBundleUtility.verfile), Encoding.UTF8.GetBytes(AssetBundleUtility.Version))
            && IOManager.Instance.WriteFileToPersistentDataPath(InPacks(AssetBundleUtility.manifest), textFileBytes);
        if (!worked)
            throw new IOException("the packs can't be marked as complete");
        copyFileProgress = 1;
        finishHandler();
    }

    /// <summary>What is half there only takes room: the next start begins anew.</summary>
    public static void ClearAway()
    {
        try
        {
            IOManager.Instance.DeleteFolder(AssetBundleUtility.GetPersistentAssetBundlesPath());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e.Message);
        }
    }
}
