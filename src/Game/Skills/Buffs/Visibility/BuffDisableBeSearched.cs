namespace ZyQ;

/// <summary>Nobody can target the host.</summary>
public class BuffDisableBeSearched : BuffBase
{
    [Authored] public BuffDisableBeSearchedEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDisableBeSearchedEntity : BuffBaseEntity
{
    protected override void TickImpl() => hostActorBase.CanBeSearched = false;
}
