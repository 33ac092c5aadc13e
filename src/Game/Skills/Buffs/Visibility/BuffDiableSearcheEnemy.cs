using ZyQBase;

namespace ZyQ;

/// <summary>The host can target nobody.</summary>
public class BuffDiableSearcheEnemy : BuffBase
{
    [Authored] public BuffDiableSearcheEnemyEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDiableSearcheEnemyEntity : BuffBaseEntity
{
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
}
