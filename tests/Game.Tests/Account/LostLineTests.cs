using ZyQ;

namespace Game.Tests.Account;

/// <summary>
/// Wherever the line to the server breaks, the player is told, and finds his account again as the server has it. He does no more than
/// read what stands before him and press the one button that leads on.
/// </summary>
public sealed class LostLineTests : IDisposable
{
    private readonly OwnServer own = new(hasScreens: true, hasLine: true);
    private readonly HashSet<string> told = [];

    private static string State => Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState;

    public void Dispose() => own.Dispose();

    [Fact]
    public void A_newcomer_gets_in_wherever_his_first_login_breaks()
    {
        int cut = 0;
        do
        {
            Login.GotoLogin();
            own.BeginAnew();
            own.Until(() => own.Line.IsIdle);
            BreakBehind(cut++);
            UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", own.Line.Port, 10);
            ComeHome();
            own.TakeOver();
            Assert.Equal(Login.roleName, own.Account.Name);
            Ledger.Compare(own);
            Console.Error.WriteLine($"{cut} {own.Line.IsCut} {own.Line.Left} {own.Line.Last} {string.Join('|', told)}");
        }
        while (own.Line.IsCut);
        // Role, name and login with their answers, and all that the server tells behind them.
        Assert.InRange(cut, 20, 60);
    }

    private void BreakBehind(int messages)
    {
        told.Clear();
        own.Line.CutBehind(messages);
    }

    /// <summary>Until he has been left in peace for a while.</summary>
    private void ComeHome()
    {
        // Screens see what has changed with the next frame.
        own.Host.Frame();
        int calm = 0;
        own.Until(() => (calm = Step() && IsHome() ? calm + 1 : 0) > 30, () => $"he stands at {State}, behind {own.Line.Last}");
        Assert.True(!own.Line.IsCut || told.Count > 0, "nobody told him that the line broke");
    }

    private static bool IsHome() => State == "Home" && Login.IsConnectedGameServer() && Login.intercept.Values.All(static sent => sent == 0);

    /// <summary>False while something stands in his way.</summary>
    private bool Step()
    {
        if (Common_Tips.Tips.Alive() is { } box)
        {
            told.Add(box.ContentText.Value);
            box.ButtonOK.Clicked.Send();
            return false;
        }
        if (State == "Login" && Shown<LoginScreen>() is { choice.SelfActive: true } login)
            login.connect.Clicked.Send();
        else if (State == "CreateRole" && Shown<CreateRoleScreen>() is { go.Interactable: true } create)
            create.go.Clicked.Send();
        return true;
    }

    private static T Shown<T>() where T : Component
    {
        var found = new List<T>();
        UIManager.Ins.Object.GetAllInChildren(found);
        return found.Find(static screen => screen.Object.Active);
    }
}
