/*
 * Holds the texts of the loading screen in code and picks one language for each. OnCreated calls
 * TakeLanguage once, before anything is shown; it copies the chosen texts from toolTipDic into
 * fields, which the other steps show or pass to string.Format. Texts with three languages follow
 * the device alone, while those with six first try the language the player chose.
 */
namespace ZyQ;

/// <summary>What it says before any table is there to be asked.</summary>
public partial class LoadSystem
{
    /// <summary>
    /// Shown by ExplainFiles as it stands, in English for every player; the tags are markup for the
    /// text field.
    /// </summary>
    private const string replacestr = "The purpose of permission <Color=#00FF2CC8><b>READ EXTERNAL STORAGE</b></color> is only allow ZORVANE ZYQ-SEA to read files that required to operate correctly.";

    /// <summary>
    /// Keys are the names of the fields that receive the texts, so renaming a field through nameof
    /// keeps both in step. A new entry needs at least the three languages of the short Say. Each
    /// translation must keep its {0}, and a literal brace would have to be doubled, because
    /// string.Format reads these texts.
    /// </summary>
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
            "更新檔案已損壞，遊戲將以目前版本繼續。",
            "Bản cập nhật bị hỏng. Bạn chơi tiếp với phiên bản hiện tại.",
            "ไฟล์อัปเดตเสียหาย คุณเล่นต่อด้วยเวอร์ชันเดิมได้",
            "Pembaruan rusak. Kamu lanjut bermain dengan versi yang ada."),
        [nameof(brokenLanguage)] = Say(
            "The game's files are damaged. Please install the game anew.",
            "游戏文件已损坏，请重新安装游戏。",
            "遊戲檔案已損壞，請重新安裝遊戲。",
            "Các tệp của trò chơi bị hỏng. Hãy cài đặt lại trò chơi.",
            "ไฟล์เกมเสียหาย โปรดติดตั้งเกมใหม่",
            "File game rusak. Silakan pasang ulang game."),
        [nameof(noRoomLanguage)] = Say(
            "The disk is full: {0} are missing. Make room, then start the game again.",
            "磁盘空间不足，还差 {0}。请清理空间后重新启动游戏。",
            "磁碟空間不足，還差 {0}。請清理空間後重新啟動遊戲。",
            "Ổ đĩa đã đầy: còn thiếu {0}. Hãy dọn chỗ trống rồi mở lại trò chơi.",
            "พื้นที่ดิสก์ไม่พอ ขาดอีก {0} โปรดเพิ่มพื้นที่ว่างแล้วเปิดเกมใหม่",
            "Disk penuh: kurang {0}. Kosongkan ruang, lalu buka game lagi."),
        [nameof(noRightLanguage)] = Say(
            "The game can't change its files in {0}. Close its other windows, see that you may write there, then start it again.",
            "游戏无法更改 {0} 中的文件。请关闭游戏的其他窗口，确认您可以写入该文件夹，然后重新启动。",
            "遊戲無法更改 {0} 中的檔案。請關閉遊戲的其他視窗，確認您可以寫入該資料夾，然後重新啟動。",
            "Trò chơi không thể thay đổi tệp trong {0}. Hãy đóng các cửa sổ khác của trò chơi, kiểm tra quyền ghi vào đó, rồi mở lại.",
            "เกมแก้ไขไฟล์ใน {0} ไม่ได้ โปรดปิดหน้าต่างเกมอื่น ตรวจสอบสิทธิ์เขียนในโฟลเดอร์นั้น แล้วเปิดเกมใหม่",
            "Game tidak bisa mengubah file di {0}. Tutup jendela game lainnya, pastikan kamu boleh menulis di sana, lalu buka lagi."),
    };

    /// <summary>
    /// After TakeLanguage one of "English", "Chinese" or "ChineseT", the keys that each entry has.
    /// OnCreated also picks the picture of the game's name by it.
    /// </summary>
    protected string CurLanguage = "English";
    /// <summary>
    /// Null until TakeLanguage has run, like the texts below.
    /// </summary>
    protected string netWorkLanguage;
    /// <summary>
    /// {0} becomes the index of the file being copied.
    /// </summary>
    protected string loadLanguage;
    protected string updateLanguage;
    /// <summary>
    /// {0} becomes the size of the update, both in the question and while the download runs.
    /// </summary>
    protected string updateToolTipLanguage;
    protected string newPatch;
    protected string confirm;
    protected string cancel;
    /// <summary>
    /// This and the three below are the texts with six languages, chosen by Own.
    /// </summary>
    private string keptLanguage;
    private string brokenLanguage;
    /// <summary>
    /// {0} is the missing space as convertFileSize writes it; in the next text it is the folder's
    /// full path.
    /// </summary>
    private string noRoomLanguage;
    private string noRightLanguage;

    private static Dictionary<string, string> Say(string english, string chinese, string traditional) =>
        new() { ["English"] = english, ["Chinese"] = chinese, ["ChineseT"] = traditional };

    /// <summary>
    /// Copies the three basic languages into a new dictionary and adds the others, so the fallback
    /// to CurLanguage finds its key here too.
    /// </summary>
    private static Dictionary<string, string> Say(string english, string chinese, string traditional, string vietnamese, string thai, string indonesian) =>
        new(Say(english, chinese, traditional)) { ["Vietnamese"] = vietnamese, ["Thai"] = thai, ["Indonesian"] = indonesian };

    /// <summary>
    /// Must come before BindDialogs and every step that shows a text. On a Vietnamese device with
    /// no choice made, CurLanguage is "English", so newPatch reads "New Patch", but brokenLanguage
    /// is Vietnamese.
    /// </summary>
    private void TakeLanguage()
    {
        CurLanguage = Device.Language switch
        {
            "Chinese" or "ChineseSimplified" => "Chinese",
            "ChineseTraditional" => "ChineseT",
            _ => "English",
        };
        // The indexer throws on a missing key, which can't happen while each entry has the three
        // values of the switch.
        string Text(string key) => toolTipDic[key][CurLanguage];
        netWorkLanguage = Text(nameof(netWorkLanguage));
        loadLanguage = Text(nameof(loadLanguage));
        updateLanguage = Text(nameof(updateLanguage));
        updateToolTipLanguage = Text(nameof(updateToolTipLanguage));
        newPatch = Text(nameof(newPatch));
        confirm = Text(nameof(confirm));
        cancel = Text(nameof(cancel));
        // The player's own choice is known from earlier starts.
        string own = Languages.Chosen ?? Device.Language;
        // A name that is no key, such as "ChineseSimplified", gives null and falls back to Text,
        // which finds "Chinese".
        string Own(string key) => toolTipDic[key].GetValueOrDefault(own) ?? Text(key);
        keptLanguage = Own(nameof(keptLanguage));
        brokenLanguage = Own(nameof(brokenLanguage));
        noRoomLanguage = Own(nameof(noRoomLanguage));
        noRightLanguage = Own(nameof(noRightLanguage));
    }
}
