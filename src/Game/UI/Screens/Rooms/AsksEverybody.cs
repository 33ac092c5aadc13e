using System.Globalization;

namespace ZyQ;

/// <summary>On the button that invites the whole world: it rests for a while after each time, and says for how long.</summary>
public class AsksEverybody : Component
{
    private const int AskText = 666;
    private const int RestText = 676;

    /// <summary>The countdown says nothing in its own first second.</summary>
    private const double FirstSecond = 1.1;

    [Authored] public Text label;

    private double pressed = double.MinValue;
    private int shown = -1;

    protected override void OnStart() => Get<Button>().Clicked.Add(() => pressed = Clock.RealTime);

    protected override void OnActivated() => shown = -1;

    protected override void OnUpdate()
    {
        int whole = DataManager.Constant.InviteCD;
        int left = GameManager.Ins.GetTeamCountDown();
        if (left == whole && Clock.RealTime > pressed + FirstSecond)
            left = 0;
        if (left == shown)
            return;
        shown = left;
        Get<Button>().Interactable = left == 0;
        label.Value = Lang.Text(left == 0 ? AskText : RestText).Replace("{0}", left.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }
}
