namespace ZyQ;

/// <summary>A trail of particles that flies from the main player to a target.</summary>
public class TraceEffect : Component
{
    [Authored] public float flyInitSpeed = 1;
    [Authored] public float delayDuration = 0.4f;
    [Authored] public float accelSpeed = 10;
    [Authored] public float accelPower = 2;

    /// <summary>World units.</summary>
    [Authored] public float stopDistance = 5;

    protected float flySpeed, delayTickTime;
    protected Action onFinishedFunc;
    protected Transform traceTrans;
    protected bool isScreenCoord;
    protected ParticleSystem effect;
    protected bool stopFly = true;

    public void StartTrace(Transform trans, bool screenCoord, Action onFinished)
    {
        effect = effect.Alive() ?? Get<ParticleSystem>();
        traceTrans = trans;
        isScreenCoord = screenCoord;
        onFinishedFunc = onFinished;
        flySpeed = flyInitSpeed;
        delayTickTime = delayDuration;
        effect.Play();
        stopFly = false;
    }

    protected override void OnUpdate()
    {
        if (stopFly)
            return;
        if (delayTickTime > 0)
        {
            delayTickTime = Math.Max(0, delayTickTime - Clock.FrameTime);
            if (GameManager.Ins.mainPlayer.Alive() is { } me)
                Transform.Position = me.Transform.Position;
            return;
        }
        if (traceTrans.Alive() is null)
        {
            Arrive();
            return;
        }
        flySpeed += MathF.Pow(accelSpeed, accelPower) * Clock.FrameTime;
        var target = isScreenCoord ? GameManager.Ins.MainCamera.ScreenToWorld(traceTrans.Position) : traceTrans.Position;
        var way = (target - Transform.Position).XY;
        if (way.Length < stopDistance)
            Arrive();
        else
            // A step beyond the target would make the trail circle it for ever.
            Transform.Position += (Vec3)(way.Normalised * Math.Min(flySpeed, way.Length));
    }

    /// <summary>The pool may take the effect back before it arrives; what it carries must not be lost.</summary>
    protected override void OnDeactivated()
    {
        if (!stopFly)
            Arrive();
    }

    private void Arrive()
    {
        stopFly = true;
        effect.Stop();
        onFinishedFunc?.Invoke();
    }
}
