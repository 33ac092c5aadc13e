namespace ZyQ;

/// <summary>Asks the player whether he has brought somebody here who says so: one at a time, and only while somebody waits.</summary>
public class GuestQuestion : Component
{
    private const int QuestionText = 1360;

    /// <summary>All that is seen of it.</summary>
    [Authored] public SceneObject box;

    [Authored] public Text question;
    [Authored] public Button yes;
    [Authored] public Button no;

    private int guest;

    protected override void OnStart()
    {
        yes.Clicked.Add(() => Answer(true));
        no.Clicked.Add(() => Answer(false));
    }

    protected override void OnActivated() => guest = -1;

    protected override void OnUpdate()
    {
        var waiting = GameManager.Ins.BindIns;
        int first = waiting.Count > 0 ? waiting[0].userId : 0;
        if (first == guest)
            return;
        guest = first;
        box.SetActive(first != 0);
        if (first != 0)
            question.Value = Lang.Text(QuestionText).Replace("{0}", waiting[0].roleName, StringComparison.Ordinal);
    }

    private void Answer(bool isSo) => UIEventSystem.DispachEvent(ZyQUIEvent.AgreeBindInviterUidReq, guest, isSo);
}

/// <summary>Tells the player once who doesn't remember having brought him, and the server that he has read it.</summary>
public class InviterNews : Component
{
    private const int ForgottenText = 1361;
    private const int Read = 1;

    private bool isTold;

    protected override void OnActivated() => isTold = false;

    protected override void OnUpdate()
    {
        var refusals = GameManager.Ins.inviterBindRefuseds;
        if (isTold || refusals.Count == 0)
            return;
        isTold = true;
        Notice.Show(Lang.Text(ForgottenText).Replace("{0}", refusals[^1].roleName, StringComparison.Ordinal));
        UIEventSystem.DispachEvent(ZyQUIEvent.FinishedReadingReq, Read, 0);
    }
}
