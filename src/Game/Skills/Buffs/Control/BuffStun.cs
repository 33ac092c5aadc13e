/*
 * Rolls the chance at each execution and on success puts the host into the stun state; it neither
 * renews the stun on ticks nor lifts it at the cancel.
 */
namespace ZyQ;

/// <summary>Stuns the host by chance.</summary>
public class BuffStun : BuffBase
{
    [Authored] public BuffStunEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffStunEntity : BuffBaseEntity
{
    /// <summary>The chance.</summary>
    [Authored, Share] public float hitStunRate = 0.5f;

    protected override bool ApplyImpl() => host.Alive() is not null;

    protected override void ExecuteImpl()
    {
        if (GameLogicProcess.RandomProbability((Fix64)hitStunRate, lessThan: true, equal: true))
            host.fsmInterface.ChangeState(HeroState.Stun);
    }
}
