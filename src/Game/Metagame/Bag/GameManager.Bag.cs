namespace ZyQ;

/// <summary>What screens ask about the bag.</summary>
public partial class GameManager
{
    /// <summary>A chest, a bag or a gift waits to be opened.</summary>
    [Scripted]
    public bool HasUnopened() => DataManager.GameData.Item.Exists(static item => Login.IsOpenedLater(item.itemId));
}
