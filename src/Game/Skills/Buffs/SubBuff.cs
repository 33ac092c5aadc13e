namespace ZyQ;

/// <summary>A buff that follows another one after a while.</summary>
public struct SubBuff
{
    [Authored] public BuffBase buff;
    /// <summary>Seconds after the activation of the main buff.</summary>
    [Authored] public float delayTime;
    /// <summary>Ends with the main buff.</summary>
    [Authored] public bool overOnMainBuffOver;
}

/// <summary>The same as the skill keeps it, shared by every copy of the main buff.</summary>
public class SubBuffEntityConfig
{
    public BuffBaseEntity buff;
    public Fix64 delayTime;
    public bool overOnMainBuffOver;
}

/// <summary>How far a sub-buff is in one application.</summary>
public class SubBuffEntityIns
{
    public bool applyed;
    public Fix64 delayTickTime;
}
