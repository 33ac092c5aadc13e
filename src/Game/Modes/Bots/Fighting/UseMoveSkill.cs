namespace ZyQ.Bots;

/// <summary>Leaps towards home.</summary>
public sealed class UseMoveSkill : BotAction<Player>
{
    private bool useSkillSuccess;

    public override void Begin()
    {
        useSkillSuccess = false;
        FixVector2 home = ((FixVector2)actor.spawnPoint - actor.LogicPos).normalized;
        foreach (string skill in actor.skills)
        {
            if (string.IsNullOrEmpty(skill))
                continue;
            var effects = BotFight.EffectsOf(skill);
            if (effects is null)
                Log.Error(skill + " 技能没有配表数据！");
            else if (effects.Contains(SkillEffectType.Move) && !actor.IsSkillInCD(skill) && BotFight.Cast(actor, skill, actor.LogicPos, home))
            {
                useSkillSuccess = true;
                return;
            }
        }
    }

    public override TaskStatus Tick() => useSkillSuccess ? TaskStatus.Success : TaskStatus.Failure;
}
