namespace ZyQ.Bots;

/// <summary>Whether enemies don't know a hero for what he is: he wears the body of another, or is invisible.</summary>
public sealed class IsDisguised : BotCondition<Player>
{
    /// <summary>The bot itself when there is nobody.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();

    protected override bool Holds() => (targetObj.Actor().Alive() ?? actor) is Player hero && (hero.IsDisguised || hero.HasInvisibleBuff);
}
