namespace ZyQ.Bots;

/// <summary>The first skill with an effect, then the first card.</summary>
public sealed class CastSkillType : BotAction<Player>
{
    [Authored] public SkillEffectType skillType;
    /// <summary>Whom to aim at.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();
    /// <summary>Where to aim without him.</summary>
    [Authored] public Shared<Vec2> targetPosition = new();

    public override TaskStatus Tick()
    {
        if (BotFight.IsPausing(actor))
            return TaskStatus.Success;
        if (!TryAll(actor.skills, false) && !TryAll(actor.skillCards, true))
            return TaskStatus.Failure;
        BotFight.StartPause(actor);
        return TaskStatus.Success;
    }

    private bool TryAll(string[] ids, bool areCards)
    {
        foreach (string id in ids)
        {
            if (string.IsNullOrEmpty(id) || BotFight.EffectsOf(id)?.Contains(skillType) != true || !actor.CanCastSkill(id))
                continue;
            FixVector2 dir = FixVector2.zero;
            FixVector2 pos = AICommon.CalcCastSkillPosDir(actor.LogicPos, id, targetObj.Actor(), (FixVector2)targetPosition.Value, ref dir);
            if (areCards ? BotFight.PlayCard(actor, id, dir) : BotFight.Cast(actor, id, pos, dir))
                return true;
        }
        return false;
    }
}
