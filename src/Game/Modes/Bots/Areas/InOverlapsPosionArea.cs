namespace ZyQ.Bots;

public sealed class InOverlapsPosionArea : BotCondition<AnimActorBase>
{
    /// <summary>Side of a square with the bot at its lower left corner; the poison has to reach into it.</summary>
    [Authored] public Shared<float> radius = 0f;

    protected override bool Holds()
    {
        Vec2 place = actor.LogicPos.ToVector2;
        return GameManager.Ins.gameMode.InOverlapsPosionArea(place.X, place.Y, radius.Value);
    }
}
