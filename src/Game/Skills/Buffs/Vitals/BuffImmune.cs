namespace ZyQ;

/// <summary>The host refuses buffs of a kind.</summary>
public class BuffImmune : BuffBase
{
    [Authored] public BuffImmuneEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffImmuneEntity : BuffBaseEntity
{
    [Authored] public ClearBuffType immuneBuffType = ClearBuffType.CBT_Debuff;

    protected override void TickImpl() => hostActorBase.immuneBuffType = immuneBuffType;
    protected override void CancelImpl() => hostActorBase.immuneBuffType = ClearBuffType.CBT_None;
}
