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
                MoneyTab.Call();
                break;
            default:
                Notice.Show(Lang.Text(NoMoney));
                break;
        }
    }
}

/// <summary>The tab of the shop that sells gold. Whoever is short of it is asked whether he wants to go there.</summary>
public class MoneyTab : Component
{
    /// <summary>For how long the shop remembers why somebody comes.</summary>
    private const double Patience = 20;

    private static double calledAt = -Patience;

    [Authored] public Toggle tab;

    /// <summary>In the shop itself there is nothing to ask.</summary>
    public static void Call()
    {
        calledAt = Clock.RealTime;
        if (UIManager.Ins.Alive() is { } screens && PageWay.Of(ScreenShelf.Of(screens.Object)).Current?.UI != UI.UI_Shop)
            screens.ShowHintCommonUI(UI.UI_Shop);
    }

    protected override void OnUpdate()
    {
        if (Clock.RealTime - calledAt > Patience)
            return;
        calledAt = -Patience;
        tab.IsOn = true;
    }
}
