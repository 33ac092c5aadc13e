namespace ZyQ.Bots;

/// <summary>A skill that can be cast now, or one of those that also reach the target.</summary>
public sealed class SelectSkill : BotAction<Player>
{
    /// <summary>Gets the skill, by lot if there are several.</summary>
    [Authored] public Shared<string> skillName = "";
    /// <summary>Gets how far from the target it can be cast.</summary>
    [Authored] public Shared<float> skillRange = 0f;
    /// <summary>Distance takes only what reaches the target from here.</summary>
    [Authored] public SelectSkillType selectSkillType;
    /// <summary>Without one it fails, whatever the type.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();

    /// <summary>One of these effects is wanted, none of those; empty for any.</summary>
    [Authored] public SkillEffectType[] having = [], without = [];

    private readonly List<string> pool = new();

    public override TaskStatus Tick()
    {
        if (targetObj.Actor().Alive() is not { } target)
            return TaskStatus.Failure;
        pool.Clear();
        Fix64 apart = AICommon.SqrDistance(actor, target);
        foreach (string skill in actor.skills)
        {
            if (!string.IsNullOrEmpty(skill) && actor.CanCastSkill(skill) && Reaches(skill, apart) && Fits(skill))
                pool.Add(skill);
        }
        if (pool.Count == 0)
        {
            skillName.Value = "";
            skillRange.Value = 0;
            return TaskStatus.Failure;
        }
        skillName.Value = CommonHelper.Random(pool);
        float radius = SkillManager.GetSkillPrefab(skillName.Value).Alive()?.selectedRadius ?? 0;
        skillRange.Value = (float)((Fix64)radius + (Fix64)target.beAttackRadius);
        return TaskStatus.Success;
    }

    private bool Fits(string skill)
    {
        if (having.Length == 0 && without.Length == 0)
            return true;
        var effects = BotFight.EffectsOf(skill);
        return effects is not null && (having.Length == 0 || HasAny(effects, having)) && !HasAny(effects, without);
    }

    private static bool HasAny(List<SkillEffectType> effects, SkillEffectType[] wanted)
    {
        foreach (var effect in wanted)
        {
            if (effects.Contains(effect))
                return true;
        }
        return false;
    }

    private bool Reaches(string skill, Fix64 apart)
    {
        if (selectSkillType == SelectSkillType.Random)
            return true;
        float radius = SkillManager.GetSkillPrefab(skill).Alive()?.selectedRadius ?? 0;
        return (Fix64)(radius * radius) > apart;
    }
}
