namespace ZyQ.Bots;

public sealed class IsSkillInvalid : BotCondition<AnimActorBase>
{
    [Authored] public SharedSkill skillActor = new();

    protected override bool Holds() => skillActor.Value.Alive() is not { IsSkillAttackValid: true };
}
