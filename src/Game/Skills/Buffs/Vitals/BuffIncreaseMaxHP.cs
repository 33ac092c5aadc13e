namespace ZyQ;

/// <summary>Raises the maximum of the hit points.</summary>
public class BuffIncreaseMaxHP : BuffBase
{
    [Authored] public BuffIncreaseMaxHPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffIncreaseMaxHPEntity : BuffBaseEntity
{
    /// <summary>By a share; off, by points.</summary>
    [Authored] public bool isRate;
    /// <summary>The share: 0.3 is 30 % more.</summary>
    [Authored] public float increaseRate;
    /// <summary>The points.</summary>
    [Authored] public int increaseMaxHP;
    /// <summary>What was added.</summary>
    public int increaseVal;

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog("BuffIncreaseMaxHPEntity->,increaseVal:" + increaseVal);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(increaseVal);
    }

    protected override bool ApplyImpl()
    {
        if (hostActorBase.Alive() is not { IsAlive: true } actor)
            return false;
        increaseVal = isRate ? Scalar.ToInt(increaseRate * (actor.maxHP + actor.maxHPAdditive)) : increaseMaxHP;
        Add(increaseVal);
        return true;
    }

    /// <summary>A dead host gets its maximum anew when it comes back.</summary>
    protected override void CancelImpl()
    {
        if (hostActorBase.IsAlive)
            Add(-increaseVal);
    }

    private void Add(int hitPoints)
    {
        hostActorBase.curMaxHP += hitPoints;
        (hostActorBase as Player).Alive()?.CreateHpGrids();
    }
}
