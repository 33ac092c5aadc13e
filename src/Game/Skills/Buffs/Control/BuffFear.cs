/*
 * Notes where the host stands at the application, then on each tick stops its search for enemies
 * and drives it about that point, until the cancel lets go of the fear state.
 */
namespace ZyQ;

/// <summary>Drives the host about in fear.</summary>
public class BuffFear : BuffBase
{
    [Authored] public BuffFearEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffFearEntity : BuffBaseEntity
{
    /// <summary>How far the host runs about.</summary>
    [Authored] public float fearRange;
    /// <summary>Where the host stood at the activation.</summary>
    public FixVector2 targetPos;

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog("BuffFearEntity->:targetPos:" + targetPos);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(targetPos);
    }

    protected override bool ApplyImpl()
    {
        // A host that can't move leaves this null, and the buff is refused, so the later steps can
        // use host unchecked.
        if (host.Alive() is null)
            return false;
        targetPos = host.LogicPos;
        return true;
    }

    protected override void TickImpl()
    {
        // Applies even while CanTakeHold keeps the fear itself from beginning.
        host.CanSearchEnemy = false;
        TakeHold();
    }

    protected override void TakeHold()
    {
        if (CanTakeHold)
            host.FearBegin(targetPos, fearRange);
    }

    protected override void CancelImpl() => LetGo(HeroState.Fear);
}
