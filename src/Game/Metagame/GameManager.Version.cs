using System.Globalization;

namespace ZyQ;

/// <summary>Whether a newer game has come out while this one runs, and what the practice of a newcomer was.</summary>
public partial class GameManager
{
    private const int LongestVersion = 64;
    private const int NewVersionText = 87074;
    private const int ReportWait = 15;

    /// <summary>Without an address nothing is asked.</summary>
    [Scripted]
    public void CheckResourceVersion()
    {
        if (string.IsNullOrEmpty(Login.remoteVersionUrl))
            return;
        var request = Object.Add<GetUrl>();
        request.url = Login.remoteVersionUrl;
        request.action = (worked, text) =>
        {
            request.Destroy();
            if (worked && IsWorthRestart(text, ResourceVersion))
                AskForRestart();
        };
        request.StartUpload();
    }

    [Scripted]
    public void GuidBILogReq()
    {
        var report = new game.GuideBILogReq { gameMode = CurGameMode.InMessages(), difficulty = (int)practiceDifficultyLevel };
        Login.AskFor<game.GuideBILogAck>(report, ReportWait, static _ => { });
    }

    public static bool IsWorthRestart(string remote, string own) =>
        TryRead(remote, out double there) && TryRead(own, out double here) && there > here && !AssetBundleUtility.HasRefused(remote);

    private static bool TryRead(string text, out double version)
    {
        version = 0;
        return text.Length <= LongestVersion && double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out version) && double.IsFinite(version);
    }

    private static void AskForRestart() =>
        Common_Tips.ShowTips(CommonTipsType.Common_OK, CommonContentType.Common_Normal, 0, Lang.Text(NewVersionText), 0, static _ => App.Quit());
}
