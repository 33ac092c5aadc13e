/*
 * Calls DisableUseSkill on every tick through hostActorBase, so it takes hosts that can't move,
 * too.
 */
namespace ZyQ;

/// <summary>Forbids the host to use skills.</summary>
public class BuffNoUseSkill : BuffBase
{
    [Authored] public BuffNoUseSkillEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffNoUseSkillEntity : BuffBaseEntity
{
    protected override void TickImpl() => hostActorBase.DisableUseSkill();
}
