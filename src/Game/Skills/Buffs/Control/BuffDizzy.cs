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

    protected override bool ApplyImpl() => host.Alive() is not null;
    protected override void ExecuteImpl() => host.fsmInterface.ChangeState("Dizzy", [dizzyDuration]);

    protected override void CancelImpl()
    {
        if (host.Alive() is not { } walker)
            return;
        // A dazed actor can't rest at once: it has to come to first.
        if (walker.fsmInterface.IsCurState("Dizzy"))
            walker.TransitionIdle();
        else
            walker.Idle();
    }
}
