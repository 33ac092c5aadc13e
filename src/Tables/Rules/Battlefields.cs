namespace ZyQ;

/// <summary>Where each mode is played, matches and practice alike: rows of <c>MapConfig</c>.</summary>
public static class Battlefields
{
    public const int ForceRite = 700001;
    public const int Dungeon = 800004;
    public const int Arena = 900001;
    public const int Abyss = 1000001;

    /// <summary>They have room for that many in each team. In the dungeon nobody has one.</summary>
    public const int TeamSize = 3;
}
