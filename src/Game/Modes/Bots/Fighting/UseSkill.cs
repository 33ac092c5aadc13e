namespace ZyQ.Bots;

public sealed class UseSkill : BotAction<Player>
{
    /// <summary>Whom to aim at.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();
    /// <summary>Where to aim without him.</summary>
    [Authored] public Shared<Vec2> targetPosition = new();
    [Authored] public Shared<string> skillName = "";

    public override TaskStatus Tick()
    {
        if (BotFight.IsPausing(actor))
            return TaskStatus.Success;
        if (string.IsNullOrEmpty(skillName.Value))
            return TaskStatus.Failure;
        FixVector2 dir = FixVector2.zero;
        FixVector2 pos = AICommon.CalcCastSkillPosDir(
            actor.LogicPos, skillName.Value, targetObj.Actor(), (FixVector2)targetPosition.Value, ref dir);
        if (!BotFight.Cast(actor, skillName.Value, pos, dir))
            return TaskStatus.Failure;
        BotFight.StartPause(actor);
        return TaskStatus.Success;
    }
}
