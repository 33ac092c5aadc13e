namespace Server;

/// <summary>A player's last battles, the newest first, and what all of them add up to.</summary>
[Stored("battles")]
internal sealed class BattleLog
{
    public List<LoggedBattle> Last { get; } = [];

    /// <summary>Matched battles only, by mode.</summary>
    public Dictionary<game.GameMode, game.FightEvaluateData> Modes { get; } = [];

    /// <summary>The same by hero.</summary>
    public Dictionary<int, game.FightHeroLog> Heroes { get; } = [];

    public int WinsIn(game.GameMode mode) => Modes.GetValueOrDefault(mode)?.win ?? 0;
}

internal sealed class LoggedBattle
{
    public game.FightLogData Row { get; set; } = new();

    // One of them is there.
    public game.BattleInfo? Battle { get; set; }
    public game.GankInfo? Dungeon { get; set; }
}
