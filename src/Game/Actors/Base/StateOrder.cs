namespace ZyQ;

/// <summary>
/// What a hero's state is entered with. Each hero has one and uses it again, since walks, attacks and casts
/// are ordered in nearly every step. A state reads it on entry and keeps what it needs.
/// </summary>
public sealed class StateOrder
{
    public FixVector2 pos;
    public FixVector2 dir;
    public Action finished;
    public string skillId;
    public PlayerBase.SpawnSkillCallback spawned;
    public int power;
    public float seconds;

    private readonly object[] args;

    public StateOrder() => args = [this];

    /// <summary>Asks the machine for a state with these values.</summary>
    public bool Send(FSMInterface machine, string state) => machine is not null && machine.ChangeState(state, args);

    public static StateOrder Of(object[] p) => (StateOrder)p[0];
}
