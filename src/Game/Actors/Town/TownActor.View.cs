namespace ZyQ;

/// <summary>The person's walking avatar in the town. No part of any battle: it moves in the engine's physics steps.</summary>
public partial class TownActor : TownNPC
{
    /// <summary>What the names of its clips begin with.</summary>
    [Authored] public string resId;

    protected PathAgent agent;
    protected Body2D rigid;
    protected Collider2D collider2d;

    /// <summary>The clip that <see cref="PlaySmooth"/> started last.</summary>
    protected string mCurAnimName;

    public FSM<TownActor> fsm;

    /// <summary>Zero when not walking freely.</summary>
    public FixVector2 moveDirection;

    /// <summary>Units a second.</summary>
    [Authored] public float speed;

    /// <summary>In seconds.</summary>
    [Authored] public float jumpTime;

    [Authored] public float midSpeed;

    /// <summary>The share of a jump that runs at <see cref="midSpeed"/>.</summary>
    [Authored] public float midTimeRate;

    /// <summary>The stick made it walk.</summary>
    public bool walking;

    public DIRECTION Dir { get; set; } = DIRECTION.Bottom;

    private FixVector2 Place => (FixVector2)Transform.Position;

    protected override void OnCreated()
    {
        base.OnCreated();
        moveDirection = new FixVector2(0, -1);
        agent = Get<MapNavAgent>().Alive()?.Agent ?? new PathAgent();
        rigid = Get<Body2D>();
        collider2d = Get<Collider2D>();
        agent.maxSpeed = speed;
        agent.Stop();
        mCurAnimName = "";
        fsm = BuildStates(this);
    }

    protected override void OnPhysicsStep()
    {
        fsm.Tick();
        if (moveDirection != FixVector2.zero)
            MoveTo(Place + moveDirection * (speed * Clock.PhysicsStep));
    }

    /// <summary>Takes the stick over from whoever listened to it.</summary>
    public void BindJoyStickMove()
    {
        UnBindJoyStickMove();
        if (UIBattle.Ins.Alive()?.joystick.Alive() is not { } joystick)
            return;
        joystick.onMove += ActorWalk;
        joystick.onMoveEnd += ActorIdle;
        joystick.onClick += OnClick;
    }

    public void UnBindJoyStickMove() => UIBattle.Ins.Alive()?.joystick.Alive()?.RemoveListeners();

    public void ActorWalk(Vec2 direction, Vec2 delta)
    {
        if (GameManager.Ins.Alive() is { dragMove: true } && (direction.X != 0 || direction.Y != 0))
            walking = fsm.ChangeState("Walk", [direction.Normalised]);
    }

    public void ActorIdle()
    {
        if (!walking)
            return;
        fsm.ChangeState("Idle");
        walking = false;
    }

    public void OnClick(Vec2 position)
    {
        if (GameManager.Ins.Alive() is not { clickMove: true } root || root.mainCamera.Alive() is not { } camera)
            return;
        var point = camera.ScreenToWorld((Vec3)position).XY;
        ObjectPool.CreateParticleEffect("ClickArrow", point);
        Goto((FixVector2)point);
    }

    public void Goto(FixVector2 targetPos) => fsm.ChangeState("PathFinding", [targetPos.ToVector2]);

    public void Jump(FixVector2 targetPos)
    {
        fsm.ChangeState("Jump", [targetPos.ToVector2]);
        walking = false;
    }

    public bool IsIdle() => fsm.IsCurState("Idle");

    public string GetAnimByDir(DIRECTION dir, ACTION action) =>
        resId + MoveableAnimActor.sActionName[(int)action] + MoveableAnimActor.sAllDirName[(int)dir];

    public void PlayAnim(ACTION action) => PlaySmooth(GetAnimByDir(Dir, action));

    /// <summary>A clip that plays already goes on.</summary>
    public void PlaySmooth(string animation)
    {
        if (animation == mCurAnimName)
            return;
        boneAnim.Alive()?.Stop();
        mCurAnimName = animation;
        PlayAnim(animation);
    }

    public void PlayQueuedAnim(ACTION action) => PlayQueuedAnim(GetAnimByDir(Dir, action));

    public void Stop()
    {
        moveDirection = FixVector2.zero;
        agent.Stop();
    }

    /// <summary>Returns the facing from before.</summary>
    public DIRECTION ChangeDir(FixVector2 direction)
    {
        var before = Dir;
        moveDirection = direction.normalized;
        Dir = MoveableAnimActor.CaculateDir(moveDirection, false);
        FaceDirection(moveDirection);
        return before;
    }

    /// <summary>The clips are drawn for one side only.</summary>
    public void FaceDirection(FixVector2 direction)
    {
        bool mirrored = Dir is not (DIRECTION.Top or DIRECTION.Bottom) && direction.x <= Fix64.Zero;
        if (boneAnim.Alive() is { } drawn)
            drawn.Transform.LocalRotation = mirrored ? MoveableAnimActor.mirrorRotation : Rot.Identity;
    }

    /// <summary>False when there is no path.</summary>
    public bool SetAgentDestination(FixVector2 goal, Action<bool> callback)
    {
        agent.position = Place;
        return agent.SetDestination(goal, callback);
    }

    private void MoveTo(FixVector2 place)
    {
        if (rigid.Alive() is { } body)
            body.MovePosition(place.ToVector2);
        else
            Put(place);
    }

    private void Put(FixVector2 place) => Transform.Position = new Vec3((float)place.x, (float)place.y, Transform.Position.Z);
}
