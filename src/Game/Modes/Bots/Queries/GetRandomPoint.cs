namespace ZyQ.Bots;

public sealed class GetRandomPoint : BotCondition<AnimActorBase>
{
    [Authored] public SharedVector2List redRandomPoints = new();
    /// <summary>For all camps but the red one.</summary>
    [Authored] public SharedVector2List blueRandomPoints = new();
    /// <summary>Gets the point that was drawn, near or not.</summary>
    [Authored] public Shared<Vec2> nearestPoint = new();

    protected override bool Holds()
    {
        var points = (actor.camp == Camp.Red ? redRandomPoints : blueRandomPoints).Value;
        nearestPoint.Value = points is null || points.Count == 0 ? Vec2.Zero : CommonHelper.Random(points);
        return nearestPoint.Value.X != 0 || nearestPoint.Value.Y != 0;
    }
}
