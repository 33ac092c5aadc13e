namespace ZyQ.Bots;

/// <summary>A pickup of a kind, or the first of the named ones.</summary>
public sealed class FindSkillCardItem : BotCondition<AnimActorBase>
{
    /// <summary>A kind of pickup. Only cards and halos are found by name.</summary>
    [Authored] public AITargetType targetType = AITargetType.SkillCard;
    /// <summary>Empty for any of that kind.</summary>
    [Authored] public Shared<string>[] skillCardNames = [];
    [Authored] public Shared<float> radius = 0f;
    /// <summary>Gets its place, or 0, 0.</summary>
    [Authored] public Shared<Vec2> goodPos = new();
    /// <summary>Gets the pickup itself, for IsSkillInvalid.</summary>
    [Authored] public SharedSkill skillObj = new();

    protected override bool Holds()
    {
        Fix64 range = (Fix64)radius.Value;
        bool found = skillCardNames.Length > 0
            ? FindNamed(range, out FixVector2 pos, out SkillBase skill)
            : AICommon.GetSkillTargetPos(targetType, actor, range, out pos, out skill);
        goodPos.Value = found ? pos.ToVector2 : Vec2.Zero;
        skillObj.Value = found ? skill : null;
        return found;
    }

    private bool FindNamed(Fix64 range, out FixVector2 pos, out SkillBase skill)
    {
        var mode = GameManager.Ins.gameMode;
        pos = default;
        skill = null;
        foreach (var name in skillCardNames)
        {
            bool found = targetType switch
            {
                AITargetType.Halo => mode.GetItem(actor.LogicPos, range, name.Value, out pos, out skill),
                AITargetType.SkillCard => mode.GetSkillCard(actor.LogicPos, range, name.Value, out pos, out skill),
                _ => false,
            };
            if (found)
                return true;
        }
        return false;
    }
}
