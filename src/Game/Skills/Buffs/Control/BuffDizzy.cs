namespace ZyQ;

/// <summary>Dazes the host.</summary>
public class BuffDizzy : BuffBase
{
    [Authored] public BuffDizzyEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDizzyEntity : BuffBaseEntity
{
    /// <summary>Seconds.</summary>
    [Authored] public float dizzyDuration;
    /// <summary>In logic time.</summary>
    public Fix64 dazedUntil;

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(dazedUntil);
    }

    protected override bool ApplyImpl() => host.Alive() is not null;

    protected override void ExecuteImpl()
    {
        dazedUntil = GameTime.time + (Fix64)dizzyDuration;
        host.fsmInterface.ChangeState(HeroState.Dizzy, [dizzyDuration]);
    }

    /// <summary>Neither a throw nor the end of an earlier daze brings him to before his time.</summary>
    protected override void TickImpl() => TakeHold();

    protected override void TakeHold()
    {
        if (dazedUntil > GameTime.time && CanTakeHold)
            host.fsmInterface.ChangeState(HeroState.Dizzy, [(float)(dazedUntil - GameTime.time)]);
    }

    protected override void CancelImpl() => LetGo(HeroState.Dizzy);
}
