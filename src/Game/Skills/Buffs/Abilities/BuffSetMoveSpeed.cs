/*
 * Recomputes the host's speed on every step from its curSpeed, with a factor or an addend that may
 * grow over time. If the applying skill carries a GhostShadowEffect, ApplyImpl also gives the host
 * a copy of it, which CancelImpl stops and destroys.
 */
namespace ZyQ;

/// <summary>Changes how fast the host moves.</summary>
public class BuffSetMoveSpeed : BuffBase
{
    [Authored] public BuffSetMoveSpeedEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffSetMoveSpeedEntity : BuffBaseEntity
{
    /// <summary>Multiplies the speed; off, adds to it.</summary>
    [Authored] public bool isRate = true;
    /// <summary>With a share, 0.7 leaves 70 %.</summary>
    [Authored] public float speedRate;
    /// <summary>Grows while the buff lasts.</summary>
    [Authored] public bool isLinear;
    /// <summary>Growth a second.</summary>
    [Authored] public float linearRate;
    /// <summary>Up to here.</summary>
    [Authored] public float linearMax;
    public Fix64 curLinearRate = Fix64.One;
    public GhostShadowEffect ghostShadowEffect;

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog("BuffSetMoveSpeedEntity->,curLinearRate:" + curLinearRate);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(curLinearRate);
    }

    protected override bool ApplyImpl()
    {
        // Apply casts the host to MoveableAnimActor, so an actor of another kind leaves host null
        // and is refused here.
        if (host.Alive() is null)
            return false;
        if (AppliedBy.Alive()?.Get<GhostShadowEffect>() is { } pattern)
            LeaveAfterImages(pattern);
        return true;
    }

    protected override void TickImpl()
    {
        // Growth starts at 1, not at the authored speedRate. With linearRate 0.5 and linearMax 2
        // it reaches 1.5 after one second and stays at 2 from the second one on. A linearMax below
        // 1 lets nothing grow, and speedRate stays as authored.
        if (isLinear && curLinearRate <= (Fix64)linearMax)
        {
            curLinearRate = Fix64Tools.Min(curLinearRate + GameTime.deltaTime * (Fix64)linearRate, (Fix64)linearMax);
            // Overwrites the field of this copy; the meta buff it was cloned from keeps its value.
            speedRate = (float)curLinearRate;
        }
        host.SetSpeed(isRate ? Scalar.ToInt(speedRate * host.curSpeed) : host.curSpeed + Scalar.ToInt(speedRate));
    }

    protected override void CancelImpl()
    {
        if (ghostShadowEffect.Alive() is { } shown)
        {
            shown.Stop();
            shown.Destroy();
        }
        ghostShadowEffect = null;
    }

    private void LeaveAfterImages(GhostShadowEffect pattern)
    {
        // The skill's own component serves as the pattern and is switched off; the one added to
        // the host plays.
        pattern.Enabled = false;
        ghostShadowEffect = host.Object.Add<GhostShadowEffect>();
        ghostShadowEffect.CopyFrom(pattern);
        ghostShadowEffect.BoneAnim = host.BoneAnim;
        ghostShadowEffect.Play(host.GetDirVector().ToVector2);
    }
}
