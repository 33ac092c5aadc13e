namespace ZyQ;

/// <summary>Clears buffs of a kind off the host.</summary>
public class BuffClearBuff : BuffBase
{
    [Authored] public BuffClearBuffEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffClearBuffEntity : BuffBaseEntity
{
    [Authored] public ClearBuffType clearBuffType = ClearBuffType.CBT_Debuff;
    /// <summary>Buffs of a higher one stay.</summary>
    [Authored] public int clearBuffPriority;
    /// <summary>0 for all.</summary>
    [Authored] public int maxClearBuffCount;

    protected override void ExecuteImpl() =>
        hostActorBase.buffMgr.ClearBuffPrioritys(clearBuffType, maxClearBuffCount, clearBuffPriority);
}
