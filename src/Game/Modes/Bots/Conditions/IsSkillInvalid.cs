namespace ZyQ.Bots;

public sealed class IsSkillInvalid : BotCondition<AnimActorBase>
{
    /// <summary>A pickup that was found before; somebody may have taken it.</summary>
    [Authored] public SharedSkill skillActor = new();

    protected override bool Holds() => skillActor.Value.Alive() is not { IsSkillAttackValid: true };
}
