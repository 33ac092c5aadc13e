using System.Globalization;
using System.IO;
using System.Linq;

namespace ZyQ;

/// <summary>Brings the packs up to date: what the new release has and the disk hasn't is fetched, file by file.</summary>
public partial class FileUpdateMgr
{
    public const string ResourceVersion = "resourceversion";

    /// <summary>The list is unreadable, or nobody who may has signed it.</summary>
    public const int RefusedList = -1;

    public const int FailedWrite = -2;

    private static readonly string[] units = ["B", "KB", "MB", "GB"];

    public float progress;

    protected string url;
    protected Action<double, int> checkFinishHandler;
    protected Action<int> finishHandler;
    protected double Sumlen;

    /// <summary>Written last: only then is the new release there.</summary>
    protected readonly Dictionary<string, byte[]> EndWrite = new(StringComparer.Ordinal);

    /// <summary>By path, what is still missing.</summary>
    protected readonly Dictionary<string, UpdateFileInfo> newDic = new(StringComparer.Ordinal);

    protected readonly List<UpdateFileInfo> updateList = new();
    protected float totalCount;
    protected byte[] textFileBytes;
    protected bool disposed;

    /// <summary>The last file didn't come as it should, and is asked for again.</summary>
    public bool IsFailing { get; private set; }

    public bool needEndWrite => EndWrite.Count > 0;
    public bool needUpdate => updateList.Count > 0;
    public string UpdateSize => convertFileSize(Sumlen);
    public string updateStr => $"{convertFileSize(Sumlen - newDic.Values.Sum(static file => (double)file.length))}/{convertFileSize(Sumlen)}";

    /// <summary>Bytes that the disk lacks for it. Each file lies beside the one that it replaces for a moment.</summary>
    public long MissingRoom
    {
        get
        {
            long free = IOManager.Instance.FreeSpace(), missing = 0;
            foreach (var file in updateList)
            {
                missing = Math.Max(missing, file.length - free);
                free += (new FileInfo(PlaceOf(file)) is { Exists: true } old ? old.Length : 0) - file.length;
            }
            return missing;
        }
    }

    public static string convertFileSize(double size)
    {
        int unit = 0;
        for (; size >= 1024 && unit < units.Length - 1; unit++)
            size /= 1024;
        return string.Format(CultureInfo.InvariantCulture, "{0:0.##} {1}", size, units[unit]);
    }

    /// <summary>Takes a server's list of files. It has to be signed, and of the release that was asked for.</summary>
    public void Init(string baseUrl, string text, byte[] bytes, float release, Action<double, int> checkFinished)
    {
        url = baseUrl;
        checkFinishHandler = checkFinished;
        var signed = SignedManifest.Read(text, AssetBundleUtility.PackagedText(SignedManifest.KeyFile));
        if (signed is not null && AssetBundleUtility.TryReadVersion(signed.Release, out float told) && told == release)
            Take(signed.Lines, bytes);
        else
            checkFinished(0, RefusedList);
    }

    /// <summary>Takes the packs that came with the program.</summary>
    public void Init_Local(Action<double, int> checkFinished)
    {
        url = AssetBundleUtility.GetStreamingAssetsPath() + "/" + AssetBundleUtility.AssetBundlesPath;
        checkFinishHandler = checkFinished;
        WWWLoader.Instance.Startload(url + "/" + AssetBundleUtility.manifest, request =>
        {
            if (request.Error is null)
                Take(request.Text, request.Bytes);
            else
                checkFinished(0, RefusedList);
        });
    }

    /// <summary>Fetches what is missing. The handler hears 0 when all is there; it may run before this returns.</summary>
    public void StartUpdate(Action<int> finished)
    {
        finishHandler = finished;
        if (updateList.Count == 0)
        {
            UpdateFinish(0);
            return;
        }
        Log.Info("updateList.Count:" + updateList.Count.ToString(CultureInfo.InvariantCulture));
        totalCount = updateList.Count;
        // Nobody waits for a download that can't end.
        if (MissingRoom > 0)
            Fail();
        else
            DownloadFile();
    }

    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        checkFinishHandler = null;
        finishHandler = null;
        textFileBytes = null;
        newDic.Clear();
        updateList.Clear();
        EndWrite.Clear();
    }

    private void Take(string text, byte[] bytes)
    {
        if (Folders.Writable.Length == 0)
        {
            checkFinishHandler(0, FailedWrite);
            return;
        }
        newDic.Clear();
        textFileBytes = bytes;
        foreach (string line in text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (UpdateFileInfo.Read(line) is not { } file)
            {
                Log.Error($"the list of files has a damaged line: {line}");
                newDic.Clear();
                checkFinishHandler(0, RefusedList);
                return;
            }
            newDic[file.path] = file;
        }
        CompareFile();
        GetUpdateDic();
    }

    private void GetUpdateDic()
    {
        foreach (var file in newDic.Values)
        {
            Log.Info("updateList.Add:" + file.path);
            updateList.Add(file);
            Sumlen += file.length;
        }
        checkFinishHandler(Sumlen, 0);
    }

    private static string PlaceOf(UpdateFileInfo file) => AssetBundleUtility.GetPersistentAssetBundlesPath() + "/" + file.path;

    private void DownloadFile()
    {
        var wanted = updateList[0];
        string beside = PlaceOf(wanted) + ".new";
        WWWLoader.Instance.Startload(url + "/" + wanted.path, beside, wanted.length, request => FinishDownloadFile(request, beside));
    }

    private void FinishDownloadFile(WebRequest request, string beside)
    {
        if (disposed)
            return;
        if (request.IsDiskError)
        {
            Fail();
            return;
        }
        var wanted = updateList[0];
        IsFailing = request.Error is not null || !wanted.IsAt(beside);
        if (!IsFailing)
        {
            if (IsVersion(wanted.path))
            {
                EndWrite[PlaceOf(wanted)] = File.ReadAllBytes(beside);
                File.Delete(beside);
            }
            else
            {
                WholeFile.Replace(PlaceOf(wanted), beside);
            }
            newDic.Remove(wanted.path);
            updateList.RemoveAt(0);
            progress = (totalCount - updateList.Count) / totalCount;
        }
        if (updateList.Count > 0)
            DownloadFile();
        else
            UpdateFinish(0);
    }

    private void UpdateFinish(int result)
    {
        foreach (var (file, bytes) in EndWrite)
        {
            if (!Write(file, bytes))
                return;
        }
        EndWrite.Clear();
        if (textFileBytes is not null && !Write(AssetBundleUtility.GetPersistentAssetBundlesPath() + "/" + AssetBundleUtility.manifest, textFileBytes))
            return;
        finishHandler(result);
        Dispose();
    }

    /// <summary>A failure ends the update; the next start begins it anew.</summary>
    private bool Write(string file, byte[] bytes)
    {
        if (IOManager.Instance.WriteFile(file, bytes))
            return true;
        Fail();
        return false;
    }

    private void Fail()
    {
        finishHandler(FailedWrite);
        Dispose();
    }
}
