namespace ZyQ.Bots;

public sealed class CommonAttack : BotAction<Player>
{
    [Authored] public Shared<SceneObject> targetObj = new();

    public override TaskStatus Tick()
    {
        if (BotFight.IsPausing(actor))
            return TaskStatus.Success;
        if (targetObj.Actor().Alive() is not { } target || actor.commonAttackSkills.Length == 0)
            return TaskStatus.Failure;
        FixVector2 dir = actor.GetDirVector();
        FixVector2 pos = AICommon.CalcCastSkillPosDir(actor.LogicPos, actor.commonAttackSkills[0], target, target.LogicPos, ref dir);
        if (!actor.InnerAttack(pos, dir))
            return TaskStatus.Failure;
        BotFight.StartPause(actor);
        return TaskStatus.Success;
    }
}
