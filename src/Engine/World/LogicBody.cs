namespace Engine;

/// <summary>
/// A light record of the logic world: a place, a turn and an outline, apart from whatever is drawn.
/// It counts as missing after <see cref="Remove"/>.
/// </summary>
public class LogicBody : EngineObject
{
    private static int lastSerial;

    private readonly List<LogicBody> children = [];
    private float x;
    private float y;
    private float scale = 1;
    private Rot rot = Rot.Identity;
    private Shape? shape;
    private Vec2 offset;
    private LogicBody? parent;

    // The place under the parent, kept so that the parent's moves carry this one along.
    private Vec2 underParent;
    private Rot turnUnderParent = Rot.Identity;

    internal Outline Outline;

    /// <summary>The place among the boxes of the world; -1 outside.</summary>
    internal int PlacedAt = -1;
    internal bool IsTouched;

    public LogicBody()
    {
        Serial = ++lastSerial;
        LogicWorld.Enter(this);
    }

    public float X
    {
        get => x;
        set => MoveTo(value, y);
    }

    public float Y
    {
        get => y;
        set => MoveTo(x, value);
    }

    /// <summary>The place in 1/4096, from the rounded float.</summary>
    public long RawX { get; private set; }
    public long RawY { get; private set; }

    public void SetRaw(long rawX, long rawY) => MoveTo(rawX * (1f / 4096), rawY * (1f / 4096));

    /// <summary>Stored and read unchanged; queries use its turn about the viewing axis.</summary>
    public Rot Rot
    {
        get => rot;
        set
        {
            rot = value;
            if (parent is not null)
                turnUnderParent = parent.rot.Inverse * value;
            Changed();
        }
    }

    public Shape? Shape
    {
        get => shape;
        set
        {
            shape = value;
            Changed();
        }
    }

    public Vec2 Offset
    {
        get => offset;
        set
        {
            offset = value;
            Changed();
        }
    }

    /// <summary>Own scale; the parents' come on top.</summary>
    public float Scale
    {
        get => scale;
        set
        {
            scale = value;
            Changed();
        }
    }

    public bool CollisionOn { get; set; } = true;
    public bool Simulated { get; set; } = true;

    /// <summary>Own switch.</summary>
    public bool On { get; set; } = true;

    /// <summary>Own switch with all parents.</summary>
    public bool IsOn
    {
        get
        {
            for (var at = this; at is not null; at = at.parent)
            {
                if (!at.On)
                    return false;
            }
            return !IsDestroyed;
        }
    }

    public int Layer { get; set; }

    /// <summary>Orders hits; bodies with equal keys follow <see cref="Serial"/>.</summary>
    public int SortKey { get; set; }
    public int Serial { get; }

    internal double FullScale
    {
        get
        {
            double product = 1;
            for (var at = this; at is not null; at = at.parent)
                product *= at.scale;
            return product;
        }
    }

    /// <summary>Keeps the place in the world, then moves, turns and scales with the parent. Null is the root.</summary>
    public void SetParent(LogicBody? newParent)
    {
        if (IsDestroyed || newParent == parent || newParent is { IsDestroyed: true })
            return;
        for (var at = newParent; at is not null; at = at.parent)
        {
            if (at == this)
                return;
        }
        parent?.children.Remove(this);
        parent = newParent;
        if (parent is not null)
        {
            parent.children.Add(this);
            turnUnderParent = parent.rot.Inverse * rot;
            RememberPlace();
        }
        Changed();
    }

    /// <summary>Takes over the shape, offset and switch of an authored collider.</summary>
    public void Take(Collider2D collider)
    {
        shape = collider.ToShape();
        offset = collider.Offset;
        CollisionOn = collider.Enabled;
        Changed();
    }

    /// <summary>Out of the world, with all children.</summary>
    public void Remove()
    {
        if (IsDestroyed)
            return;
        while (children.Count > 0)
            children[^1].Remove();
        parent?.children.Remove(this);
        LogicWorld.Leave(this);
        OnRemoved();
        IsDestroyed = true;
    }

    protected virtual void OnRemoved()
    {
    }

    private void MoveTo(float newX, float newY)
    {
        if (IsDestroyed)
            return;
        Place(newX, newY);
        if (parent is not null)
            RememberPlace();
        Changed();
    }

    private void Place(float newX, float newY)
    {
        x = newX;
        y = newY;
        RawX = Raw(newX);
        RawY = Raw(newY);
    }

    /// <summary>By the rule of the battle's numbers, which end where whole numbers do.</summary>
    private static long Raw(float at) =>
        at >= 2147483648f ? int.MaxValue * 4096L : at <= -2147483648f ? int.MinValue * 4096L : (long)(at * 4096);

    private void RememberPlace()
    {
        var local = parent!.rot.Inverse * new Vec3(x - parent.x, y - parent.y);
        float k = (float)parent.FullScale;
        underParent = k == 0 ? default : new Vec2(local.X / k, local.Y / k);
    }

    private void Changed()
    {
        LogicWorld.Touch(this);
        foreach (var child in children)
            child.FollowParent();
    }

    private void FollowParent()
    {
        float k = (float)parent!.FullScale;
        var place = parent.rot * new Vec3(underParent.X * k, underParent.Y * k);
        Place(parent.x + place.X, parent.y + place.Y);
        rot = parent.rot * turnUnderParent;
        Changed();
    }
}
