namespace ZyQ;

/// <summary>Heals the host.</summary>
public class BuffIncreaseHP : BuffBase
{
    [Authored] public BuffIncreaseHPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffIncreaseHPEntity : BuffBaseEntity
{
    /// <summary>0.1 is 10 % where it is a share.</summary>
    [Authored] public float increaseHP;
    /// <summary>A share of his full hit points; off, points.</summary>
    [Authored] public bool increaseIsRate = true;

    protected override void ExecuteImpl()
    {
        if (increaseHP <= 0)
            return;
        float amount = increaseIsRate ? hostActorBase.curMaxHP * increaseHP : increaseHP;
        hostActorBase.HealBy(CommonHelper.GetActuralAttackPlayer(AppliedBy, true), (int)((Fix64)amount * hostActorBase.IncreaseHPRate));
    }
}
