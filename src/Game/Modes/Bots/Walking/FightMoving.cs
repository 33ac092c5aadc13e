namespace ZyQ.Bots;

/// <summary>A random step back or aside during a fight.</summary>
public sealed class FightMoving : BotWalk<Player>
{
    [Authored] public Shared<SceneObject> targetActor = new();

    /// <summary>Least and most.</summary>
    [Authored] public Shared<Vec2> moveDistRange = new();
    /// <summary>Seconds; then it stops where it is, with success.</summary>
    [Authored] public Shared<float> timeOut = 10f;

    private FixVector2 targetPos;
    private bool pathFindingSuccess;

    public override void Begin()
    {
        pathFindingSuccess = true;
        targetPos = actor.LogicPos;
        lastTime = GameTime.time;
        if (targetActor.Actor().Alive() is not { } enemy)
            return;
        FixVector2 dir = (actor.LogicPos - enemy.LogicPos).normalized;
        if (dir == FixVector2.zero)
            return;
        dir = GameLogicProcess.RandomRange(0, 3) switch
        {
            0 => dir,
            1 => new FixVector2(-dir.y, dir.x),
            _ => new FixVector2(dir.y, -dir.x),
        };
        Fix64 distance = GameLogicProcess.RandomRange((Fix64)moveDistRange.Value.X, (Fix64)moveDistRange.Value.Y);
        targetPos = actor.LogicPos + dir * distance;
        if (!NavMap.CurrentMap.IsValid(targetPos))
            return;
        if (GameMode.IsPoisoned(targetPos))
            targetPos = GameManager.Ins.gameMode.RandomSafeAreaPos();
        pathFindingSuccess = StartWalk(targetPos, false);
    }

    public override TaskStatus Tick()
    {
        if (!pathFindingSuccess)
            return TaskStatus.Failure;
        return GameMode.IsPoisoned(targetPos) ? Rest() : WalkOn(timeOut.Value);
    }
}
