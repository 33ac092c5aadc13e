namespace ZyQ.Bots;

public sealed class SpawnSkillForSelf : BotAction<AnimActorBase>
{
    /// <summary>Any skill, not only one of the hero's.</summary>
    [Authored] public Shared<string> skillName = "";

    public override void Begin()
    {
        if (!string.IsNullOrEmpty(skillName.Value))
            SkillManager.SpawnSkill(skillName.Value, actor.camp, actor.LogicPos, FixVector2.zero, actor);
    }
}
