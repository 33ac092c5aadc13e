namespace ZyQ;

/// <summary>A buff as authored on a skill's template.</summary>
public abstract class BuffBase : Component
{
    [Authored] public SubBuff[] subBuffs;

    /// <summary>The meta buff: copied for every application, never applied itself.</summary>
    public abstract BuffBaseEntity Config { get; }
}
