using ZyQBase;

namespace ZyQ;

/// <summary>Makes the host invisible until towers or enemies come near.</summary>
public class BuffVisible : BuffBase
{
    [Authored] public BuffVisibleEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffVisibleEntity : BuffBaseEntity
{
    [Authored] public float brokenEnemyRange;
    [Authored] public bool isBrokenByNPC;

    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
