/*
 * Builds the unit's state machine and turns orders such as walking or pausing into state changes.
 * InitFSM registers the states and links them by the table in HeroState, which must happen before
 * any order or query here, since they all use fsm. An order fills the shared order object and
 * sends it with the wanted state. The wish to move is also kept apart, so that GoOn can take it up
 * when an action ends.
 */
namespace ZyQ;

/// <summary>The state machine and the orders that go through it.</summary>
public partial class PlayerBase
{
    public FSM<PlayerBase> fsm;

    /// <summary>Under a control state; blocks skills and common attacks.</summary>
    public bool isInUnusualState;
    /// <summary>
    /// A ghost counts as held although the flag is off, which is why InnerAttack refuses it.
    /// </summary>
    public bool IsInUnusualState => isInUnusualState || IsGhost();

    protected void InitFSM()
    {
        fsm = new FSM<PlayerBase>();
        fsmInterface = fsm;
        var states = new Dictionary<string, FSMState<PlayerBase>>();
        void Add(string id, FSMState<PlayerBase> state) => states[id] = fsm.RegistState(id, state);

        Add(HeroState.Idle, new IdleState());
        Add(HeroState.TransitionIdle, new TransitionIdleState());
        Add(HeroState.Walk, new WalkState());
        Add(HeroState.TransitionWalk, new TransitionWalkState());
        Add(HeroState.Attack, new AttackState());
        Add(HeroState.Stun, new StunState());
        Add(HeroState.HitBack, new HitBackState());
        Add(HeroState.HitBackStun, new HitBackStunState());
        Add(HeroState.UseSkill, new UseSkillState());
        Add(HeroState.PendUseSkill, new PendUseSkillState());
        Add(HeroState.Dizzy, new DizzyState());
        Add(HeroState.PathFinding, new PathFindingState());
        Add(HeroState.Death, new DeathState());
        Add(HeroState.Spawn, new SpawnState());
        Add(HeroState.Fear, new FearState());
        Add(HeroState.Freeze, new FreezeState());
        Add(HeroState.Dash, new DashState());
        Add(HeroState.SufferDash, new SufferDashState());
        Add(HeroState.Scoff, new ScoffState());
        Add(HeroState.GoHome, new GoHomeState());
        Add(HeroState.ChargeLinkedSkill, new ChargeLinkedSkillState());
        // All states must be registered by now: both ends of a transition are looked up by id, and
        // an unknown id throws.
        foreach (var (from, to) in HeroState.Transitions)
        {
            foreach (string id in to)
                states[from].AddTransition(states[id]);
        }
        fsm.BindObject(this);
        fsm.SetDefaultState(states[HeroState.Idle]);
    }

    public bool IsWalking() => fsm.IsCurState(HeroState.Walk);
    public bool IsDashing() => fsm.IsCurState(HeroState.Dash);
    public bool IsSkillUsing() => fsm.IsCurState(HeroState.UseSkill);
    public bool CanWalk() => skillLaser.Alive() is null && fsm.CanChangeState(HeroState.Walk);

    public void Walk(FixVector2 direction)
    {
        // Stored before anything can refuse the walk, so GoOn can resume it later. While a beam is
        // held, the direction turns the beam and no walk order is sent.
        pendingMoveDir = direction;
        if (skillLaser.Alive() is { } beam)
        {
            beam.StartRotation(direction.normalized);
            return;
        }
        order.dir = direction;
        order.Send(fsm, HeroState.Walk);
    }

    public bool Goto(FixVector2 targetPos) => StartPathFinding(targetPos, true, null);

    /// <summary>After an action: on with the move that it refused, or rest. Nobody walks while he holds a beam.</summary>
    internal void GoOn()
    {
        // The checks run left to right: a walk is tried only with a stored direction and no beam,
        // and a refused walk falls back to idle.
        if (pendingMoveDir == FixVector2.zero || skillLaser.Alive() is not null || !fsm.ChangeState(HeroState.TransitionWalk))
            fsm.ChangeState(HeroState.TransitionIdle);
    }

    /// <summary>An action ends with a pause in which only a new order interrupts.</summary>
    internal void Pend(float seconds)
    {
        order.seconds = seconds;
        order.Send(fsm, HeroState.PendUseSkill);
    }

    /// <summary>Held by a control state: neither moves nor plays.</summary>
    internal void BeginControl()
    {
        // This is a flag, not a counter: one EndControl lifts it, however often BeginControl was
        // called.
        isInUnusualState = true;
        DisableAnimAndStopMove();
    }

    internal void EndControl()
    {
        isInUnusualState = false;
        EnableAnim(true);
    }

    internal void FaceAgentAndWalk()
    {
        // Without an agent, or with one that stands still, the unit keeps its facing.
        if (agent is { } own && own.movingDirection != FixVector2.zero)
            ChangeDirNoMove(own.movingDirection);
        PlayAnim(ACTION.WALK, false);
    }
}
