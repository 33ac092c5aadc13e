/*
 * Reuses the roll and push of BuffBackwardEntity with its own config, state and a roll that passes
 * orEqual as false.
 */
namespace ZyQ;

/// <summary>Knocks the host back and stuns it.</summary>
public class BuffStunBack : BuffBackward
{
    public BuffStunBack()
    {
        _config = new BuffStunBackEntity();
    }
}

public class BuffStunBackEntity : BuffBackwardEntity
{
    protected override bool ApplyImpl() => Roll(orEqual: false);
    protected override void ExecuteImpl() => Push(HeroState.HitBackStun);
}
