namespace ZyQ;

/// <summary>What a hero's state is entered with. A state reads it on entry and keeps what it needs.</summary>
public abstract class StateOrder
{
    private readonly object[] args;

    protected StateOrder() => args = [this];

    /// <summary>Asks the machine for a state with these values.</summary>
    public bool Send(FSMInterface machine, string state) => machine is not null && machine.ChangeState(state, args);
}

/// <summary>Each hero has one and uses it again, since walks, attacks and casts are ordered in nearly every step.</summary>
public sealed class ActionOrder : StateOrder
{
    public FixVector2 pos;
    public FixVector2 dir;
    public Action finished;
    public string skillId;
    public PlayerBase.SpawnSkillCallback spawned;
    public int power;
    public float seconds;
    public float range;

    public static ActionOrder Of(object[] p) => (ActionOrder)p[0];
}

public sealed class DashOrder : StateOrder
{
    /// <summary>Below zero it leads away from the target.</summary>
    public required float speed;
    public required Fix64 maxDistance;
    /// <summary>So long before its end the trail stops.</summary>
    public float trailRest;
    public required FixVector2 target;
    /// <summary>May be null.</summary>
    public GhostShadowEffect trail;
    public Fix64 delay;
    /// <summary>Skills used meanwhile are cast behind it.</summary>
    public bool keepsSkills;
    public float stay;
    public bool isThroughObstacle;

    public static DashOrder Of(object[] p) => (DashOrder)p[0];
}

public sealed class KnockBackOrder : StateOrder
{
    public required float distance;
    /// <summary>Below zero it pulls.</summary>
    public required float speed;
    /// <summary>A pull ends so far from the attacker.</summary>
    public float leastPull;
    /// <summary>Taken off the speed.</summary>
    public float brake;
    /// <summary>Zero leads away from the last attacker.</summary>
    public FixVector2 dir;

    public static KnockBackOrder Of(object[] p) => (KnockBackOrder)p[0];
}
