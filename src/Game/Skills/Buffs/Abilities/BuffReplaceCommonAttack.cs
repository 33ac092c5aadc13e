using ZyQBase;

namespace ZyQ;

/// <summary>Replaces the common attack of the host.</summary>
public class BuffReplaceCommonAttack : BuffBase
{
    [Authored] public BuffReplaceCommonAttackEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffReplaceCommonAttackEntity : BuffBaseEntity
{
    [Authored] public string skillName;
    public string origCommAttackSkill;

    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void CancelImpl() { /*shape*/ }
}
