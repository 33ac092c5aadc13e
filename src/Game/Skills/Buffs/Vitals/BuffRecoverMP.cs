using ZyQBase;

namespace ZyQ;

/// <summary>Gives a hero mana.</summary>
public class BuffRecoverMP : BuffBase
{
    [Authored] public BuffRecoverMPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffRecoverMPEntity : BuffBaseEntity
{
    [Authored] public int recoverMP;
    public Player player;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
}
