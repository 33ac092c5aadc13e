namespace ZyQ.Bots;

public sealed class GrowCountComparison : BotCondition<Player>
{
    /// <summary>Has to have grown more often than the bot.</summary>
    [Authored] public Shared<SceneObject> targetPlayer = new();

    protected override bool Holds() => targetPlayer.Actor() is Player { IsAlive: true } other && actor.GrowPropertyCount < other.GrowPropertyCount;
}
