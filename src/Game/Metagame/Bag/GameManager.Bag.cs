namespace ZyQ;

/// <summary>What screens ask about the bag.</summary>
public partial class GameManager
{
    /// <summary>A chest, a bag or a gift waits to be opened, or a hero who has come to visit and whom the player hasn't seen.</summary>
    [Scripted]
    public bool HasUnopened() => DataManager.GameData.Item.Exists(static item => Login.IsOpenedLater(item.itemId) || Login.IsNewVisit(item));
}
