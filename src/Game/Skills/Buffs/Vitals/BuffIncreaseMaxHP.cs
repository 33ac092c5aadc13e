using ZyQBase;

namespace ZyQ;

/// <summary>Raises the maximum of the hit points.</summary>
public class BuffIncreaseMaxHP : BuffBase
{
    [Authored] public BuffIncreaseMaxHPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffIncreaseMaxHPEntity : BuffBaseEntity
{
    [Authored] public bool isRate;
    [Authored] public float increaseRate;
    [Authored] public int increaseMaxHP;
    /// <summary>What was added.</summary>
    public int increaseVal;

    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void CancelImpl() { /*shape*/ }
}
