namespace ZyQ;

/// <summary>What a bot can aim at or walk to.</summary>
public enum AITargetType
{
    EnemyBase = 0,
    AllyBase = 1,
    Center = 2,
    /// <summary>At least as far away as the range says; without one, the own main tower.</summary>
    ClosestAlly = 3,
    Self = 4,
    Monster = 5,
    /// <summary>The own side's fountain in the arena, however far away.</summary>
    RecoverHPPoint = 6,
    /// <summary>A halo; in the dungeon only one where no poison is.</summary>
    Item = 7,
    Halo = 8,
    /// <summary>The arena's, however far away.</summary>
    Altar = 9,
    /// <summary>Never found.</summary>
    Treasure = 10,
    EnemyDefenseTower = 11,
    AllyDefenseTower = 12,
    Enemy = 13,
    SkillCard = 14,
    /// <summary>Never found.</summary>
    Home = 15,
    /// <summary>Crates, barrels and the like.</summary>
    Obstacle = 16,
    AllyNPC = 17,
    EnemyNPC = 18,
    Grass = 19,
    Force = 20,
    Grow = 21,
}
