namespace ZyQ;

/// <summary>What the avatar can be doing. Each change but the one to standing brings a point or a direction.</summary>
public partial class TownActor
{
    private static readonly Fix64 step = (Fix64)Clock.PhysicsStep;
    private static readonly Fix64 half = (Fix64)0.5f;

    private static FSM<TownActor> BuildStates(TownActor owner)
    {
        var machine = new FSM<TownActor>();
        machine.BindObject(owner);
        var idle = machine.RegistState("Idle", new IdleState());
        var walk = machine.RegistState("Walk", new WalkState());
        var path = machine.RegistState("PathFinding", new PathFindingState());
        var jump = machine.RegistState("Jump", new JumpState());
        Allow(idle, walk, path, jump);
        Allow(walk, idle, walk, path, jump);
        Allow(path, idle, walk, path, jump);
        Allow(jump, idle);
        owner.fsm = machine;
        machine.SetDefaultState(idle);
        return machine;
    }

    private static void Allow(FSMState<TownActor> from, params ReadOnlySpan<FSMState<TownActor>> to)
    {
        foreach (var state in to)
            from.AddTransition(state);
    }

    private static FixVector2 Point(object[] p) => (FixVector2)(Vec2)p[0];

    private sealed class IdleState : FSMState<TownActor>
    {
        public override void Enter(TownActor go)
        {
            go.Stop();
            go.PlayAnim(ACTION.IDLE);
        }

        /// <param name="p">True: the clip that plays now runs to its end first.</param>
        public override void Enter(TownActor go, object[] p)
        {
            if (p is not [true])
            {
                Enter(go);
                return;
            }
            go.Stop();
            go.PlayQueuedAnim(ACTION.IDLE);
        }
    }

    private sealed class WalkState : FSMState<TownActor>
    {
        public override void Enter(TownActor go, object[] p)
        {
            go.Stop();
            go.ChangeDir(Point(p));
            go.PlayAnim(ACTION.WALK);
        }
    }

    private sealed class PathFindingState : FSMState<TownActor>
    {
        public override void Enter(TownActor go, object[] p) => go.SetAgentDestination(Point(p), arrived =>
        {
            if (!arrived)
                return;
            go.MoveTo(go.agent.position);
            go.fsm.ChangeState("Idle");
        });

        public override void Tick(TownActor go)
        {
            go.agent.Tick(go.agent.position, step);
            var way = go.agent.movingDirection;
            if (way == FixVector2.zero)
                return;
            go.PlayAnim(ACTION.WALK);
            go.MoveTo(go.agent.position);
            go.ChangeDir(way);
            // The path moves it, not the free walk.
            go.moveDirection = FixVector2.zero;
        }

        public override void Exit(TownActor go) => go.Stop();
    }

    /// <summary>Off with a push, on at an even speed, down with a push.</summary>
    private sealed class JumpState : FSMState<TownActor>
    {
        private Fix64 accel, decel, initSpeed, time, amountDistance, curDistance;
        private FixVector2 targetPos, dir, origPos;
        private bool isFirstAcel = true;
        private Fix64 accelRate;

        public override void Enter(TownActor go, object[] p)
        {
            targetPos = Point(p);
            origPos = go.Place;
            var way = targetPos - origPos;
            amountDistance = way.magnitude;
            dir = way.normalized;
            go.ChangeDir(dir);
            go.moveDirection = FixVector2.zero;
            // Standing was only queued behind the last jump, whose clip would count as playing still.
            go.mCurAnimName = "";
            go.PlayAnim(ACTION.JUMP);
            go.SetSolid(false);

            var h = (Fix64)go.jumpTime * half;
            accel = h > Fix64.Zero ? amountDistance / (h * h) : Fix64.Zero;
            initSpeed = accel * h;
            decel = -accel;
            time = Fix64.Zero;
            isFirstAcel = true;
            go.isTop = true;
            curDistance = Fix64.Zero;
            accelRate = (Fix64)(1 - go.midTimeRate) * half;
        }

        public override void Tick(TownActor go)
        {
            var length = (Fix64)go.jumpTime;
            if (time >= length)
            {
                go.Put(targetPos);
                fsm.ChangeState("Idle", [true]);
                return;
            }
            var pushed = length * accelRate;
            if (time > pushed && time < length - pushed)
            {
                var distance = (Fix64)(go.midSpeed * 2) * step;
                curDistance += distance;
                if (curDistance <= amountDistance)
                    go.Put(go.Place + dir * distance);
                time += step;
                return;
            }
            if (time <= pushed)
            {
                curDistance = initSpeed * time + half * decel * time * time;
            }
            else
            {
                if (isFirstAcel)
                {
                    origPos = go.Place;
                    isFirstAcel = false;
                    amountDistance -= curDistance;
                }
                var since = pushed - (length - time);
                curDistance = (Fix64)go.midSpeed * since + half * accel * since * since;
            }
            if (curDistance <= amountDistance)
                go.Put(origPos + dir * curDistance);
            time += step;
        }

        public override void Exit(TownActor go)
        {
            go.SetSolid(true);
            go.isTop = false;
        }
    }

    private void SetSolid(bool solid)
    {
        if (collider2d.Alive() is { } outline)
            outline.Enabled = solid;
    }
}
