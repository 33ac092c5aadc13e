/*
 * Moves and fades objects over several frames. The tweens share one clock in TweenAction: Enter
 * notes the time and lets Begin keep the starting value, then each Update hands Show the eased
 * share of the way. MoveTowardsAccel stands apart from them: it has no set duration and ends by
 * its distance to the goal.
 */
namespace Engine.Actions;

/// <summary>Base of actions that lead a value to another one in a given time, slowing down towards the end.</summary>
public abstract class TweenAction : MachineAction
{
    public Target target = new();
    public Param<float> time = 0.25f;
    public MachineEvent? finishEvent;

    private double begun;

    /// <summary>
    /// Without a living target it finishes and sends no event. With a time of 0 or less it calls
    /// Update itself, so the end value is set and the event sent within the entry.
    /// </summary>
    public override void Enter()
    {
        begun = Clock.GameTime;
        if (target.Value.Alive() is not { } found)
        {
            Finish();
            return;
        }
        Begin(found);
        if (time.Value <= 0)
            Update();
    }

    public override void Update()
    {
        // The difference is taken in double and narrowed afterwards, so a long running time
        // doesn't coarsen it.
        float t = time.Value <= 0 ? 1 : Scalar.Clamp01((float)((Clock.GameTime - begun) / time.Value));
        // The share rises fast and then flattens: half the time gives 0.5 * 1.5 = 0.75 of the way,
        // the full time exactly 1. A target lost on the way is skipped, but the time runs on and
        // the event still comes.
        if (target.Value.Alive() is { } found)
            Show(found, t * (2 - t));
        if (t < 1)
            return;
        Send(finishEvent);
        Finish();
    }

    protected abstract void Begin(SceneObject found);
    protected abstract void Show(SceneObject found, float share);
}

/// <summary>To a place beside its parent: the anchored one of interface elements, else the local one.</summary>
public sealed class TweenPosition : TweenAction
{
    public Param<Vec3> to = Vec3.Zero;
    private Vec3 from;

    protected override void Begin(SceneObject found) => from = found.Rect.Alive() is { } rect ? rect.Anchored : found.Transform.LocalPosition;

    /// <summary>
    /// Has to pick the same kind of position as Begin, or the start and the written value would be
    /// in different spaces. For interface elements the Z of the goal is dropped.
    /// </summary>
    protected override void Show(SceneObject found, float share)
    {
        var now = Vec3.Lerp(from, to.Value, share);
        if (found.Rect.Alive() is { } rect)
            rect.Anchored = new Vec2(now.X, now.Y);
        else
            found.Transform.LocalPosition = now;
    }
}

public sealed class TweenScale : TweenAction
{
    public Param<Vec3> to = Vec3.One;
    private Vec3 from;

    protected override void Begin(SceneObject found) => from = found.Transform.LocalScale;

    protected override void Show(SceneObject found, float share) => found.Transform.LocalScale = Vec3.Lerp(from, to.Value, share);
}

public sealed class TweenAlpha : TweenAction
{
    public Param<float> to = 1f;
    private float from;

    protected override void Begin(SceneObject found) => from = found.Get<Graphic>() is { } graphic ? graphic.Color.A : 1;

    /// <summary>
    /// An object without a Graphic isn't changed, yet the tween still lasts its full time.
    /// </summary>
    protected override void Show(SceneObject found, float share)
    {
        if (found.Get<Graphic>() is { } graphic)
            graphic.Color = graphic.Color.WithAlpha(Scalar.Lerp(from, to.Value, share));
    }
}

/// <summary>Moves an object towards another one or a place, faster and faster.</summary>
public sealed class MoveTowardsAccel : MachineAction
{
    public Target actingObject = new();
    public Param<SceneObject?> targetObject = new();

    /// <summary>In the world or, with a target object, beside it.</summary>
    public Param<Vec3> targetPosition = new();

    public Param<float> initSpeed = 10f;
    public Param<float> accelSpeed = 10f;
    public Param<float> accelPower = 1f;
    public Param<float> finishDistance = 1f;
    public MachineEvent? finishEvent;

    private float speed;

    public override void Enter() => speed = initSpeed.Value;

    public override void Update()
    {
        // While the object or the goal is missing it waits, without gaining speed or finishing.
        if (actingObject.Value.Alive() is not { } moved || FindGoal() is not { } goal)
            return;
        speed += MathF.Pow(accelSpeed.Value, accelPower.Value) * Clock.FrameTime;
        var way = goal - moved.Transform.Position;
        float step = speed * Clock.FrameTime;
        // Landing on the goal when the step reaches it prevents overshooting, and keeps a way of
        // length 0 out of the division.
        moved.Transform.Position = way.Length <= step ? goal : moved.Transform.Position + way * (step / way.Length);
        if (Vec3.Distance(moved.Transform.Position, goal) >= finishDistance.Value)
            return;
        Send(finishEvent);
        Finish();
    }

    /// <summary>
    /// With a living target object the position is an offset in that object's space; without one
    /// the same value is a place in the world. Null means there is neither.
    /// </summary>
    private Vec3? FindGoal()
    {
        if (targetObject.Value.Alive() is { } target)
            return targetPosition.IsNone ? target.Transform.Position : target.Transform.ToWorld(targetPosition.Value);
        return targetPosition.IsNone ? null : targetPosition.Value;
    }
}
