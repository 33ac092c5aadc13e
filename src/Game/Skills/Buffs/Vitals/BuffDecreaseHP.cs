namespace ZyQ;

/// <summary>Takes hit points past all protection.</summary>
public class BuffDecreaseHP : BuffBase
{
    [Authored] public BuffDecreaseHPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDecreaseHPEntity : BuffBaseEntity
{
    /// <summary>0.1 is 10 % where it is a share.</summary>
    [Authored] public float decreaseHP;
    /// <summary>A share of his full hit points; off, points.</summary>
    [Authored] public bool decreaseIsRate = true;

    protected override void ExecuteImpl()
    {
        if (decreaseHP <= 0)
            return;
        if (Attacker is not { IsAlive: true } attacker)
        {
            RemoveSelf();
            return;
        }
        var target = hostActorBase;
        var skill = AppliedBy;
        target.CurAttackActor = skill;
        int amount = Scalar.ToInt(decreaseIsRate ? target.curMaxHP * decreaseHP : decreaseHP);
        target.DecreaseHPIgonreBuff(amount, attacker, skill.SkillAttackType, true);
    }
}
