namespace ZyQ.Bots;

public sealed class GrowCountComparison : BotCondition<Player>
{
    [Authored] public Shared<SceneObject> targetPlayer = new();

    protected override bool Holds() => targetPlayer.Actor() is Player { IsAlive: true } other && actor.GrowPropertyCount < other.GrowPropertyCount;
}
