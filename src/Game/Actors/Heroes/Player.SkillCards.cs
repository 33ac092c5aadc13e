using ZyQBase;

namespace ZyQ;

/// <summary>Two slots for skill cards: filled by picking up, emptied by use and by death.</summary>
public partial class Player
{
    /// <summary>One skill id per slot; empty or none for a free slot.</summary>
    public string[] skillCards = new string[2];

    public bool AddSkillCard(string skillCardResID, SkillBase skill) => default /*shape*/;

    public void ClearSkillCard(string skillId) { /*shape*/ }

    public void ClearAllSkillCard() { /*shape*/ }

    public bool HasSkillCard() => default /*shape*/;

    public bool HasEmptySkillCardSlot() => default /*shape*/;

    public bool HasSkillCardResId(string id) => false;

    public bool IsSkillCard(string skillResId) => default /*shape*/;

    public void DropSkillCard() { /*shape*/ }
}
