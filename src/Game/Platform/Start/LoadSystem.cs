namespace ZyQ;

/// <summary>
/// Everything between the start of the program and the game: the right to read files, the network, the packs that came with
/// the program, and the patches. The steps follow each other in the part beside it.
/// </summary>
public partial class LoadSystem : Component
{
    public const string LogoIsHidden = "LogoAnimatorIsShow";

    /// <summary>The scene of the game itself.</summary>
    public const string GameScene = "test";

    private const float HintSeconds = 3;

    public static LoadSystem _instance;

    [Authored] public Image progress;
    [Authored] public Image curFileProgress;
    [Authored] public Text percentage;
    [Authored] public Text info;
    [Authored] public Text info2;
    [Authored] public Text info3;
    [Authored] public Text hintMsg;
    [Authored] public SceneObject bar_loading_BG;
    [Authored] public SceneObject logoObj;
    [Authored] public SceneObject ui_Tips_General;
    [Authored] public Image logoBg;
    [Authored] public Sprite mainlandGameNameBG;
    [Authored] public Sprite overseasGameNameBG;
    [Authored] public ResourcesSystem resSystem;

    protected FileLocalMgr fileLocalMgr;
    protected FileUpdateMgr fileUpdateMgr;

    /// <summary>Where the list of servers lies; empty until somebody says so.</summary>
    public static string ServerListUrl = "";

    private static (string Address, WebRequest Request) early;

    /// <summary>Without an address the game starts by itself, and nobody is asked anything.</summary>
    public static bool IsWanted => ServerListAddress.Length > 0;

    private static string ServerListAddress => AssetBundleUtility.PackagedText("hosts.txt") is { Length: > 0 } own ? own : ServerListUrl;

    /// <summary>The first question is on its way while the window still opens. Nothing is asked without an address.</summary>
    public static void AskAhead()
    {
        if (IsWanted)
            early = (ServerListAddress, WebRequest.Get(ServerListAddress));
    }

    [Scripted]
    public void LogoAnimatorIsShow(bool show)
    {
        logoObj.SetActive(show);
        Prefs.SetInt(LogoIsHidden, show ? 0 : 1);
    }

    protected override void OnCreated()
    {
        _instance = this;
        ResourceMgr.Packs ??= new AssetPacks();
        TakeLanguage();
        logoBg.Sprite = CurLanguage == "Chinese" ? mainlandGameNameBG : overseasGameNameBG;
        ShowBar(false);
    }

    protected override void OnStart()
    {
        BindDialogs();
        Screen.NeverSleep = true;
        WWWLoader.Instance.Broken = Stop;
        if (Device.MayReadFiles)
            CheckVersion();
        else
            AskForFiles();
    }

    protected override void OnUpdate()
    {
        if (Keys.Take(Key.Escape))
            Tips_Quit.Alive()?.SetActive(true);
        Try(ShowProgress);
    }

    private void ShowProgress()
    {
        if (fileLocalMgr is not null)
            ShowCopy(fileLocalMgr);
        else if (fileUpdateMgr is { needUpdate: true })
            ShowDownload(fileUpdateMgr);
    }

    private void ShowCopy(FileLocalMgr copy)
    {
        progress.Fill = copy.CopyFiles();
        curFileProgress.Fill = copy.curFileCopyProgress;
        percentage.Value = "";
        info3.Value = string.Format(loadLanguage, copy.copyFileIndex);
    }

    private void ShowDownload(FileUpdateMgr update)
    {
        progress.Fill = update.progress;
        curFileProgress.Fill = WWWLoader.Instance.Progress;
        percentage.Value = "";
        update_Text.Value = string.Format(updateToolTipLanguage, update.UpdateSize);
        info3.Value = string.Format(updateLanguage, update.updateStr);
    }

    private void ShowBar(bool on)
    {
        bar_loading_BG.SetActive(on);
        info2.SetActive(on);
        info3.SetActive(on);
    }

    private void CheckNetwork()
    {
        if (Device.Network == 0 || silence is not null || fileUpdateMgr is { IsFailing: true })
            ShowHint(netWorkLanguage);
    }

    private void ShowHint(string text)
    {
        hintMsg.Value = text;
        // Anew, so that it is seen to come.
        ui_Tips_General.SetActive(false);
        ui_Tips_General.SetActive(true);
        Cancel(nameof(HideHint));
        Later(HintSeconds, HideHint);
    }

    private void HideHint() => ui_Tips_General.SetActive(false);
}
