namespace ZyQ;

/// <summary>The room's mode number plus one.</summary>
public enum GameModeType
{
    None = 0,
    ForceRite = 1,
    MOBA = 2,
    Dungeon = 3,
    Lobby = 4,
    AbysmDungeon = 5,
}

public static class GameModeTypes
{
    public static GameModeType Of(game.GameMode mode) => (GameModeType)((int)mode + 1);

    public static game.GameMode InMessages(this GameModeType type) => (game.GameMode)((int)type - 1);
}
