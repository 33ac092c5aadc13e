namespace ZyQ;

/// <summary>The game's tables: what the table file holds, and the lists that the running game fills.</summary>
public sealed partial class GameData
{
    /// <summary>The one row that tunes the whole game.</summary>
    public Constant? GetConstant() => Constant.Count > 0 ? Constant[0] : null;
}
