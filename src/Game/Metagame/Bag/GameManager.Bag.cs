namespace ZyQ;

/// <summary>What screens ask about the bag.</summary>
public partial class GameManager
{
    /// <summary>A chest, a bag or a gift waits to be opened, or a hero to be let in.</summary>
    [Scripted]
    public bool HasUnopened() => DataManager.GameData.Item.Exists(static item => Login.IsOpenedLater(item.itemId)) || DataManager.EnableSelectHeros.Exists(static hero => Login.VisitCardOf(hero.Id) is not null);
}
