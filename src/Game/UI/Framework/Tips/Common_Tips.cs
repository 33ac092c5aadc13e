using System.Globalization;

namespace ZyQ;

/// <summary>The modal dialog. It shows its queue entry by entry and is gone when that is empty.</summary>
public class Common_Tips : Component
{
    private const string ObjectName = "Common_Tips";
    private const string TemplatePath = "Prefab/UI/UI_Common/Common_Tips";

    private const int YesText = 141, SeenText = 1941;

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
    private int shownSeconds;

    /// <summary>The dialog on the screen, or none.</summary>
    public static Common_Tips Tips
    {
        get
        {
            if (Scene.Find(ObjectName).Alive()?.Get<Common_Tips>() is { } found)
                _ins = found;
            return _ins.Alive();
        }
    }

    /// <summary>The callback gets true for the OK button.</summary>
    public static void ShowTips(CommonTipsType tipsType, CommonContentType contentType, int title, string content, int cdtime, Action<bool> action)
    {
        var screens = UIManager.Ins;
        if (screens.Alive() is null)
            return;
        inittips.Enqueue(new Tips_Data
        {
            TipsType = tipsType,
            ContentType = contentType,
            Title = title,
            Content = content,
            CDTime = cdtime,
            action = action,
            starttime = (float)Clock.RealTime,
        });
        if (Tips.Alive() is not null || ResourceMgr.Instance.Instantiate<Common_Tips>(TemplatePath, ObjectName, true) is not { } dialog)
            return;
        // An answer that asks on finds it, though it is hidden by then.
        _ins = dialog;
        dialog.Object.SetParent(screens.Object, keepWorld: false);
        dialog.Object.Transform.LocalScale = Vec3.One;
        dialog.Object.Transform.LocalPosition = Vec3.Zero;
        if (dialog.Object.Rect is { } rect)
            rect.SizeDelta = Vec2.Zero;
        dialog.Init(inittips.Dequeue());
    }

    /// <summary>Takes away what waits for an answer: each gets a no.</summary>
    public static void CloseAll()
    {
        for (int left = inittips.Count; left >= 0 && Tips.Alive() is { } dialog; left--)
            dialog.Answer(false);
    }

    public void Init(Tips_Data entry)
    {
        data = entry;
        ButtonOK.Object.SetActive(true);
        bool isQuestion = data.TipsType == CommonTipsType.Common_CancelOK;
        ButtonCancel.Object.SetActive(isQuestion);
        Languages.Follow(ButtonOK.Child("Label").Get<Text>(), isQuestion ? YesText : SeenText);
        bool counts = data.ContentType == CommonContentType.Common_CD;
        ContentText.Object.SetActive(!counts);
        CDText.Object.SetActive(counts);
        (counts ? CDText : ContentText).Value = data.Content;
        finish = data.action;
        shownSeconds = int.MinValue;
        // Below it nobody writes: the keys that it shows are its own. Who is in the middle of a line isn't made to answer with it.
        if (TextField.Current.Alive() is { Value.Length: 0 } unused)
            unused.Leave();
        Object.SetActive(true);
    }

    protected override void OnStart()
    {
        ButtonOK.Clicked.Add(() => Answer(true));
        ButtonCancel.Clicked.Add(() => Answer(false));
        ButtonBackGround.Clicked.Add(() => Answer(false));
    }

    protected override void OnUpdate()
    {
        if (data.ContentType != CommonContentType.Common_CD)
            return;
        int left = data.CDTime - (int)(Clock.RealTime - data.starttime);
        if (left == shownSeconds)
            return;
        shownSeconds = left;
        Write(HourTimeText, left / 3600);
        Write(MinuteTimeText, left / 60 - left / 3600 * 60);
        Write(SecondTimeText, left % 60);
    }

    private static void Write(Text field, int value) => field.Value = value.ToString("D2", CultureInfo.InvariantCulture);

    /// <summary>Forgotten at once: what is queued before the frame ends needs a new dialog.</summary>
    private void Leave()
    {
        _ins = null;
        Object.Destroy();
    }

    private void ShowNext()
    {
        if (inittips.Count > 0)
            Init(inittips.Dequeue());
        else
            Leave();
    }

    /// <summary>An answer that throws doesn't keep the dialogs behind it away.</summary>
    private void Answer(bool isOk)
    {
        Object.SetActive(false);
        try
        {
            finish?.Invoke(isOk);
        }
        finally
        {
            ShowNext();
        }
    }
}
