using ZyQBase;

namespace ZyQ;

/// <summary>The host heals itself by its attacks.</summary>
public class BuffVampire : BuffBase
{
    [Authored] public BuffVampireEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffVampireEntity : BuffBaseEntity
{
    [Authored] public AttackType vampireType = AttackType.Common;
    [Authored] public float vampireRate;
    [Authored] public string vampireEffectResId;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
