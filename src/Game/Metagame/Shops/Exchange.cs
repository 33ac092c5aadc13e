using System.Globalization;

namespace ZyQ;

/// <summary>Diamonds for rubies, or for what the force pool takes. It begins with what is missing.</summary>
public class Exchange : Component
{
    private static readonly int[] steps = [5, 10, 20, 50, 100, 200, 500];

    [Authored] public ItemType money = ItemType.Ruby;
    [Authored] public Text amount;
    [Authored] public Button less;
    [Authored] public Button more;
    [Authored] public Button exchange;
    [Authored] public Price price;

    private int wanted;

    private int ForDiamond => money == ItemType.Ruby ? 1 : DataManager.Constant.Force_Change;

    protected override void OnStart()
    {
        less.Clicked.Add(() => Set(Array.FindLast(steps, step => step < wanted) is > 0 and var step ? step : steps[0]));
        more.Clicked.Add(() => Set(Array.Find(steps, step => step > wanted) is > 0 and var step ? step : steps[^1]));
        exchange.Clicked.Add(() =>
        {
            if (price.CanPay)
                UIEventSystem.DispachEvent(money == ItemType.Ruby ? ZyQUIEvent.ExchangeRuby : ZyQUIEvent.ExchangeOriginalCurrency, wanted);
            else
                Money.Lead(price.money, price.amount);
        });
    }

    protected override void OnActivated()
    {
        int missing = 0;
        if (money == ItemType.Ruby && Globals.Find("RequirRubyCount") is { } asked)
        {
            missing = asked.Int;
            // Who comes by himself next time lacks nothing.
            asked.Int = 0;
        }
        Set(missing > 0 ? missing : steps[1]);
    }

    private void Set(int count)
    {
        wanted = count;
        amount.Value = count.ToString("#,0", CultureInfo.InvariantCulture);
        price.Show(ItemType.Diamond, (count + ForDiamond - 1) / ForDiamond);
    }
}
