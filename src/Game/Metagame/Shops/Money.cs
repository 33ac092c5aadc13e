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
            default:
                Notice.Show(Lang.Text(NoMoney));
                break;
        }
    }
}
