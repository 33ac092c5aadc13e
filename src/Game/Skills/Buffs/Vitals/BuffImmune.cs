/*
 * Tells the host which kind of buff to refuse. The kind is worked out anew from the whole buff
 * list at each tick and on cancel, so the end of one immunity doesn't lift another.
 */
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

    protected override void TickImpl() => hostActorBase.immuneBuffType = HeldTogether();
    protected override void CancelImpl() => hostActorBase.immuneBuffType = HeldTogether();

    /// <summary>What all immunities on the host keep away.</summary>
    private ClearBuffType HeldTogether()
    {
        var kept = ClearBuffType.CBT_None;
        var buffs = hostActorBase.buffMgr.buffs;
        for (int i = 0; i < buffs.Count; i++)
        {
            // Equal kinds stay as they are, different ones widen to CBT_All: CBT_Debuff twice
            // gives CBT_Debuff.
            if (buffs[i] is BuffImmuneEntity { Holds: true, immuneBuffType: not ClearBuffType.CBT_None } other)
                kept = kept == ClearBuffType.CBT_None || kept == other.immuneBuffType ? other.immuneBuffType : ClearBuffType.CBT_All;
        }
        return kept;
    }
}
