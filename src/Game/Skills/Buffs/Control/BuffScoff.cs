/*
 * Remembers the attacker at the application and turns the host on it again at every tick, until
 * the cancel lets go and forgets it.
 */
namespace ZyQ;

/// <summary>Taunts the host into attacking the holder of the skill.</summary>
public class BuffScoff : BuffBase
{
    [Authored] public BuffScoffEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffScoffEntity : BuffBaseEntity
{
    public AnimActorBase skillHolder;

    protected override bool ApplyImpl()
    {
        skillHolder = Attacker;
        return host.Alive() is not null;
    }

    protected override void TickImpl() => TakeHold();

    protected override void TakeHold()
    {
        // With the taunter dead or gone the host is left alone, though the buff itself runs on.
        if (skillHolder.Alive() is not { IsAlive: true } taunter)
            return;
        host.CanSearchEnemy = false;
        if (host.fsmInterface.CanChangeState(HeroState.Scoff))
            host.fsmInterface.ChangeState(HeroState.Scoff, [taunter]);
    }

    protected override void CancelImpl()
    {
        LetGo(HeroState.Scoff);
        skillHolder = null;
    }
}
