namespace Engine;

/// <summary>
/// The place of a scene object. A value written reads back with the same bits until an ancestor changes,
/// so differences of readings stay true.
/// </summary>
public class Transform : Component
{
    private Vec3 localPosition;
    private Rot localRotation = Rot.Identity;
    private Vec3 localEuler;
    private Vec3 localScale = Vec3.One;

    private Vec3 position;
    private Rot rotation = Rot.Identity;
    private Vec3 euler;
    private Vec3 scale = Vec3.One;
    private bool localEulerKnown = true;
    private bool worldKnown = true;
    private bool eulerKnown = true;

    // A place or turn in the world that was written stays as it is while only others of this object's values change.
    private bool positionHeld;
    private bool rotationHeld;

    /// <summary>Grows with each change of the place in the world: drawers cache against it.</summary>
    public int Version { get; private set; }

    [Authored]
    public virtual Vec3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            MarkPlaced();
        }
    }

    public Rot LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            localEulerKnown = false;
            MarkTurned();
        }
    }

    [Authored]
    public Vec3 LocalEuler
    {
        get
        {
            if (!localEulerKnown)
            {
                localEuler = localRotation.ToEuler();
                localEulerKnown = true;
            }
            return localEuler;
        }
        set
        {
            localRotation = Rot.FromEuler(value);
            localEuler = value;
            localEulerKnown = true;
            MarkTurned();
        }
    }

    [Authored]
    public Vec3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            MarkMoved();
        }
    }

    public Vec3 Position
    {
        get
        {
            Resolve();
            return position;
        }
        set
        {
            var parent = ParentTransform;
            LocalPosition = parent is null ? value : parent.ToLocal(value);
            position = value;
            positionHeld = true;
        }
    }

    public Rot Rotation
    {
        get
        {
            Resolve();
            return rotation;
        }
        set
        {
            var parent = ParentTransform;
            LocalRotation = parent is null ? value : (parent.Rotation.Inverse * value).Normalised;
            rotation = value;
            rotationHeld = true;
        }
    }

    public Vec3 Euler
    {
        get
        {
            Resolve();
            if (!eulerKnown)
            {
                euler = ParentTransform is null ? LocalEuler : rotation.ToEuler();
                eulerKnown = true;
            }
            return euler;
        }
        set
        {
            Rotation = Rot.FromEuler(value);
            euler = value;
            eulerKnown = true;
            if (ParentTransform is not null)
                return;
            localEuler = value;
            localEulerKnown = true;
        }
    }

    /// <summary>The product of all scales down to here.</summary>
    public Vec3 WorldScale
    {
        get
        {
            Resolve();
            return scale;
        }
    }

    protected Transform? ParentTransform => Object.Parent?.Transform;

    public Vec3 ToWorld(Vec3 local)
    {
        Resolve();
        return position + rotation * Vec3.Scale(scale, local);
    }

    public Vec3 ToLocal(Vec3 world)
    {
        Resolve();
        var v = rotation.Inverse * (world - position);
        return new Vec3(Ratio(v.X, scale.X), Ratio(v.Y, scale.Y), Ratio(v.Z, scale.Z));
    }

    /// <summary>Takes over the place under the parent.</summary>
    internal virtual void CopyPlace(Transform other)
    {
        localPosition = other.localPosition;
        localRotation = other.localRotation;
        localEuler = other.localEuler;
        localEulerKnown = other.localEulerKnown;
        localScale = other.localScale;
        Follow();
    }

    internal readonly record struct World(Vec3 Position, Rot Rotation, Vec3 Scale);

    internal World CaptureWorld()
    {
        Resolve();
        return new World(position, rotation, scale);
    }

    internal void RestoreWorld(World world)
    {
        Follow();
        var parent = ParentTransform;
        var parentScale = parent?.WorldScale ?? Vec3.One;
        localScale = new Vec3(Ratio(world.Scale.X, parentScale.X), Ratio(world.Scale.Y, parentScale.Y), Ratio(world.Scale.Z, parentScale.Z));
        if (!Rotation.SameBits(world.Rotation))
            Rotation = world.Rotation;
        Position = world.Position;
    }

    /// <summary>The place in the world of this and all below is computed anew when next read.</summary>
    internal void Follow()
    {
        positionHeld = false;
        MarkTurned();
    }

    /// <summary>Another place under the parent.</summary>
    protected void MarkPlaced()
    {
        positionHeld = false;
        MarkMoved();
    }

    private void MarkTurned()
    {
        rotationHeld = false;
        eulerKnown = false;
        MarkMoved();
    }

    /// <summary>What is not known has nothing below that is known or held.</summary>
    protected void MarkMoved()
    {
        Version++;
        if (!worldKnown)
            return;
        worldKnown = false;
        foreach (var child in Object.ChildList)
            child.Transform.Follow();
    }

    /// <summary>The local place as the parent sees it; interface rectangles derive theirs from anchors.</summary>
    protected virtual Vec3 PlaceInParent => localPosition;

    protected void Resolve()
    {
        if (worldKnown)
            return;
        worldKnown = true;
        var place = PlaceInParent;
        if (ParentTransform is not { } parent)
        {
            position = place;
            rotation = localRotation;
            scale = localScale;
            return;
        }
        parent.Resolve();
        if (!positionHeld)
            position = parent.position + parent.rotation * Vec3.Scale(parent.scale, place);
        if (!rotationHeld)
            rotation = parent.rotation * localRotation;
        scale = Vec3.Scale(parent.scale, localScale);
    }

    private static float Ratio(float a, float b) => b == 0 ? 0 : a / b;
}
