namespace ZyQ;

/// <summary>The stored charges of a skill. The cooldown it inherits is the time to regain one.</summary>
public class SkillAccumulate : SkillCD
{
    public int count;
    public int maxCount;
    /// <summary>What the hero has at least after each spawn.</summary>
    public int baseCount;
}
