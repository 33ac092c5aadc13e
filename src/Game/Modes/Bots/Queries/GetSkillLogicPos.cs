namespace ZyQ.Bots;

public sealed class GetSkillLogicPos : TreeAction
{
    [Authored] public SharedSkill skillObj = new();
    /// <summary>Keeps its value when the pickup is gone.</summary>
    [Authored] public Shared<Vec2> logicPos = new();

    public override void Begin()
    {
        if (skillObj.Value.Alive() is { } skill)
            logicPos.Value = skill.LogicPos.ToVector2;
    }
}
