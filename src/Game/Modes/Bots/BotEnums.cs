namespace ZyQ;

public enum SearchType
{
    Self = 0,
    BaseOff = 1,
}

public enum NPCType
{
    NPC1 = 0,
    NPC2 = 1,
    NPC3 = 2,
    NPC4 = 3,
}

public enum Operation
{
    LessThan = 0,
    GreaterThan = 1,
}

public enum PatrolArea
{
    OutsideBase = 0,
    Center = 1,
}

public enum AICampType
{
    Ally = 0,
    Enemy = 1,
}

public enum SelectSkillType
{
    Random = 0,
    Distance = 1,
}
