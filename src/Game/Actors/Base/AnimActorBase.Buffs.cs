using ZyQBase;

namespace ZyQ;

public partial class AnimActorBase
{
    public ClearBuffType immuneBuffType;

    /// <summary>Created on first use.</summary>
    public BuffManager buffMgr => default /*shape*/;

    /// <summary>Puts a live copy of a skill's meta buff on this actor; none when it is refused.</summary>
    public BuffBaseEntity ApplyBuff(BuffBaseEntity buff, SkillBase skill) => default /*shape*/;

    public void RemoveBuff(BuffBaseEntity buff) { /*shape*/ }

    public void OnLeaveSkillAttackRange(SkillBase skill) { /*shape*/ }
}
