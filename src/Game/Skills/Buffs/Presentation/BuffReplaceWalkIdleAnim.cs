namespace ZyQ;

/// <summary>Gives a hero other animations for standing and walking.</summary>
public class BuffReplaceWalkIdleAnim : BuffBase
{
    [Authored] public BuffReplaceWalkIdleAnimEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffReplaceWalkIdleAnimEntity : BuffBaseEntity
{
    [Authored, ClipName] public string idleAnimName;
    [Authored, ClipName] public string walkAnimName;
    public Player playerHolder;

    protected override bool ApplyImpl()
    {
        playerHolder = hostActorBase as Player;
        if (playerHolder.Alive() is not { } player)
            return false;
        player.customIdleAnim = idleAnimName;
        player.customWalkAnim = walkAnimName;
        return true;
    }

    protected override void CancelImpl()
    {
        if (playerHolder.Alive() is not { } player)
            return;
        var other = FindLatest<BuffReplaceWalkIdleAnimEntity>();
        player.customIdleAnim = other?.idleAnimName;
        player.customWalkAnim = other?.walkAnimName;
    }
}
