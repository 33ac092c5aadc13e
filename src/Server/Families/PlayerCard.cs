namespace Server;

/// <summary>What others see of a player wherever he turns up: in rooms, lists, chats. <see cref="World.CardOf"/> makes it.</summary>
internal sealed class PlayerCard
{
    public required int UserId { get; init; }
    public required string Name { get; init; }
    public int Icon { get; set; }
    public int IconFrame { get; set; }
    public int ChatBubble { get; set; }
    public int Country { get; set; }
    public int Level { get; set; }
    public int SeasonScore { get; set; }

    /// <summary>Battles that he has fought.</summary>
    public int Activity { get; set; }

    public bool HasGoldPass { get; set; }
    public int AchievementId { get; set; }
    public game.AchievementLevel AchievementLevel { get; set; }
    public long GuildId { get; set; }
    public string GuildName { get; set; } = "";
    public int GuildIcon { get; set; }
    public int GuildPosition { get; set; }
}
