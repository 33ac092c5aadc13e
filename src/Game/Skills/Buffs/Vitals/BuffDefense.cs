using ZyQBase;

namespace ZyQ;

/// <summary>A shield that absorbs damage until it is used up.</summary>
public class BuffDefense : BuffBase
{
    [Authored] public BuffDefenseEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDefenseEntity : BuffBaseEntity
{
    [Authored] public int defenseHP;
    [Authored] public string behitEffectName;
    public ParticleSystem behitEffect;
    public int curDefenseHP;

    public override void UpdateRender() { /*shape*/ }
    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
