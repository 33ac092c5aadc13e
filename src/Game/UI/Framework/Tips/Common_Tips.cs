using ZyQBase;

namespace ZyQ;

/// <summary>The modal dialog. It shows its queue entry by entry and is gone when that is empty.</summary>
public class Common_Tips : Component
{
    protected static Common_Tips _ins;
    protected static readonly Queue<Tips_Data> inittips = new();

    [Authored] public Button ButtonOK;
    [Authored] public Button ButtonCancel;
    [Authored] public Button ButtonBackGround;
    [Authored] public Text ContentText;
    [Authored] public Text CDText;
    [Authored] public Text HourTimeText;
    [Authored] public Text MinuteTimeText;
    [Authored] public Text SecondTimeText;

    protected Tips_Data data;
    protected Action<bool> finish;

    /// <summary>The dialog on the screen, or none.</summary>
    public static Common_Tips Tips => _ins.Alive() /*shape*/;

    /// <summary>The callback gets true for the OK button.</summary>
    public static void ShowTips(CommonTipsType tipsType, CommonContentType contentType, int title, string content, int cdtime, Action<bool> action) { /*shape*/ }

    public void Init(Tips_Data entry) { /*shape*/ }

    protected override void OnStart() { /*shape*/ }

    protected override void OnUpdate() { /*shape*/ }
}
