namespace ZyQ;

/// <summary>What the host must carry for a buff to apply.</summary>
public struct DependBuff
{
    [Authored] public string buffName;
    [Authored] public int buffCount;
    /// <summary>Removes the named buffs once the host is found to carry them.</summary>
    [Authored] public bool clearBuff;
}
