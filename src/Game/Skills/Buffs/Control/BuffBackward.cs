namespace ZyQ;

/// <summary>Knocks the host back.</summary>
public class BuffBackward : BuffBase
{
    [Authored] public BuffBackwardEntity _config = new();

    public override BuffBaseEntity Config => _config;

    /// <summary>A throw goes in steps, 15 a second, and the last one isn't taken.</summary>
    protected override string ErrorCheck()
    {
        float step = MathF.Ceiling(MathF.Abs(_config.hitBackInitSpeed) / 15);
        return _config.hitBackDistance > step ? null : $"it moves nobody: say a hitBackDistance above {step}";
    }
}

public class BuffBackwardEntity : BuffBaseEntity
{
    /// <summary>The chance.</summary>
    [Authored, Share] public float hitBackRate = 0.8f;
    [Authored] public float hitBackDistance = 10;
    /// <summary>A pull stops so far from the attacker.</summary>
    [Authored] public float minAttractDistance;
    /// <summary>Units a second; below zero it pulls.</summary>
    [Authored] public float hitBackInitSpeed = 300;
    /// <summary>How hard it is braked.</summary>
    [Authored] public float hitBackAccel = 10;
    /// <summary>Away from the attacker.</summary>
    [Authored] public bool skillOwnerDir;
    /// <summary>The roll succeeded.</summary>
    public bool avalible;
    public AnimActorBase attackActor;

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog("BuffBackwardEntity->:avalible:" + avalible);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(avalible);
    }

    protected override bool ApplyImpl() => Roll(orEqual: true);
    protected override void ExecuteImpl() => Push(HeroState.HitBack);

    protected bool Roll(bool orEqual)
    {
        if (host.Alive() is null)
            return false;
        attackActor = Attacker;
        avalible = GameLogicProcess.RandomProbability((Fix64)hitBackRate, lessThan: true, equal: orEqual);
        return true;
    }

    protected void Push(string state)
    {
        if (!avalible)
            return;
        var away = skillOwnerDir && attackActor.Alive() is { } attacker ? host.LogicPos - attacker.LogicPos : FixVector2.zero;
        var push = new KnockBackOrder { distance = hitBackDistance, speed = hitBackInitSpeed, leastPull = minAttractDistance, brake = hitBackAccel, dir = away };
        push.Send(host.fsmInterface, state);
    }
}
