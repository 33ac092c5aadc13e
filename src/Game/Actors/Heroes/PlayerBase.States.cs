using ZyQBase;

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
    public FSM<PlayerBase> fsm;

    /// <summary>Under a control state; blocks skills and common attacks.</summary>
    public bool isInUnusualState;

    public bool IsInUnusualState => isInUnusualState || IsGhost();

    protected void InitFSM() { /*shape*/ }

    public bool IsWalking() => default /*shape*/;

    public bool IsDashing() => default /*shape*/;

    public bool IsSkillUsing() => default /*shape*/;

    public bool CanWalk() => default /*shape*/;

    public void Walk(FixVector2 direction) { /*shape*/ }

    public bool Goto(FixVector2 targetPos) => default /*shape*/;
}
