namespace ZyQ.Bots;

/// <summary>Looks at the first hero of the round only.</summary>
public sealed class FindCrippleHpHero : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;
    /// <summary>Points that he may have left at most.</summary>
    [Authored] public Shared<int> hp = 0;
    /// <summary>Gets him, or nobody; the task succeeds either way.</summary>
    [Authored] public Shared<SceneObject> crippleHpHero = new();

    protected override bool Holds()
    {
        var players = ActorManager.GetPlayers();
        var first = players.Count > 0 ? players[0] : null;
        bool isFit = first.Alive() is not null && first.camp != actor.camp && first.hp <= hp.Value
            && actor.ActorAliveAndInRange(first, (Fix64)radius.Value);
        crippleHpHero.SetActor(isFit ? first : null);
        return true;
    }
}
