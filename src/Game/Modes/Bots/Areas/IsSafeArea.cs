namespace ZyQ.Bots;

public sealed class IsSafeArea : ReversibleCondition<AnimActorBase>
{
    protected override bool Holds()
    {
        Vec2 place = actor.LogicPos.ToVector2;
        return GameManager.Ins.gameMode.InSafeArea(place.X, place.Y);
    }
}
