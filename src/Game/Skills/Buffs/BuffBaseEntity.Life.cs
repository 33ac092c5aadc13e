using ZyQBase;

namespace ZyQ;

public partial class BuffBaseEntity
{
    /// <summary>Attaches a copy to its host. False asks the manager to drop it.</summary>
    public bool Apply(AnimActorBase actor, SkillBase skill) => default /*shape*/;

    public bool IsHostHasDependBuffs() => default /*shape*/;
    public bool InnerApply() => default /*shape*/;
    public void Execute() { /*shape*/ }

    /// <summary>One logic step. False asks the manager to remove the buff.</summary>
    public bool Tick() => default /*shape*/;

    public bool IsCancel() => default /*shape*/;
    public bool IsDurationOver() => default /*shape*/;
    public void Cancel() { /*shape*/ }

    /// <summary>Releases effects and listeners.</summary>
    public virtual void Dispose() { /*shape*/ }

    /// <summary>Asked on the meta buff before a common attack applies it; it counts the attacks.</summary>
    public bool CanApplyCommonAttackTarget() => default /*shape*/;

    public BuffBaseEntity Clone() => (BuffBaseEntity)MemberwiseClone();
    public bool IsHost(AnimActorBase actor) => ReferenceEquals(hostActorBase, actor);

    public virtual void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    public static void PrintAliveBuffEntityCount() { /*shape*/ }

    /// <summary>False refuses the activation.</summary>
    protected virtual bool ApplyImpl() => true;

    /// <summary>Also called for a buff that was never activated.</summary>
    protected virtual void CancelImpl() { }

    protected virtual void ExecuteImpl() { }
    protected virtual void TickImpl() { }
}
