namespace ZyQ;

/// <summary>The cards of the work shop, which give something each day.</summary>
[Scripted]
public class ShopData
{
    public int forceDaysRemaining;
    public int diamondDaysRemaining;

    // Today's gift can be taken.
    public bool forceRewarded;
    public bool diamonRewarded;

    /// <summary>Diamonds still to be spent for the third card.</summary>
    public int accumulativeWorkRemaining;

    /// <summary>Unlike the other two: its gift has been taken.</summary>
    public bool rewardsRewarded;

    /// <summary>The third card has a gift at all.</summary>
    public bool rewardsCanRewarded;

    /// <summary>Enough diamonds were spent, and the third card's gift waits.</summary>
    public bool HasThanks => rewardsCanRewarded && !rewardsRewarded && accumulativeWorkRemaining == 0;
}
