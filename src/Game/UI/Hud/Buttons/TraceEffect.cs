using ZyQBase;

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
    protected bool stopFly;

    public void StartTrace(Transform trans, bool screenCoord, Action onFinished) { /*shape*/ }

    protected override void OnUpdate() { /*shape*/ }
}
