/*
 * Carries loading from the version check to the game as a chain of callbacks: server list, copy of
 * the built-in packs, remote version, manifest, patch, then EnterGame. The fields fileLocalMgr and
 * fileUpdateMgr tell which stage is running, and OnUpdate reads them to drive the copy and the
 * bars. Ask repeats a request until its handler accepts the answer. A patch that is refused when
 * compared, or packs that can't be opened, still let the player in, while other exceptions end in
 * Stop.
 */
using System.Collections;
using System.Globalization;
using System.IO;
using System.Text;
using System.Text.Json;

namespace ZyQ;

/// <summary>The list of servers, the packs that came with the program, the newest version, its files; then the game.</summary>
public partial class LoadSystem
{
    private const float FirstNetworkCheck = 2;
    private const float NetworkCheck = 5;
    private const float PauseAfterNonsense = 1;
    /// <summary>
    /// As long as HintSeconds, so the hint about a refused patch stays up until loading goes on.
    /// </summary>
    private const float ReadingTime = 3;

    /// <summary>As it came.</summary>
    protected string ServerListInfo = "";

    /// <summary>Why the last question got no answer; none when it got one.</summary>
    private string silence;

    /// <summary>What the server has.</summary>
    private float newest;

    private void CheckVersion()
    {
        // Without a packaged version there is no key to look up in the server list, so nothing is
        // started.
        if (AssetBundleUtility.Version.Length == 0)
        {
            Complain(brokenLanguage);
            return;
        }
        Repeat(FirstNetworkCheck, NetworkCheck, CheckNetwork);
        AskServerList();
    }

    private void AskServerList() => Ask(ServerListAddress, "下载失败，serverlistUrl：", TakeServerList, isLogged: true);

    private void TakeServerList(string text, byte[] bytes)
    {
        // The byte order mark has to go, because JsonSerializer does not accept it in a string.
        // The text is kept, as FinishCopy reads the entry again.
        ServerListInfo = Encoding.UTF8.GetString(bytes).TrimStart('\ufeff');
        // Throws on a bad list before any setting below has changed, so HttpGet can simply ask
        // again.
        var server = ReadServer();
        (Login.authurl, Login.noticeurl, Login.bindurl) = (server.authurl, server.noticeurl, server.bindurl);
        (resSystem.rt, resSystem.ut) = (ResourceType.RT_ASSETBUNDLE, UpdateType.UP_NET);
        info.Value = "安装中(不消耗任何流量)，请稍后...";
        progress.Fill = curFileProgress.Fill = 0;
        bool isCurrent = FileLocalMgr.IsCurrent();
        LogoAnimatorIsShow(isCurrent);
        ShowBar(!isCurrent);
        // From here on OnUpdate calls CopyFiles each frame. The field is set before Init, so that
        // FinishCopy can clear it even if it is called from within Init.
        fileLocalMgr = new FileLocalMgr();
        fileLocalMgr.Init(FinishCopy);
    }

    private void FinishCopy()
    {
        // Ends the calls to CopyFiles, and tells Stop that there is no half-made copy to clear
        // away.
        fileLocalMgr = null;
        info.Value = "检测新版本，请稍后...";
        if (resSystem.rt == ResourceType.RT_RESOURCES)
        {
            FinishCheck(0, 0);
            return;
        }
        fileUpdateMgr = new FileUpdateMgr();
        if (resSystem.ut == UpdateType.UP_LOCAL)
        {
            fileUpdateMgr.Init_Local(FinishCheck);
            return;
        }
        var server = ReadServer();
        Login.remoteVersionUrl = server.remoteVersionUrl_Android;
        Ask(Login.remoteVersionUrl, "下载失败，remoteVersionUrl：", (text, _) => TakeVersion(server, text), isLogged: true);
    }

    private void TakeVersion(ServerEntry server, string text)
    {
        // The exception is caught in HttpGet, which shows the network hint and asks for the
        // version again after a second.
        if (!AssetBundleUtility.TryReadVersion(text, out float remote))
            throw new FormatException($"'{text}' is no version");
        (newest, AssetBundleUtility.refused) = (remote, 0);
        ResourceMgr.Instance.SetResType(resSystem.rt);
        if (ResourceMgr.Instance.GetResourceVersion() >= remote)
        {
            ShowBar(false);
            FinishCheck(0, 0);
            return;
        }
        bar_loading_BG.SetActive(true);
        info2.SetActive(false);
        info3.SetActive(true);
        // The invariant culture keeps 1.5 from becoming "1,5" in the address. No slash is put
        // before the number, so downloadUrl must bring its own.
        string files = server.downloadUrl + remote.ToString(CultureInfo.InvariantCulture) + "/" + AssetBundleUtility.GetPlatformName();
        Ask(server.remoteManifestUrl_Android, "下载失败，remoteManifestUrl：", (list, bytes) => Compare(files, list, bytes, remote), isLogged: false);
    }

    /// <summary>
    /// Only trouble with the disk is caught here and lets the player go on without the patch. A
    /// JsonException or FormatException passes through to HttpGet, which asks for the manifest
    /// again.
    /// </summary>
    private void Compare(string files, string list, byte[] bytes, float remote)
    {
        try
        {
            fileUpdateMgr.Init(files, list, bytes, remote, FinishCheck);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e.ToString());
            FinishCheck(0, FileUpdateMgr.FailedWrite);
        }
    }

    /// <summary>
    /// Zero means the comparison went well. Any other result remembers the refused version, leaves
    /// the hint time to be read, and then goes on as if there were nothing to update.
    /// </summary>
    private void FinishCheck(double size, int result)
    {
        if (result != 0)
        {
            AssetBundleUtility.refused = newest;
            info.Value = $"下载文件失败({result})";
            ShowHint(result == FileUpdateMgr.FailedWrite ? WhyNotWritten(0) : keptLanguage);
            // Passes 0, not the failure, because FinishUpdate stops loading on any other value.
            // Try is needed since the timer fires after the guarded request has ended.
            Later(ReadingTime, () => Try(() => FinishUpdate(0)));
            return;
        }
        info.Value = $"更新版本({FileUpdateMgr.convertFileSize(size)})，请稍后...";
        if (resSystem.rt == ResourceType.RT_RESOURCES)
        {
            FinishUpdate(0);
            return;
        }
        progress.Fill = curFileProgress.Fill = 0;
        // With needUpdate set, the download waits for the player's click in OnAffrimUpdateClick.
        if (fileUpdateMgr.needUpdate)
            AskForUpdate();
        else
            fileUpdateMgr.StartUpdate(FinishUpdate);
    }

    /// <summary>
    /// Any result but 0 ends loading here with the reason on the screen; the game is not entered.
    /// </summary>
    private void FinishUpdate(int result)
    {
        if (result != 0)
        {
            info.Value = $"下载文件失败({result})";
            // MissingRoom must be read before the manager is dropped on the next line.
            info3.Value = WhyNotWritten(fileUpdateMgr.MissingRoom);
            fileUpdateMgr = null;
            return;
        }
        info.Value = "初始化资源，请稍后...";
        progress.Fill = curFileProgress.Fill = 1;
        if (resSystem.rt != ResourceType.RT_RESOURCES)
        {
            fileUpdateMgr = null;
            if (!OpenPacks())
            {
                PlayWithoutPacks();
                return;
            }
        }
        EnterGame();
    }

    /// <summary>
    /// False, or one of the exceptions caught here, sends the player to the built-in resources;
    /// other exceptions go on to the caller.
    /// </summary>
    private static bool OpenPacks()
    {
        try
        {
            if (!AssetBundleMgr.IsComplete())
                return false;
            AssetBundleMgr.Init();
            return AssetBundleMgr.OpenAll();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException or FormatException)
        {
            Log.Error($"the downloaded packs can't be used: {e.Message}");
            return false;
        }
    }

    /// <summary>What came built in is always whole. Without a version the next start looks at every file.</summary>
    private void PlayWithoutPacks()
    {
        info.Value = $"下载文件失败({FileUpdateMgr.RefusedList})";
        resSystem.rt = ResourceType.RT_RESOURCES;
        ResourceMgr.Instance.SetResType(resSystem.rt);
        AssetBundleMgr.Reset();
        string version = AssetBundleUtility.GetPersistentAssetBundlesPlatformPath() + "/" + FileUpdateMgr.ResourceVersion;
        if (Folders.Writable.Length > 0 && File.Exists(version))
            IOManager.Instance.DeleteFile(version);
        EnterGame();
    }

    /// <summary>
    /// For steps begun by clicks, timers and frames; requests get the same handling from
    /// WWWLoader.Guard.
    /// </summary>
    private void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Stop(e);
        }
    }

    /// <summary>Whatever breaks a step comes here: the player reads why, and the next start begins anew.</summary>
    private void Stop(Exception why)
    {
        Log.Error(why.ToString());
        // A manager still set means the copy was cut short. Both fields are emptied afterwards, or
        // OnUpdate would run the failing step again in the next frame.
        if (fileLocalMgr is not null)
            FileLocalMgr.ClearAway();
        fileUpdateMgr?.Dispose();
        (fileLocalMgr, fileUpdateMgr) = (null, null);
        Complain(why is IOException or UnauthorizedAccessException ? WhyNotWritten((why as FullDiskException)?.Missing ?? 0) : brokenLanguage);
    }

    private void Complain(string why)
    {
        BroText.Value = why;
        Tips_Broken.SetActive(true);
    }

    /// <summary>
    /// A known shortage names the missing size; with 0 the text names the folder instead, as a full
    /// path the player can find.
    /// </summary>
    private string WhyNotWritten(long missing) => missing > 0
        ? string.Format(noRoomLanguage, FileUpdateMgr.convertFileSize(missing))
        : string.Format(noRightLanguage, Path.GetFullPath(AssetBundleUtility.GetPersistentAssetBundlesPath()));

    private void EnterGame()
    {
        // The repeat is cancelled by name, so this must stay the method that CheckVersion started.
        Cancel(nameof(CheckNetwork));
        Scene.Load(GameScene);
    }

    /// <summary>What is wrong with the entries of other programs is no concern of this one.</summary>
    private ServerEntry ReadServer()
    {
        // Values stay raw JsonElements, so only the entry that is picked must fit ServerEntry. A
        // list that is just "null" counts as empty.
        var all = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(ServerListInfo) ?? throw new FormatException("the list of servers is empty");
        ServerEntry Read(string name) => all.TryGetValue(name, out var entry) ? entry.Deserialize<ServerEntry>() : null;
        // Version "1.2" with build "7" looks for "1.2_7", then "default". An own entry lacking a
        // property throws and does not fall back.
        string version = AssetBundleUtility.PackagedText("Version.txt");
        if (Read(version + "_" + AssetBundleUtility.PackagedText("BuildVersion.txt")) is { } own)
            return own;
        Log.Info($"Unkonw Curr Config {version}");
        return Read("default") ?? throw new FormatException("the list of servers has no entry for this program");
    }

    /// <summary>Asks until there is an answer that makes sense.</summary>
    private void Ask(string url, string complaint, Action<string, byte[]> succeeded, bool isLogged)
    {
        void Again() => Ask(url, complaint, succeeded, isLogged);
        void Fail()
        {
            Log.Info(complaint + url);
            Again();
        }
        void Wonder(string why)
        {
            Log.Error($"{url}: {why}");
            ShowHint(netWorkLanguage);
            Later(PauseAfterNonsense, Again);
        }
        // HttpGet handles only JsonException and FormatException from the handler; Guard hands the
        // rest to Stop.
        Run(WWWLoader.Guard(HttpGet(url, Fail, Wonder, succeeded, isLogged), Stop));
    }

    private IEnumerator HttpGet(string url, Action failed, Action<string> wondered, Action<string, byte[]> succeeded, bool isLogged)
    {
        // The request sent ahead serves once, and only for the same address. It is disposed at the
        // end, so the next line forgets it and a repeat makes a new one.
        using var request = early.Address == url ? early.Request : WebRequest.Get(url);
        early = default;
        do
            yield return null;
        while (!request.Done);
        // It is asked again at once and perhaps for hours: the log needs each reason once.
        if (request.IsNetworkError && request.Error != silence)
            Log.Error(request.Error);
        // Also read by CheckNetwork, which shows the network hint while this is set.
        silence = request.IsNetworkError || request.Status is 404 or 500 ? request.Error : null;
        if (silence is not null)
        {
            failed();
            yield break;
        }
        // A 503, for instance, is asked again after a second, whereas 404 and 500 are normally
        // asked again at once.
        if (request.Status != 200)
        {
            wondered(request.Error);
            yield break;
        }
        if (isLogged)
            Log.Info(request.Text);
        try
        {
            // Runs inside the try, so a handler can reject an answer by throwing a
            // FormatException; it should do so before it changes any state.
            succeeded(request.Text, request.Bytes);
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            wondered(e.Message);
        }
    }
}
