namespace ZyQ;

/// <summary>What a bot can aim at or walk to.</summary>
public enum AITargetType
{
    EnemyBase = 0,
    AllyBase = 1,
    Center = 2,
    ClosestAlly = 3,
    Self = 4,
    Monster = 5,
    RecoverHPPoint = 6,
    Item = 7,
    Halo = 8,
    Altar = 9,
    Treasure = 10,
    EnemyDefenseTower = 11,
    AllyDefenseTower = 12,
    Enemy = 13,
    SkillCard = 14,
    Home = 15,
    Obstacle = 16,
    AllyNPC = 17,
    EnemyNPC = 18,
    Grass = 19,
    Force = 20,
    Grow = 21,
}
