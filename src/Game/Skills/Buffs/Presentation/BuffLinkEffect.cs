namespace ZyQ;

/// <summary>A chain between caster and host that breaks when they drift apart.</summary>
public class BuffLinkEffect : BuffBase
{
    [Authored] public BuffLinkEffectEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffLinkEffectEntity : BuffBaseEntity
{
    /// <summary>From the caster, not from the skill.</summary>
    [Authored] public bool isChainLinkHolder;
    /// <summary>Nearer to each other the chain breaks.</summary>
    [Authored] public float minLinkRange;
    /// <summary>Farther from each other it breaks.</summary>
    [Authored] public float maxLinkRange = 1000;
    public Transform target;
    public Transform origin;
    [Authored] public float chainWidth = 1.0f;
    /// <summary>Across, what the chain leaves free at its ends; up, how high they hang.</summary>
    [Authored] public Vec2 sourceOffset;
    [Authored] public Vec2 targetOffset;
    public AnimActorBase originActor;
    [NoState] public Vec2 sqrMinMaxRange;

    /// <summary>Other effects lie on the host; this one begins at the caster.</summary>
    public override void UpdateRender()
    {
        base.UpdateRender();
        if (!isPendingDelete && target.Alive() is not null && origin.Alive() is not null && effect.Alive() is { } chain)
            Stretch(chain.Transform);
    }

    protected override bool ApplyImpl()
    {
        sqrMinMaxRange = new Vec2(minLinkRange * minLinkRange, maxLinkRange * maxLinkRange);
        if (AppliedBy.Alive() is not { } skill)
            return false;
        if (effect.Alive() is { } chain)
            chain.Transform.Position = skill.LogicPos.ToVector3;
        originActor = isChainLinkHolder ? Attacker : null;
        origin = (originActor.Alive() ?? (Component)skill).Transform;
        target = hostActorBase.Transform;
        return true;
    }

    protected override void TickImpl()
    {
        if (IsBroken())
            RemoveSelf();
    }

    private bool IsBroken()
    {
        ActorBase anchor = isChainLinkHolder ? originActor : AppliedBy;
        if (anchor.Alive() is null || anchor is AnimActorBase { IsDead: true })
            return true;
        Fix64 sqrDistance = (anchor.LogicPos - hostActorBase.LogicPos).sqrMagnitude;
        return sqrDistance < (Fix64)sqrMinMaxRange.X || sqrDistance > (Fix64)sqrMinMaxRange.Y;
    }

    private void Stretch(Transform chain)
    {
        var to = target.Position + new Vec3(0, targetOffset.Y);
        var from = origin.Position + new Vec3(0, sourceOffset.Y);
        float length = (to - from).Length;
        chain.LocalScale = new Vec3(Math.Max(0, length - sourceOffset.X - targetOffset.X), chainWidth, chain.LocalScale.Z);
        chain.Rotation = CommonHelper.RotateToDir(to - from);
        chain.Position = from;
    }
}
