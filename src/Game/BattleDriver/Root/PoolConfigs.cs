namespace ZyQ;

/// <summary>Where the battle's assets lie.</summary>
public struct PoolConfigs
{
    [Authored] public string PlayerPath;
    [Authored] public string AIPath;
    [Authored] public string MapPath;
}
