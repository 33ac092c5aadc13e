namespace ZyQ;

/// <summary>The cooldown of one skill of a hero, in seconds.</summary>
public class SkillCD
{
    public string skillId;
    public float CD;
    /// <summary>What is left of it.</summary>
    public float curCD;
}
