namespace ZyQ.Bots;

public sealed class GetLogicPos : BotAction<AnimActorBase>
{
    /// <summary>The bot itself when there is nobody.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();
    [Authored] public Shared<Vec2> logicPos = new();

    public override TaskStatus Tick()
    {
        logicPos.Value = (targetObj.Actor().Alive() ?? actor).LogicPos.ToVector2;
        return TaskStatus.Success;
    }
}
