/*
 * Drives one channel of a transform (local position, Euler angles or scale) with a damped spring.
 * At each step FixedUpdate brings the fade-in factor up to date, picks the channel again if
 * Modifier has changed, and calls the chosen delegate. That method runs Calculate and then writes
 * State to the transform: the plain kinds overwrite the channel, the additive kinds add State to
 * it. AddForce feeds the velocity that these steps share and wear down.
 */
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
    /// <summary>
    /// Factor from 0 to 1 that AddForce puts on new forces. Only FixedUpdate raises it, so all
    /// forces between two steps get the same share.
    /// </summary>
    protected float m_velocityFadeInCap = 1;
    protected float m_velocityFadeInEndTime;
    protected float m_velocityFadeInLength;
    protected Transform m_transform;
    protected bool m_done;

    public Spring(Transform transform, TransformType modifier)
    {
        Modifier = modifier;
        // Goes through the setter, which reads Modifier to choose the channel, so Modifier has to
        // be set first.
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

    /// <summary>
    /// Turns true when a step finds the spring at rest, and false again with the next force. A new
    /// spring reports false until its first step.
    /// </summary>
    public bool Done => m_done;

    /// <summary>One step; the owner calls it.</summary>
    public void FixedUpdate()
    {
        float left = m_velocityFadeInEndTime - Now;
        // With a fade of 2 seconds and 0.5 left, the factor is 1 - 0.5 / 2 = 0.75. A fade of zero
        // length has nothing left, so it never gets to the division.
        m_velocityFadeInCap = left > 0 ? Scalar.Clamp01(1 - left / m_velocityFadeInLength) : 1;
        if (Modifier != m_currentTransformType)
            RefreshTransformType();
        m_transformFunction();
    }

    /// <summary>Takes the transform's present value as the state of rest.</summary>
    public void RefreshTransformType()
    {
        State = Modifier switch
        {
            TransformType.Position or TransformType.PositionAdditive => m_transform.LocalPosition,
            TransformType.Rotation or TransformType.RotationAdditive => m_transform.LocalEuler,
            TransformType.Scale or TransformType.ScaleAdditive => m_transform.LocalScale,
            _ => State,
        };
        // The current type starts out as Position, so a new spring with that modifier would look
        // unchanged. The null test makes sure that it gets its function too.
        if (m_transformFunction is null || Modifier != m_currentTransformType)
        {
            m_transformFunction = Modifier switch
            {
                TransformType.Position => Position,
                TransformType.PositionAdditive => PositionAdditive,
                TransformType.Rotation => Rotation,
                TransformType.RotationAdditive => RotationAdditive,
                TransformType.Scale => Scale,
                TransformType.ScaleAdditive => ScaleAdditive,
                _ => m_transformFunction,
            };
        }
        m_currentTransformType = Modifier;
        RestState = State;
    }

    public void Calculate()
    {
        if (State.Near(RestState))
        {
            m_done = true;
            return;
        }
        // Worked for each axis. With the default values, a gap of 1 and no speed, the velocity
        // becomes (0 - 1 * 0.5) * 0.75 = -0.375, which leaves a gap of 0.625.
        m_velocity = Vec3.Scale(m_velocity + Vec3.Scale(RestState - State, Stiffness), Damping);
        HoldVelocity();
        if (m_velocity.SquareLength > MinVelocity * MinVelocity)
            Move();
        else
            Reset();
    }

    public void Move()
    {
        State += m_velocity;
        // The bounds are absolute values of the channel, not distances from RestState. Math.Clamp
        // throws if a minimum lies above its maximum.
        State = new Vec3(
            Math.Clamp(State.X, MinState.X, MaxState.X),
            Math.Clamp(State.Y, MinState.Y, MaxState.Y),
            Math.Clamp(State.Z, MinState.Z, MaxState.Z));
    }

    public void Reset()
    {
        m_velocity = Vec3.Zero;
        State = RestState;
        m_done = true;
    }

    /// <summary>Moves the spring at once.</summary>
    public void AddForce(Vec3 force)
    {
        m_velocity += force * m_velocityFadeInCap;
        HoldVelocity();
        // State must leave rest here: Calculate returns early while State is near RestState, and
        // the new velocity would have no effect.
        Move();
        m_done = false;
    }

    public void AddForce(float x, float y, float z) => AddForce(new Vec3(x, y, z));
    public void Stop() => m_velocity = Vec3.Zero;

    /// <summary>Forces added in the next seconds count little at first, then more and more.</summary>
    public void ForceVelocityFadeIn(float seconds)
    {
        m_velocityFadeInLength = seconds;
        m_velocityFadeInEndTime = Now + seconds;
        // Forces that come before the next FixedUpdate count for nothing, as the factor is only
        // worked out there.
        m_velocityFadeInCap = 0;
    }

    public void Position()
    {
        Calculate();
        m_transform.LocalPosition = State;
    }

    public void PositionAdditive()
    {
        Calculate();
        m_transform.LocalPosition += State;
    }

    public void Rotation()
    {
        Calculate();
        m_transform.LocalEuler = State;
    }

    public void RotationAdditive()
    {
        Calculate();
        m_transform.LocalEuler += State;
    }

    public void Scale()
    {
        Calculate();
        m_transform.LocalScale = State;
    }

    public void ScaleAdditive()
    {
        Calculate();
        m_transform.LocalScale += State;
    }

    private static float Now => (float)Clock.GameTime;

    private void HoldVelocity()
    {
        // Scales the whole vector, so the direction stays: at a length of 20000 and a limit of
        // 10000 each axis is halved.
        float length = m_velocity.Length;
        if (length > MaxVelocity)
            m_velocity *= MaxVelocity / length;
    }
}
