namespace ZyQ;

/// <summary>To whom a skill gives the buff.</summary>
public enum TargetType
{
    Self = 0,
    EnemyInRange = 1,
    OurInRange = 2,
    /// <summary>The targets of the holder's common attacks, while the skill lives.</summary>
    CommonAttackTarget = 3,
}

/// <summary>What activates a buff.</summary>
public enum BuffExecuteType
{
    BET_Immediately = 0,
    BET_NextAttack = 1,
    BET_Behit = 2,
    BET_Dead = 3,
    BET_UseSkill = 4,
    BET_TargetCountInRange = 5,
    BET_CompareHP = 6,
    BET_CompareHostHP = 7,
    BET_SkillCollideEnemy = 8,
    BET_SpecialBuff = 9,
    BET_UserAttackCount = 10,
}

/// <summary>What ends a buff.</summary>
public enum BuffCancelType
{
    BCT_SkillFinished = 0,
    BCT_Duration = 1,
    BCT_MainTowerAttack = 2,
    BCT_UseSkill = 3,
    BCT_EnemyPlayerInRange = 4,
    BCT_BeHit = 5,
    BCT_BeHitTimes = 6,
    BCT_NextAttack = 7,
}

public enum CompareType
{
    GreaterThan = 0,
    LessThan = 1,
}

/// <summary>Which buffs are cleared, or refused by an immunity.</summary>
public enum ClearBuffType
{
    CBT_Buff = 0,
    CBT_Debuff = 1,
    CBT_All = 2,
    CBT_None = 3,
}
