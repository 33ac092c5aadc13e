namespace Server;

/// <summary>A battle that the game server wants to be played: its room, and by which token each of its people is let in.</summary>
internal sealed record BattleOrder(string Id, game.StartRoomNtf Room, IReadOnlyDictionary<int, string> Tokens);

/// <summary>What came of it.</summary>
internal sealed record BattleOutcome(string Id)
{
    /// <summary>Whom it concerns; 0: everybody. In the dungeon each player ends by himself, and so do those who disagree.</summary>
    public int UserId { get; init; }

    /// <summary>What most of the players computed, or the one whom it concerns. Null: nobody played it to its end, and it pays nobody.</summary>
    public game.GameOverReq? Report { get; init; }

    /// <summary>It hasn't begun for him before.</summary>
    public bool HasCome { get; init; }

    /// <summary>It goes on, but he sees another one than the others do.</summary>
    public bool IsDifferent { get; init; }

    /// <summary>Nothing more will come of it.</summary>
    public bool IsOver { get; init; }

    /// <summary>Nobody came.</summary>
    public bool IsEmpty { get; init; }
}
