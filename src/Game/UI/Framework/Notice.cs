namespace ZyQ;

/// <summary>One line over everything else, gone by itself.</summary>
public class Notice : Component
{
    private const string Path = "Prefab/UI/Screens/Notice";
    private const float ReadingTime = 2.4f;

    private static Notice shown;

    [Authored] public Text line;

    private double until;

    public static void Show(string text)
    {
        if (UIManager.Ins.Alive() is not { } screens)
            return;
        if (shown.Alive() is null)
            shown = Assets.Load<Template>(Path) is { } template ? Assets.Instantiate(template, screens.Object).Get<Notice>() : null;
        if (shown.Alive() is not { } notice)
            return;
        notice.line.Value = text;
        notice.until = Clock.RealTime + ReadingTime;
        notice.Object.MoveLast();
        notice.SetActive(false);
        notice.SetActive(true);
    }

    protected override void OnUpdate()
    {
        if (Clock.RealTime >= until)
            SetActive(false);
    }
}
