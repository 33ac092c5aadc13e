namespace ZyQ.Bots;

public sealed class TargetInRange : ReversibleCondition<AnimActorBase>
{
    /// <summary>Without one it fails, reversed as well.</summary>
    [Authored] public Shared<SceneObject> target = new();
    [Authored] public Shared<float> distance = 0f;
    /// <summary>Multiplies the distance.</summary>
    [Authored] public Shared<float> factor = 1f;

    public override TaskStatus Tick() => target.Actor().Alive() is null ? TaskStatus.Failure : base.Tick();

    protected override bool Holds()
    {
        Fix64 range = (Fix64)distance.Value * factor.Value;
        return AICommon.SqrDistance(actor, target.Actor()) < range * range;
    }
}
