namespace ZyQ.Bots;

public sealed class GetAway : BotWalk<Player>
{
    [Authored] public Shared<SceneObject> targetActor = new();
    /// <summary>How far it walks.</summary>
    [Authored] public Shared<float> distance = 30f;
    /// <summary>Seconds; then it stops where it is, with success.</summary>
    [Authored] public Shared<float> timeOut = 10f;

    private bool pathFindingSuccess;

    public override void Begin()
    {
        pathFindingSuccess = true;
        lastTime = GameTime.time;
        if (targetActor.Actor().Alive() is not { } threat)
            return;
        FixVector2 target = actor.LogicPos + (actor.LogicPos - threat.LogicPos).normalized * distance.Value;
        if (!NavMap.CurrentMap.IsValid(target))
            return;
        if (GameMode.IsPoisoned(target))
            target = GameManager.Ins.gameMode.RandomSafeAreaPos();
        pathFindingSuccess = StartWalk(target, false);
    }

    public override TaskStatus Tick() => pathFindingSuccess ? WalkOn(timeOut.Value) : TaskStatus.Failure;
}
