using ZyQ;

namespace ZyQBase;

/// <summary>On effects: shakes the battle camera each time the effect appears in view.</summary>
public class CameraShaker : Component
{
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
    public static Camera g_camera;
    public static readonly Box2 cameraRect = new(0, 0, 1, 1);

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

    protected override void OnActivated() { /*shape*/ }

    // The static callback has the name of the earlier frame call, so the shake runs in the later one.
    protected override void OnLateUpdate() { /*shape*/ }

    public bool IsInCamera() => default /*shape*/;
    public bool CheckDone() => default /*shape*/;
    public void UpdateSpring() { /*shape*/ }
}
