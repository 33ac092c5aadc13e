namespace ZyQ;

/// <summary>
/// Base of every object that lives in the simulation. The battle reads and writes the companion only;
/// the drawn object follows.
/// </summary>
public abstract class ObjectBase : Component
{
    protected LogicObject logicObject;

    /// <summary>The companion; none before <see cref="InitLogicObject"/>.</summary>
    public LogicObject LogicObject => logicObject;

    /// <summary>Kept as floats, so beyond 4096 units the value read can differ from the one written.</summary>
    public FixVector2 LogicPos
    {
        get => new(Fix64.FromRaw(logicObject.RawX), Fix64.FromRaw(logicObject.RawY));
        set
        {
            if (logicObject.NavAgent is { } agent)
                agent.position = value;
            logicObject.SetRaw(value.x.RawValue, value.y.RawValue);
        }
    }

    /// <summary>Moves the drawn object too.</summary>
    public FixVector2 Pos
    {
        set
        {
            LogicPos = value;
            Transform.Position = value.ToVector3;
        }
    }

    public Rot LogicRotation
    {
        get => logicObject.Rot;
        set => logicObject.Rot = value;
    }

    /// <summary>Turns the drawn object too.</summary>
    public Rot Rotation
    {
        set
        {
            LogicRotation = value;
            Transform.Rotation = value;
        }
    }

    public FixVector2 LogicColliderCenter => LogicPos + (FixVector2)logicObject.Offset;
    public Vec2 LogicColliderOffset => logicObject.Offset;
    public Shape LogicCollider => logicObject.Shape;
    public Circle LogicCircleCollider => logicObject.Shape as Circle;
    public BoxShape LogicBoxCollider => logicObject.Shape as BoxShape;

    /// <summary>Makes the companion once, from this object or from another one's components. Tells whether there is one.</summary>
    public bool InitLogicObject(bool removeOrigCollider, ObjectBase actorBase = null)
    {
        if (HasLogicObject())
            return true;
        logicObject = new LogicObject();
        return logicObject.Init(actorBase.Alive() ?? this, removeOrigCollider);
    }

    public bool HasLogicObject() => logicObject.Alive() is not null;

    public void ActiveLogicObject(bool active)
    {
        if (HasLogicObject() && logicObject.IsOn != active)
            logicObject.On = active;
    }

    public bool IsLogicObjectActive() => logicObject.IsOn;

    public void DestroyLogicObject()
    {
        logicObject.Alive()?.Remove();
        logicObject = null;
    }

    /// <summary>The object leaves the battle or goes back to its pool.</summary>
    public virtual void OnRecycle() => ActiveLogicObject(false);

    public virtual void WriteLogicLog() =>
        GameLogicProcess.WriteLogicLog("ObjectBase->,name:" + Name + ",LogicPos:" + LogicPos + ",LogicRotation:" + LogicRotation);

    /// <summary>One logic step.</summary>
    public abstract void Tick();

    /// <summary>One drawn frame.</summary>
    public abstract void UpdateRender();

    /// <summary>These three take away the drawn object's own components; the companion stays hittable.</summary>
    public void RemoveColliderComponent() => Get<Collider2D>().Alive()?.DestroyNow();
    public void RemoveRigidbodyComponent() => Get<Body2D>().Alive()?.DestroyNow();

    public void RemoveColliderRigidbodyComponent()
    {
        RemoveColliderComponent();
        RemoveRigidbodyComponent();
    }

    public void EnableLogicCollision(bool enabled) => logicObject.EnableCollision(enabled);
    public bool IsLogicCollisionEnable() => logicObject.IsColliderEnable();
    public void EnableLogicRigidbody(bool enable) => logicObject.EnableRigidbody(enable);

    /// <summary>Adds to the present turn, in degrees.</summary>
    public void RotateLogic(float angle) => logicObject.Rot *= Rot.AboutZ(angle);
    public void RotateLogic(Vec2 dir) => RotateLogic(CommonHelper.CalcAngle(dir));

    protected override void OnDestroyed() => DestroyLogicObject();
}
