namespace ZyQ;

/// <summary>The cooldown of a trigger skill that stands in for another until it is used or its time runs out.</summary>
public sealed class TriggerSkillCD : SkillCD
{
    public string origSkillId;
}
