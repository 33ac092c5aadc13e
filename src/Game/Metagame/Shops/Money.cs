namespace ZyQ;

/// <summary>Where money comes from that is short.</summary>
public static class Money
{
    private const int NoMoney = 307;

    public static void Lead(ItemType kind, int price)
    {
        switch (kind)
        {
            case ItemType.Ruby:
                Login.IsRubyEnough(price);
                break;
            case ItemType.OriginalCurrency:
                UIManager.Ins.Alive()?.OpenPage(UI.D_Shop);
                break;
            case ItemType.Gold:
                Notice.Show(Lang.Text(NoMoney));
                CalledTab.Offer("Money");
                break;
            default:
                Notice.Show(Lang.Text(NoMoney));
                break;
        }
    }
}

/// <summary>Opens the shop on the tab that has what somebody comes for.</summary>
public class CalledTab : Component
{
    /// <summary>For how long the shop remembers why somebody comes.</summary>
    private const double Patience = 20;

    private static string called;
    private static double calledAt;

    /// <summary>Holds the tabs, each by its name.</summary>
    [Authored] public SceneObject tabs;

    /// <summary>In the shop itself there is nothing to ask.</summary>
    public static void Offer(string tab)
    {
        Call(tab);
        if (UIManager.Ins.Alive() is { } screens && PageWay.Of(ScreenShelf.Of(screens.Object)).Current?.UI != UI.UI_Shop)
            screens.ShowHintCommonUI(UI.UI_Shop);
    }

    public static void Open(string tab)
    {
        Call(tab);
        UIManager.Ins.Alive()?.OpenPage(UI.UI_Shop);
    }

    protected override void OnUpdate()
    {
        if (called is null)
            return;
        if (Clock.RealTime - calledAt <= Patience)
            tabs.Child(called).Get<Toggle>().IsOn = true;
        called = null;
    }

    private static void Call(string tab) => (called, calledAt) = (tab, Clock.RealTime);
}
