using ZyQBase;

namespace ZyQ;

/// <summary>Releases the damage taken while it lasted as a skill.</summary>
public class BuffCumulativeDamage : BuffBase
{
    [Authored] public BuffCumulativeDamageEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffCumulativeDamageEntity : BuffBaseEntity
{
    [Authored] public string skillName;
    [Authored] public bool useSkillOwnerPos;
    [Authored] public int damageLimite = 100;
    [Authored] public float damageCoff = 1.0f;
    public int startHp;
    public AnimActorBase attackActor;

    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void CancelImpl() { /*shape*/ }
}
