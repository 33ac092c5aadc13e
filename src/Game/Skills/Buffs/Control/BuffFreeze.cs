/*
 * Freezes a movable host anew on every tick while it lives, and lets go of the freeze state at the
 * cancel.
 */
namespace ZyQ;

/// <summary>Freezes the host.</summary>
public class BuffFreeze : BuffBase
{
    [Authored] public BuffFreezeEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffFreezeEntity : BuffBaseEntity
{
    protected override bool ApplyImpl() => host.Alive() is not null;

    protected override void TickImpl() => TakeHold();

    protected override void TakeHold()
    {
        if (host.IsAlive)
            host.Freeze(true);
    }

    protected override void CancelImpl() => LetGo(HeroState.Freeze);
}
