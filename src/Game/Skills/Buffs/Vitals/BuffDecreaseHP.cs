using ZyQBase;

namespace ZyQ;

/// <summary>Takes hit points past all protection.</summary>
public class BuffDecreaseHP : BuffBase
{
    [Authored] public BuffDecreaseHPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDecreaseHPEntity : BuffBaseEntity
{
    [Authored] public float decreaseHP;
    [Authored] public bool decreaseIsRate = true;

    protected override void ExecuteImpl() { /*shape*/ }
}
