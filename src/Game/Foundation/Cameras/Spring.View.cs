namespace ZyQBase;

/// <summary>Pulls a place, turn or scale back to rest.</summary>
public class Spring
{
    public enum TransformType
    {
        Position = 0,
        PositionAdditive = 1,
        Rotation = 2,
        RotationAdditive = 3,
        Scale = 4,
        ScaleAdditive = 5,
    }

    public delegate void TransformDelegate();

    public TransformType Modifier;
    public Vec3 State;
    public Vec3 RestState;
    public Vec3 Stiffness = new(0.5f, 0.5f, 0.5f);

    /// <summary>The share of its speed that the spring keeps a step.</summary>
    public Vec3 Damping = new(0.75f, 0.75f, 0.75f);
    public float MaxVelocity = 10000;

    /// <summary>At or below it the spring snaps to rest.</summary>
    public float MinVelocity = 1e-7f;
    public Vec3 MaxState = new(10000, 10000, 10000);
    public Vec3 MinState = new(-10000, -10000, -10000);

    protected TransformDelegate m_transformFunction;
    protected TransformType m_currentTransformType;
    protected Vec3 m_velocity;
    protected float m_velocityFadeInCap = 1;
    protected float m_velocityFadeInEndTime;
    protected float m_velocityFadeInLength;
    protected Transform m_transform;
    protected bool m_done;

    public Spring(Transform transform, TransformType modifier)
    {
        Modifier = modifier;
        Transform = transform;
    }

    public Transform Transform
    {
        set
        {
            m_transform = value;
            RefreshTransformType();
        }
    }

    public bool Done => m_done;

    /// <summary>One step; the owner calls it.</summary>
    public void FixedUpdate() { /*shape*/ }
    public void RefreshTransformType() { /*shape*/ }
    public void Calculate() { /*shape*/ }
    public void Move() { /*shape*/ }
    public void Reset() { /*shape*/ }
    public void AddForce(Vec3 force) { /*shape*/ }
    public void AddForce(float x, float y, float z) => AddForce(new Vec3(x, y, z));
    public void Stop() => m_velocity = Vec3.Zero;
    public void ForceVelocityFadeIn(float seconds) { /*shape*/ }

    public void Position() { /*shape*/ }
    public void PositionAdditive() { /*shape*/ }
    public void Rotation() { /*shape*/ }
    public void RotationAdditive() { /*shape*/ }
    public void Scale() { /*shape*/ }
    public void ScaleAdditive() { /*shape*/ }
}
