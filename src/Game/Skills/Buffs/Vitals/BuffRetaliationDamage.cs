using ZyQBase;

namespace ZyQ;

/// <summary>Throws part of the damage back at the attacker.</summary>
public class BuffRetaliationDamage : BuffBase
{
    [Authored] public BuffRetaliationDamageEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffRetaliationDamageEntity : BuffBaseEntity
{
    [Authored] public AttackType retaliationDamageType;
    /// <summary>The chance.</summary>
    [Authored] public float retaliationRate;
    [Authored] public float retaliationDamageRate = 1.0f;
    public bool canRetaliation;
    [Authored] public string behitEffectName;
    public ParticleSystem behitEffect;
    [Authored] public string attackEffectResId;

    public override void UpdateRender() { /*shape*/ }
    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
