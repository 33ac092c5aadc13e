using ZyQ;

namespace Server;

/// <summary>One player's part in a battle that is over, for every family that cares.</summary>
internal sealed record BattleRecord
{
    public required string BattleId { get; init; }
    public required game.GameMode Mode { get; init; }

    /// <summary>Found by the queue. Battles among friends pay nothing.</summary>
    public required bool IsMatch { get; init; }

    /// <summary>What he did.</summary>
    public required game.BattleMember Member { get; init; }

    /// <summary>Who fought at his side, himself among them; nobody in the dungeon.</summary>
    public IReadOnlyList<game.BattleMember> Team { get; init; } = [];

    /// <summary>All who fought, by their numbers, bots too.</summary>
    public IReadOnlyList<int> Everybody { get; init; } = [];

    public required BattleVerdict Verdict { get; init; }

    /// <summary>His place in the dungeon and in the abyss, 0 elsewhere.</summary>
    public int Place { get; init; }

    /// <summary>What it pays; gold and experience are his already.</summary>
    public BattlePay Pay { get; init; }

    /// <summary>The whole result; one of them is there.</summary>
    public game.BattleInfo? Battle { get; init; }
    public game.GankInfo? Dungeon { get; init; }

    /// <summary>A bot has played most of it for him.</summary>
    public bool WasAway => 2 * Member.aiDespositTime > (Battle?.time ?? Dungeon?.time);
}

internal enum BattleVerdict
{
    Draw,
    Win,
    Defeat,
}
