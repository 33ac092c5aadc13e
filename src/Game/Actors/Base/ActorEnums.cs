namespace ZyQ;

public enum ActorType
{
    Player = 0,
    NPC = 1,
    Monster = 2,
    Building = 3,
    BrokenObstacle = 4,
    Grass = 5,
    Skill = 6,
}

/// <summary>The kind of a hit, and the scope of an actor's retaliation and life-steal.</summary>
public enum AttackType
{
    None = 0,
    Common = 1,
    Critical = 2,
    Skill = 3,
    All = 4,
}

public enum AttackTarget
{
    AT_Player = 0,
    AT_Tower = 1,
    AT_NPC = 2,
    AT_Monster = 3,
}

public enum AttackStrategy
{
    AS_Distance = 0,
    AS_HP = 1,
}

/// <summary>Yellow is neutral and so an enemy of every side; Trap is the side of what the map itself casts.</summary>
public enum Camp
{
    Yellow = 0,
    Blue = 1,
    Red = 2,
    Pink = 3,
    Green = 4,
    Purple = 5,
    Gray = 6,
    Gold = 7,
    Orange = 8,
    Chocolate = 9,
    Brown = 10,
    Black = 11,
    White = 12,
    Trap = 13,
}

/// <summary>Eight main facings, then the eight between them, named after the main one that they lean to.</summary>
public enum DIRECTION
{
    Top = 0,
    Bottom = 1,
    Left = 2,
    Right = 3,
    TopLeft = 4,
    TopRight = 5,
    BottomLeft = 6,
    BottomRight = 7,
    TopTLeft = 8,
    TopBLeft = 9,
    TopTRight = 10,
    TopBRight = 11,
    BottomTLeft = 12,
    BottomBLeft = 13,
    BottomTRight = 14,
    BottomBRight = 15,
}

public enum ACTION
{
    IDLE = 0,
    WALK = 1,
    HIT = 2,
    DIZZY = 3,
    DEATH = 4,
    JUMP = 5,
}
