namespace ZyQ;

/// <summary>Changes the power of common attacks and critical hits.</summary>
public class BuffCommonAttackRate : BuffBase
{
    [Authored] public BuffCommonAttackRateEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffCommonAttackRateEntity : BuffBaseEntity
{
    [Authored] public float pyAtkRate = 1.0f;
    [Authored] public float criticalPowerRate = 1.0f;
    [Authored] public bool isRate = true;

    protected override void TickImpl()
    {
        var actor = hostActorBase;
        actor.curPyAtk += Scalar.ToInt(isRate ? actor.curPyAtk * pyAtkRate : pyAtkRate);
        actor.curCriticalPower += Scalar.ToInt(isRate ? actor.criticalPower * pyAtkRate : criticalPowerRate);
    }
}
