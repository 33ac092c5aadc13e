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
        private Fix64 time, length, push, pushed, glided;
        private FixVector2 origPos, targetPos, dir;

        public override void Enter(TownActor go, object[] p)
        {
            origPos = go.Place;
            targetPos = Point(p);
            var way = targetPos - origPos;
            dir = way.normalized;
            go.ChangeDir(dir);
            go.moveDirection = FixVector2.zero;
            // Standing was only queued behind the last jump, whose clip would count as playing still.
            go.mCurAnimName = "";
            go.PlayAnim(ACTION.JUMP);
            go.SetSolid(false);
            go.isTop = true;

            time = Fix64.Zero;
            length = (Fix64)go.jumpTime;
            push = length * (Fix64)(1 - go.midTimeRate) * half;
            glided = Fix64Tools.Min(way.magnitude, (Fix64)go.midSpeed * (length - push - push));
            pushed = (way.magnitude - glided) * half;
        }

        public override void Tick(TownActor go)
        {
            time += step;
            bool isDown = time >= length;
            go.Put(isDown ? targetPos : origPos + dir * Covered());
            if (isDown)
                fsm.ChangeState("Idle", [true]);
        }

        public override void Exit(TownActor go)
        {
            go.SetSolid(true);
            go.isTop = false;
        }

        /// <summary>The landing is the push-off played backwards, so that the way ends where it should.</summary>
        private Fix64 Covered()
        {
            if (time < push)
                return PushedAfter(time);
            if (length - time <= push)
                return glided + pushed + pushed - PushedAfter(length - time);
            return pushed + glided * (time - push) / (length - push - push);
        }

        private Fix64 PushedAfter(Fix64 passed) => pushed * (passed / push) * ((Fix64)2 - passed / push);
    }

    private void SetSolid(bool solid)
    {
        if (collider2d.Alive() is { } outline)
            outline.Enabled = solid;
    }
}
