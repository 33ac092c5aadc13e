/*
 * Calls DisableMove on every tick, and refuses hosts that can't move, since host is null for them.
 */
namespace ZyQ;

/// <summary>Roots the host.</summary>
public class BuffNoMove : BuffBase
{
    [Authored] public BuffNoMoveEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffNoMoveEntity : BuffBaseEntity
{
    protected override bool ApplyImpl() => host.Alive() is not null;
    protected override void TickImpl() => host.DisableMove();
}
