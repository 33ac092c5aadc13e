namespace ZyQ;

/// <summary>Adds to the attack range.</summary>
public class BuffAttackRange : BuffBase
{
    [Authored] public BuffAttackRangeEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffAttackRangeEntity : BuffBaseEntity
{
    /// <summary>Units; below zero shortens it.</summary>
    [Authored] public float pyAtkRange;

    protected override void TickImpl() => hostActorBase.CurAttackRange += (Fix64)pyAtkRange;
}
