namespace ZyQ;

/// <summary>The host can target nobody.</summary>
public class BuffDiableSearcheEnemy : BuffBase
{
    [Authored] public BuffDiableSearcheEnemyEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDiableSearcheEnemyEntity : BuffBaseEntity
{
    protected override bool ApplyImpl()
    {
        hostActorBase.CanSearchEnemy = false;
        host.Alive()?.DisableMove();
        return true;
    }

    protected override void TickImpl() => hostActorBase.CanSearchEnemy = false;
}
