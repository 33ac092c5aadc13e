namespace ZyQ;

/// <summary>The attacks of the host do not count.</summary>
public class BuffSetAttackInValid : BuffBase
{
    [Authored] public BuffSetAttackInValidEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffSetAttackInValidEntity : BuffBaseEntity
{
    protected override void TickImpl() => hostActorBase.IsAttackValid = false;
}
