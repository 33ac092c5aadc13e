using ZyQBase;

namespace ZyQ;

/// <summary>What gates the next cast: cooldowns, charges, trigger skills that stand in for others, linked skills that wait.</summary>
public partial class PlayerBase
{
    /// <summary>Cooldown reduction that buffs gathered since the last step: seconds, or a fraction with the flag.</summary>
    public float decreaseSkillCDValue;
    public bool isDecreaseSkillRate;

    public readonly List<SkillCD> skillsCD = new();
    public readonly List<TriggerSkillCD> triggerSkillCDList = new();
    public readonly List<SkillAccumulate> skillAccumulateList = new();

    /// <summary>Live skills whose follow-up is pending, by skill id.</summary>
    public readonly Dictionary<string, SkillBase> linkedSkills = new();

    public bool IsSkillInCD(string skillId) => default /*shape*/;

    public SkillCD GetSkillCD(string skillId) => default /*shape*/;

    /// <summary>Remaining share and remaining seconds.</summary>
    public float GetSkillCDRate(string skillId, out float curCD)
    {
        curCD = 0;
        return default /*shape*/;
    }

    public void StartSkillCD(string skillId) { /*shape*/ }

    public virtual void OnStartSkillCD(string skillId) { }

    public void UpdateSkillCD() { /*shape*/ }

    public void ClearAllSkillCD() => skillsCD.Clear();

    /// <summary>Of the named skills, or of all when none is named.</summary>
    public void DecreaseSkillCD(float decrease, string[] skillName, bool isRate) { /*shape*/ }

    public int GetSkillAccumCount(string skillId) => default /*shape*/;

    public bool IsSkillAccumCanUse(string skillId) => GetSkillAccumCount(skillId) > 0;

    public float GetSkillAccumCDRate(string skillId) => default /*shape*/;

    public void OnUseSkillAccum(string skillId) { /*shape*/ }

    public bool IsTriggerSkill(string skillId, out TriggerSkillCD triggerSkillCD)
    {
        triggerSkillCD = null;
        return default /*shape*/;
    }

    public void AddTriggerSkillCD(string origSkillId, string skillId, float useCD) { /*shape*/ }

    public void RestoreOrigSkillByTriggerSkill(TriggerSkillCD triggerSkillCD, bool remove) { /*shape*/ }

    public bool IsSkillInLinkedCD(string skillResId) => linkedSkills.ContainsKey(skillResId);

    public void AddLinkedSkill(SkillBase skill) { /*shape*/ }

    public void RemoveLinkedSkill(SkillBase skill) { /*shape*/ }
}
