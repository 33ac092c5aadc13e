namespace ZyQ.Bots;

/// <summary>Where the first person of the round is.</summary>
public sealed class GetPlayerControlPos : TreeAction
{
    [Authored] public Shared<Vec2> logicPos = new();

    public override TaskStatus Tick()
    {
        var humans = ActorManager.GetHumanPlayers();
        if (humans.Count == 0)
            return TaskStatus.Failure;
        logicPos.Value = humans[0].LogicPos.ToVector2;
        return TaskStatus.Success;
    }
}
