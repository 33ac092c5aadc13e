/*
 * Adds recoverMP to the host's mana at each execution. Applying fails unless the host is an
 * existing Player, so ExecuteImpl uses the stored reference without a check.
 */
namespace ZyQ;

/// <summary>Gives a hero mana.</summary>
public class BuffRecoverMP : BuffBase
{
    [Authored] public BuffRecoverMPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffRecoverMPEntity : BuffBaseEntity
{
    [Authored] public int recoverMP;
    public Player player;

    protected override bool ApplyImpl()
    {
        player = hostActorBase as Player;
        return player.Alive() is not null;
    }

    protected override void ExecuteImpl() => player.ChangeMP(recoverMP);
}
