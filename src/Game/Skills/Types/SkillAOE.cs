namespace ZyQ;

/// <summary>The plain area skill.</summary>
public class SkillAOE : SkillBase;
