namespace ZyQ;

/// <summary>What a battle object is for the simulation: its place, turn, outline and path, apart from what is drawn.</summary>
public partial class LogicObject : LogicBody
{
    protected ObjectBase _obj;
    protected PathAgent _navAgent;
    protected bool hasRigidbody;

    /// <summary>The owner.</summary>
    public ObjectBase obj
    {
        get => _obj;
        set
        {
            _obj = value;
            OnOwned();
        }
    }

    /// <summary>None when the object has no outline.</summary>
    public Shape Collider => Shape;

    /// <summary>Moving actors only, else none.</summary>
    public PathAgent NavAgent => _navAgent;

    /// <summary>Takes over the source's layer, outline, body and path settings.</summary>
    public bool Init(ObjectBase obj, bool removeOrigCollider)
    {
        Layer = obj.Object.Layer;
        Name = obj.Name + "_logic";
        this.obj = obj;
        if (obj.Get<Collider2D>().Alive() is { } collider)
        {
            Take(collider);
            if (removeOrigCollider)
                collider.Enabled = false;
        }
        hasRigidbody = obj.Get<Body2D>().Alive() is not null;
        if (Walks && obj.Get<MapNavAgent>().Alive() is { } settings)
        {
            _navAgent = new PathAgent(this) { maxSpeed = settings.maxSpeed, stoppingDistance = settings.stoppingDistance };
            settings.DestroyNow();
            obj.RemoveColliderRigidbodyComponent();
        }
        return true;
    }

    /// <summary>Absolute, in degrees.</summary>
    public void Rotate(float angle) => Rot = Rot.AboutZ(angle);

    public void Rotate(Rot rotation) => Rot = rotation;

    public void EnableCollision(bool enable) => CollisionOn = enable;
    public bool IsColliderEnable() => Shape is not null && CollisionOn;

    public void EnableRigidbody(bool enable)
    {
        if (hasRigidbody)
            Simulated = enable;
    }

    /// <summary>Only such an owner gets paths.</summary>
    private partial bool Walks { get; }

    partial void OnOwned();
}
