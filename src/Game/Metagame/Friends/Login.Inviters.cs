namespace ZyQ;

/// <summary>A new player names who brought him to the game, and that one agrees or doesn't.</summary>
public static partial class Login
{
    public static int referrerId;

    /// <summary>Players who named this one, and wait for his answer.</summary>
    public static List<game.BindInviterNtf> BindIns = new();

    /// <summary>Refusals of the own request, to be shown once.</summary>
    public static List<game.InviterBindRefusedNtf> inviterBindRefuseds = new();

    [ScreenEvent(ZyQUIEvent.FillinInviterUIdReq)]
    public static void OnFillinInviterUIdReq(int inviterId, int unused = 0) => Ask<game.FillinInviterUIdAck>(
        new game.FillinInviterUIdReq { inviterUId = inviterId }, 0, static _ => UIEventSystem.DispachEvent(ZyQUIEvent.FillinInviterUIdReqSuccess));

    [ScreenEvent(ZyQUIEvent.AgreeBindInviterUidReq)]
    public static void OnAgreeBindInviterUidReq(int userId, bool agree, int unused = 0) =>
        Ask<game.AgreeBindInviterUidAck>(new game.AgreeBindInviterUidReq { agreeId = userId, isAgree = agree }, 0, _ =>
        {
            BindIns.RemoveAll(invited => invited.userId == userId);
            UIEventSystem.DispachEvent(ZyQUIEvent.AgreeBindInviterUidReqSuccess);
        });

    [ScreenEvent(ZyQUIEvent.FinishedReadingReq)]
    public static void OnFinishedReadingReq(int inrfsDone, int wait = 10) => Ask<game.FinishedReadingAck>(new game.FinishedReadingReq { inrfsDone = inrfsDone }, wait, static _ =>
    {
        inviterBindRefuseds.Clear();
        UIEventSystem.DispachEvent(ZyQUIEvent.FinishedReadingReqSuccess);
    });

    /// <summary>For scripts.</summary>
    [Scripted]
    public static void OnFinishedReadingReqExLua(int inrfsDone, int timeout) => OnFinishedReadingReq(inrfsDone, timeout);

    public static void OnBindInviterNtf(game.BindInviterNtf invited) => BindIns.Add(invited);

    [ServerNotice]
    public static void OnOneTimeMessageNtf(game.OneTimeMessageNtf ntf) => inviterBindRefuseds.AddRange(ntf.inrfs);
}
