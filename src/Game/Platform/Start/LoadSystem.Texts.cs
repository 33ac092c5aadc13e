namespace ZyQ;

/// <summary>What it says before any table is there to be asked.</summary>
public partial class LoadSystem
{
    private const string replacestr = "The purpose of permission <Color=#00FF2CC8><b>READ EXTERNAL STORAGE</b></color> is only allow ZORVANE ZYQ-SEA to read files that required to operate correctly.";

    protected static readonly Dictionary<string, Dictionary<string, string>> toolTipDic = new()
    {
        [nameof(netWorkLanguage)] = Say(
            "Network connection is abnormal, please check and try again.",
            "当前网络连接异常，请检查设置",
            "當前網絡連接異常，請檢查設置"),
        [nameof(loadLanguage)] = Say(
            "Decompressing resource files，process doesn't consume network traffic ({0})...",
            "正在为首次进入游戏，解压资源文件。过程不消耗网络流量 ({0}) ...",
            "正在為首次進入遊戲，解壓資源檔。過程不消耗網路流量 ({0}) ..."),
        [nameof(updateLanguage)] = Say(
            "Downloading Patches ({0})...",
            "正在下载资源更新 ({0}) ...",
            "正在下載資源更新 ({0}) ..."),
        [nameof(updateToolTipLanguage)] = Say(
            "Found a new version of resource update with size ({0}). Do you want to download it.",
            "亲爱的守护者，原力场发生了一些变化，预计需要消耗({0})流量，点击下方更新按钮进入最新版本。",
            "親愛的守護者，原力場發生了一些變化，預計需要消耗({0})流量，點擊下方更新按鈕進入最新版本。"),
        [nameof(newPatch)] = Say("New Patch", "版本更新", "版本更新"),
        [nameof(confirm)] = Say("Update", "更新", "更新"),
        [nameof(cancel)] = Say("Cancel", "取消", "取消"),
        [nameof(keptLanguage)] = Say(
            "The update is damaged. You play on with the game as it is.",
            "更新文件已损坏，游戏将以当前版本继续。",
            "更新檔案已損壞，遊戲將以目前版本繼續。"),
    };

    protected string CurLanguage = "English";
    protected string netWorkLanguage;
    protected string loadLanguage;
    protected string updateLanguage;
    protected string updateToolTipLanguage;
    protected string newPatch;
    protected string confirm;
    protected string cancel;
    private string keptLanguage;

    private static Dictionary<string, string> Say(string english, string chinese, string traditional) =>
        new() { ["English"] = english, ["Chinese"] = chinese, ["ChineseT"] = traditional };

    private void TakeLanguage()
    {
        CurLanguage = Device.Language switch
        {
            "Chinese" or "ChineseSimplified" => "Chinese",
            "ChineseTraditional" => "ChineseT",
            _ => "English",
        };
        string Text(string key) => toolTipDic[key][CurLanguage];
        netWorkLanguage = Text(nameof(netWorkLanguage));
        loadLanguage = Text(nameof(loadLanguage));
        updateLanguage = Text(nameof(updateLanguage));
        updateToolTipLanguage = Text(nameof(updateToolTipLanguage));
        newPatch = Text(nameof(newPatch));
        confirm = Text(nameof(confirm));
        cancel = Text(nameof(cancel));
        keptLanguage = Text(nameof(keptLanguage));
    }
}
