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

    /// <summary>From a state to all that it may change to. What isn't listed is refused.</summary>
    public static readonly (string From, string[] To)[] Transitions =
    [
        (Idle, [Walk, PathFinding, Attack, Stun, HitBack, HitBackStun, Dizzy, UseSkill, Death, Fear, Freeze, Dash, SufferDash, Scoff, GoHome]),
        (Walk, [Idle, Walk, PathFinding, Attack, Death, Stun, HitBack, HitBackStun, Dizzy, UseSkill, Fear, Freeze, Dash, SufferDash, Scoff, GoHome]),
        (PathFinding, [Idle, Walk, PathFinding, Attack, Death, Stun, HitBack, HitBackStun, Dizzy, UseSkill, Fear, Freeze, Dash, SufferDash, Scoff, GoHome]),
        (Attack, [TransitionIdle, Death, Stun, HitBack, HitBackStun, Dizzy, UseSkill, Fear, Freeze, Dash, SufferDash, Scoff, GoHome, PendUseSkill, TransitionWalk]),
        (Spawn, [Idle]),
        (UseSkill, [TransitionIdle, PendUseSkill, Death, HitBack, HitBackStun, Dizzy, Fear, Freeze, Dash, SufferDash, Scoff, ChargeLinkedSkill, TransitionWalk]),
        (GoHome, [Idle, TransitionIdle, Walk, Attack, Stun, HitBack, HitBackStun, UseSkill, PendUseSkill, Dizzy, PathFinding, Death, Fear, Freeze, Dash, SufferDash, Scoff]),
        (ChargeLinkedSkill, [TransitionIdle, UseSkill, Death, HitBack, HitBackStun, Dizzy, Fear, Freeze, SufferDash, Scoff, GoHome]),
        (PendUseSkill, [Walk, PathFinding, HitBack, HitBackStun, UseSkill, Attack, TransitionIdle, Death, Dizzy, Fear, Freeze, Dash, SufferDash, Scoff]),
        (TransitionIdle, [Idle]),
        (TransitionWalk, [Walk]),
        (Death, [Spawn]),
        (Stun, [Idle, HitBack, HitBackStun, Death, Dizzy, Fear, Freeze, SufferDash]),
        (HitBack, [TransitionIdle, Stun, HitBackStun, Death, Dizzy, Fear, Freeze, SufferDash]),
        (HitBackStun, [Idle, Death, Fear, Freeze, SufferDash, TransitionIdle]),
        (Dizzy, [TransitionIdle, Death, HitBack, HitBackStun, Freeze, SufferDash]),
        (Fear, [Death, HitBack, HitBackStun, Stun, Dizzy, Freeze, TransitionIdle, SufferDash]),
        (Freeze, [Death, TransitionIdle, SufferDash]),
        (Dash, [TransitionIdle, TransitionWalk, Death]),
        (SufferDash, [Death, TransitionIdle]),
        (Scoff, [Death, TransitionIdle, Attack, Freeze, Dizzy]),
    ];
}
