namespace ZyQ;

/// <summary>Ids of the states of a hero's machine.</summary>
public static class HeroState
{
    public const string Idle = "Idle";
    public const string TransitionIdle = "TransitionIdle";
    public const string Walk = "Walk";
    public const string TransitionWalk = "TransitionWalk";
    public const string Attack = "Attack";
    public const string Stun = "Stun";
    public const string HitBack = "HitBack";
    public const string HitBackStun = "HitBackStun";
    public const string UseSkill = "UseSkill";
    public const string PendUseSkill = "PendUseSkill";
    public const string Dizzy = "Dizzy";
    public const string PathFinding = "PathFinding";
    public const string Death = "Death";
    public const string Spawn = "Spawn";
    public const string Fear = "Fear";
    public const string Freeze = "Freeze";
    public const string Dash = "Dash";
    public const string SufferDash = "SufferDash";
    public const string Scoff = "Scoff";
    public const string GoHome = "GoHome";
    public const string ChargeLinkedSkill = "ChargeLinkedSkill";
}

/// <summary>The state machine and the orders that go through it.</summary>
public partial class PlayerBase
{
    /// <summary>From a state to all that it may change to. What isn't listed is refused.</summary>
    private static readonly (string From, string[] To)[] Transitions =
    [
        (HeroState.Idle, "Walk PathFinding Attack Stun HitBack HitBackStun Dizzy UseSkill Death Fear Freeze Dash SufferDash Scoff GoHome".Split(' ')),
        (HeroState.Walk, "Idle Walk PathFinding Attack Death Stun HitBack HitBackStun Dizzy UseSkill Fear Freeze Dash SufferDash Scoff GoHome".Split(' ')),
        (HeroState.PathFinding, "Idle Walk PathFinding Attack Death Stun HitBack HitBackStun Dizzy UseSkill Fear Freeze Dash SufferDash Scoff GoHome".Split(' ')),
        (HeroState.Attack, "TransitionIdle Death Stun HitBack HitBackStun Dizzy UseSkill Fear Freeze Dash SufferDash Scoff GoHome PendUseSkill TransitionWalk".Split(' ')),
        (HeroState.Spawn, "Idle".Split(' ')),
        (HeroState.UseSkill, "TransitionIdle PendUseSkill Death HitBack HitBackStun Dizzy Fear Freeze Dash SufferDash Scoff ChargeLinkedSkill TransitionWalk".Split(' ')),
        (HeroState.GoHome, "Idle TransitionIdle Walk Attack Stun HitBack HitBackStun UseSkill PendUseSkill Dizzy PathFinding Death Fear Freeze Dash SufferDash Scoff".Split(' ')),
        (HeroState.ChargeLinkedSkill, "TransitionIdle UseSkill Death HitBack HitBackStun Dizzy Fear Freeze SufferDash Scoff GoHome".Split(' ')),
        (HeroState.PendUseSkill, "Walk PathFinding HitBack HitBackStun UseSkill Attack TransitionIdle Death Dizzy Fear Freeze Dash SufferDash Scoff".Split(' ')),
        (HeroState.TransitionIdle, "Idle".Split(' ')),
        (HeroState.TransitionWalk, "Walk".Split(' ')),
        (HeroState.Death, "Spawn".Split(' ')),
        (HeroState.Stun, "Idle HitBack HitBackStun Death Dizzy Fear Freeze SufferDash".Split(' ')),
        (HeroState.HitBack, "TransitionIdle Stun HitBackStun Death Dizzy Fear Freeze SufferDash".Split(' ')),
        (HeroState.HitBackStun, "Idle Death Fear Freeze SufferDash TransitionIdle".Split(' ')),
        (HeroState.Dizzy, "TransitionIdle Death HitBack HitBackStun Freeze SufferDash".Split(' ')),
        (HeroState.Fear, "Death HitBack HitBackStun Stun Dizzy Freeze TransitionIdle SufferDash".Split(' ')),
        (HeroState.Freeze, "Death TransitionIdle SufferDash".Split(' ')),
        (HeroState.Dash, "TransitionIdle TransitionWalk Death".Split(' ')),
        (HeroState.SufferDash, "Death TransitionIdle".Split(' ')),
        (HeroState.Scoff, "Death TransitionIdle Attack Freeze Dizzy".Split(' ')),
    ];

    public FSM<PlayerBase> fsm;

    /// <summary>Under a control state; blocks skills and common attacks.</summary>
    public bool isInUnusualState;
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
        foreach (var (from, to) in Transitions)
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
        if (agent is { } own && own.movingDirection != FixVector2.zero)
            ChangeDirNoMove(own.movingDirection);
        PlayAnim(ACTION.WALK, false);
    }
}
