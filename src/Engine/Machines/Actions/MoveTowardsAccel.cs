/*
 * Drives an object to a goal that is looked up anew at each Update, so a moving target is
 * followed. Enter sets the starting speed; Update raises it, takes one step and finishes once the
 * goal is near enough.
 */
namespace Engine.Actions;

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
        if (actingObject.Value.Alive() is not { } moved || FindGoal() is not { } goal)
            return;
        // The speed grows before the step: with the defaults and a frame of 0.1 s it goes from 10
        // to 11, and the step is 1.1.
        speed += MathF.Pow(accelSpeed.Value, accelPower.Value) * Clock.FrameTime;
        var way = goal - moved.Transform.Position;
        float step = speed * Clock.FrameTime;
        moved.Transform.Position = way.Length <= step ? goal : moved.Transform.Position + way * (step / way.Length);
        // Only a distance below finishDistance ends the action, so that has to be above 0.
        if (Vec3.Distance(moved.Transform.Position, goal) >= finishDistance.Value)
            return;
        Send(finishEvent);
        Finish();
    }

    private Vec3? FindGoal()
    {
        if (targetObject.Value.Alive() is { } target)
            return targetPosition.IsNone ? target.Transform.Position : target.Transform.ToWorld(targetPosition.Value);
        return targetPosition.IsNone ? null : targetPosition.Value;
    }
}
