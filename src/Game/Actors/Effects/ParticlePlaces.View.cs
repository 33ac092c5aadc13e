namespace ZyQ;

/// <summary>Keeps all particles on the emitter.</summary>
public class ParticleFollowParentPosition : Component
{
    protected ParticleSystem ps;
    protected Vec3[] particles;

    protected override void OnCreated()
    {
        ps = Get<ParticleSystem>();
        particles = new Vec3[ps.MaxParticles];
    }

    protected override void OnUpdate()
    {
        var live = particles.AsSpan(0, ps.ReadPositions(particles));
        live.Fill(Transform.Position);
        ps.WritePositions(live);
    }
}

/// <summary>Stays where its parent was on the first frame.</summary>
public class ParticleNoFollowParentPosition : Component
{
    protected bool isInitPos;
    protected Vec3 initPos;

    protected override void OnActivated() => Park();
    protected override void OnDeactivated() => Park();

    protected override void OnLateUpdate()
    {
        if (!isInitPos)
        {
            initPos = Object.Parent.Transform.Position;
            isInitPos = true;
        }
        Transform.Position = initPos;
    }

    private void Park()
    {
        isInitPos = false;
        Transform.Position = Common.InvisiblePos.ToVector3;
    }
}

/// <summary>Holds authored offsets from the place and turn of its activation.</summary>
public class ParticleTransfrom : Component
{
    [Authored] public Vec3 position;
    [Authored] public Vec3 rotation;

    protected Vec3 origPos;
    protected Vec3 origRotation;
    protected bool origPosRotationDirty = true;

    protected override void OnUpdate()
    {
        if (origPosRotationDirty)
        {
            origPos = Transform.Position;
            origRotation = Transform.Euler;
            origPosRotationDirty = false;
        }
        Transform.Position = origPos + position;
        Transform.Euler = origRotation + rotation;
    }

    protected override void OnDeactivated() => origPosRotationDirty = true;
}
