namespace ZyQ;

/// <summary>Asks whether to leave the game. A host hears that others play on his server.</summary>
public class AskToQuit : MessageBoxBase
{
    private const int LeaveText = 140, GuestsText = 145;

    /// <summary>The second press of a double click is no answer.</summary>
    private const double ReadingTime = 1;

    private static double readFrom;

    /// <summary>Whether others play on a server that ends with this program.</summary>
    public static Func<bool> HasGuests { get; set; } = static () => false;

    private static bool IsHostAsked => Common_Tips.Tips.Alive() is { } dialog && dialog.ContentText.Value == Lang.Text(GuestsText);

    /// <summary>For whoever closes the window, wherever he is. Closed under the question, it is a yes.</summary>
    public static bool MayClose()
    {
        if (!HasGuests() || UIManager.Ins.Alive() is null)
            return true;
        if (IsHostAsked)
            return Clock.RealTime >= readFrom;
        readFrom = Clock.RealTime + ReadingTime;
        // He wouldn't see it behind another one.
        Common_Tips.CloseAll();
        Common_Tips.ShowTips(CommonTipsType.Common_CancelOK, CommonContentType.Common_Normal, 0, Lang.Text(GuestsText), 0, static isSure =>
        {
            if (isSure)
                App.Quit();
        });
        return false;
    }

    protected override string GetContent() => Lang.Text(HasGuests() ? GuestsText : LeaveText);
}
