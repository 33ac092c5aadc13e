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
