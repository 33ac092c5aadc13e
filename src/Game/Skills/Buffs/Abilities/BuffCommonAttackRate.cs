namespace ZyQ;

/// <summary>Changes the power of common attacks and critical hits.</summary>
public class BuffCommonAttackRate : BuffBase
{
    [Authored] public BuffCommonAttackRateEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffCommonAttackRateEntity : BuffBaseEntity
{
    /// <summary>Added to a plain strike: 0.3 is 30 % more.</summary>
    [Authored] public float pyAtkRate = 1.0f;
    /// <summary>Points added to a critical hit; counts only without <see cref="isRate"/>.</summary>
    [Authored] public float criticalPowerRate = 1.0f;
    /// <summary>Shares of what the host has; off, points.</summary>
    [Authored] public bool isRate = true;

    protected override void TickImpl()
    {
        var actor = hostActorBase;
        actor.curPyAtk += Scalar.ToInt(isRate ? actor.curPyAtk * pyAtkRate : pyAtkRate);
        actor.curCriticalPower += Scalar.ToInt(isRate ? actor.criticalPower * pyAtkRate : criticalPowerRate);
    }
}
