namespace ZyQ.Bots;

public sealed class Stop : BotAction<MoveableAnimActor>
{
    public override TaskStatus Tick()
    {
        actor.Idle();
        return TaskStatus.Success;
    }
}
