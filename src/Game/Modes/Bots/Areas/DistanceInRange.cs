namespace ZyQ.Bots;

public sealed class DistanceInRange : ReversibleCondition<AnimActorBase>
{
    [Authored] public Shared<Vec2> targetPosition = new();
    [Authored] public Shared<float> distance = 0f;

    protected override bool Holds() =>
        (actor.LogicPos - (FixVector2)targetPosition.Value).sqrMagnitude < (Fix64)(distance.Value * distance.Value);
}
