namespace ZyQBase;

/// <summary>On effects: shakes the battle camera each time the effect appears in view.</summary>
public class CameraShaker : Component
{
    private const float RestVelocity = 1e-5f;

    [Authored] public float StartTime;
    [Authored] public float Duration = 0.01f;
    [Authored] public Vec3 PositionForce = new(0, 4, 0);
    [Authored] public Vec3 RotationForce;
    [Authored] public float PositionStifness = 0.3f;
    [Authored] public float PositionDamping = 0.1f;
    [Authored] public float RotationStiffness = 0.1f;
    [Authored] public float RotationDamping = 0.25f;

    /// <summary>Called after each step of a shake.</summary>
    public static new Action OnUpdate;
    public static readonly Box2 cameraRect = new(0, 0, 1, 1);

    private static readonly List<CameraShaker> underWay = new();

    // Where the camera would be without the shakes that go on now, and where they have put it: the last one brings it back.
    private static Vec3 restPosition;
    private static Vec3 shakenPosition;

    protected bool IsStartTimeFlag;
    protected Spring mPositionSpring;
    protected Spring mRotationSpring;
    protected Vec3 mLastPosition;
    protected Vec3 mLastRotation;
    protected Vec3 mOriPosition;
    protected Vec3 mOriRotation;
    protected float m_startTime;
    protected float m_elapsedTime;
    protected bool isInView;
    protected bool isInViewDirty = true;

    /// <summary>The camera to shake.</summary>
    public static Camera g_camera
    {
        get;
        set
        {
            field = value;
            underWay.Clear();
        }
    }

    public Spring PositionSpring
    {
        get => mPositionSpring;
        set => mPositionSpring = value;
    }

    public Spring RotationSpring
    {
        get => mRotationSpring;
        set => mRotationSpring = value;
    }

    public Camera MyCamera => g_camera;

    protected override void OnActivated()
    {
        if (g_camera.Alive() is null)
            return;
        if (underWay.Count == 0)
            restPosition = shakenPosition = g_camera.Transform.LocalPosition;
        if (!underWay.Contains(this))
            underWay.Add(this);
        Prepare(ref mPositionSpring, Spring.TransformType.Position, PositionStifness, PositionDamping);
        Prepare(ref mRotationSpring, Spring.TransformType.Rotation, RotationStiffness, RotationDamping);
        var camera = g_camera.Transform;
        mPositionSpring.State = mPositionSpring.RestState = mOriPosition = restPosition;
        mLastPosition = camera.LocalPosition;
        mLastRotation = mOriRotation = camera.LocalEuler;
        mPositionSpring.AddForce(PositionForce);
        mRotationSpring.AddForce(RotationForce);
        m_startTime = 0;
        m_elapsedTime = 0;
        IsStartTimeFlag = true;
        isInViewDirty = true;
    }

    protected override void OnDeactivated() => End();

    // The static callback has the name of the earlier frame call, so the shake runs in the later one.
    protected override void OnLateUpdate()
    {
        if (!underWay.Contains(this) || g_camera.Alive() is null)
            return;
        m_startTime += Clock.FrameTime;
        if (m_startTime < StartTime)
            return;
        FollowCamera();
        if (CheckDone())
        {
            End();
            return;
        }
        UpdateSpring();
        shakenPosition = g_camera.Transform.LocalPosition;
        m_elapsedTime += Clock.FrameTime;
        if (m_elapsedTime >= Duration)
        {
            IsStartTimeFlag = false;
            m_elapsedTime = 0;
        }
        OnUpdate?.Invoke();
    }

    public bool IsInCamera() => cameraRect.Contains(g_camera.WorldToViewport(Transform.Position).XY);

    /// <summary>Whether the effect is in view is asked once for each activation.</summary>
    public bool CheckDone()
    {
        if (isInViewDirty)
        {
            isInView = IsInCamera();
            isInViewDirty = false;
        }
        return !IsStartTimeFlag || !isInView || mPositionSpring.Done && mRotationSpring.Done;
    }

    /// <summary>The camera stands at the springs' values plus what these changed since the last step.</summary>
    public void UpdateSpring()
    {
        if (mPositionSpring is null || mRotationSpring is null)
            return;
        mPositionSpring.FixedUpdate();
        mRotationSpring.FixedUpdate();
        var camera = g_camera.Transform;
        var position = camera.LocalPosition;
        var rotation = camera.LocalEuler;
        camera.LocalPosition = position + (position - mLastPosition);
        camera.LocalEuler = rotation + (rotation - mLastRotation);
        mLastPosition = position;
        mLastRotation = rotation;
    }

    /// <summary>Effects come back from their pool, and so do their springs.</summary>
    private static void Prepare(ref Spring spring, Spring.TransformType type, float stiffness, float damping)
    {
        spring ??= new Spring(g_camera.Transform, type);
        spring.Stop();
        spring.Transform = g_camera.Transform;
        spring.MinVelocity = RestVelocity;
        spring.Stiffness = new Vec3(stiffness, stiffness, stiffness);
        spring.Damping = new Vec3(1 - damping, 1 - damping, 1 - damping);
    }

    /// <summary>A camera that travels, or hangs on somebody else by now, shakes where it is, not where it was.</summary>
    private void FollowCamera()
    {
        if (HasMoved)
            restPosition = shakenPosition = g_camera.Transform.LocalPosition;
        var moved = restPosition - mOriPosition;
        mOriPosition = restPosition;
        mLastPosition += moved;
        mPositionSpring.State += moved;
        mPositionSpring.RestState = restPosition;
    }

    private static bool HasMoved => !g_camera.Transform.LocalPosition.SameBits(shakenPosition);

    private void End()
    {
        if (underWay.Remove(this) && underWay.Count == 0 && g_camera.Alive() is { } camera && !HasMoved)
            camera.Transform.LocalPosition = restPosition;
    }
}
