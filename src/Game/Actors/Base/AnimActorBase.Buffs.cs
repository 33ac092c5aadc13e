namespace ZyQ;

public partial class AnimActorBase
{
    public ClearBuffType immuneBuffType = ClearBuffType.CBT_None;

    private BuffManager _buffMgr;

    /// <summary>Created on first use.</summary>
    public BuffManager buffMgr => _buffMgr ??= new BuffManager();

    /// <summary>Puts a live copy of a skill's meta buff on this actor; none when it is refused.</summary>
    public BuffBaseEntity ApplyBuff(BuffBaseEntity buff, SkillBase skill)
    {
        if (IsImmuneTo(buff) || (buff.maxApplyAmount > 0 && buff.ApplyCount >= buff.maxApplyAmount))
            return null;
        var live = buffMgr.Add(this, buff, skill);
        live?.EnterCount();
        return live;
    }

    public void RemoveBuff(BuffBaseEntity buff) => buffMgr.Remove(buff);

    public void OnLeaveSkillAttackRange(SkillBase skill) => _buffMgr?.RemoveSkillContinueBuffs(skill);

    private bool IsImmuneTo(BuffBaseEntity buff) => immuneBuffType switch
    {
        ClearBuffType.CBT_Buff => !buff.isDebuff,
        ClearBuffType.CBT_Debuff => buff.isDebuff,
        ClearBuffType.CBT_All => true,
        _ => false,
    };
}
