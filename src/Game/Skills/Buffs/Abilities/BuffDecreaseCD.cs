/*
 * Shortens a player's cooldowns along two paths. ApplyImpl cuts running cooldowns once, at
 * activation, while TickImpl adds to the player's decreaseSkillCDValue on every step the buff is
 * active. CCT_ALL_SKILL takes both paths, the other two types one each. TickImpl relies on
 * hostPlayer, which ApplyImpl has to set first.
 */
namespace ZyQ;

public enum ClearCDType
{
    CCT_ALL_SKILL = 0,
    /// <summary>Cooldowns that are running.</summary>
    CCT_CUR_SKILL = 1,
    /// <summary>Cooldowns that start while the buff lasts.</summary>
    CCT_FUTURE_SKILL = 2,
}

/// <summary>Shortens cooldowns.</summary>
public class BuffDecreaseCD : BuffBase
{
    [Authored] public BuffDecreaseCDEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDecreaseCDEntity : BuffBaseEntity
{
    /// <summary>Which cool-downs.</summary>
    [Authored] public ClearCDType clearCDType;
    /// <summary>A share of them; off, seconds.</summary>
    [Authored] public bool isRate;
    /// <summary>0.3 takes 30 % off.</summary>
    [Authored] public float CDRate;
    /// <summary>Seconds.</summary>
    [Authored] public int CDTime;
    /// <summary>Empty for every skill.</summary>
    [Authored, TemplateName] public string[] skillName;
    public PlayerBase hostPlayer;

    private float Amount => isRate ? CDRate : CDTime;

    protected override bool ApplyImpl()
    {
        hostPlayer = hostActorBase as PlayerBase;
        // A host that isn't a PlayerBase becomes null in the cast and is refused here just like a
        // dead one, so the buff never becomes active on it.
        if (hostPlayer.Alive() is not { IsAlive: true })
            return false;
        if (clearCDType is ClearCDType.CCT_ALL_SKILL or ClearCDType.CCT_CUR_SKILL)
            hostPlayer.DecreaseSkillCD(Amount, skillName, isRate);
        return true;
    }

    protected override void TickImpl()
    {
        if (clearCDType is not (ClearCDType.CCT_ALL_SKILL or ClearCDType.CCT_FUTURE_SKILL))
            return;
        hostPlayer.isDecreaseSkillRate = isRate;
        hostPlayer.decreaseSkillCDValue += Amount;
    }
}
