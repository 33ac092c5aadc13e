using ZyQ;

namespace ZyQBase;

// From the spawn to the return to the pool, one logic step at a time.
public abstract partial class SkillBase
{
    protected override void OnCreated() => base.OnCreated() /*shape*/;
    protected override void OnDeactivated() => base.OnDeactivated() /*shape*/;

    /// <summary>Gives a reused instance the values of its template again. A type that changes settings of its own while it lives extends this.</summary>
    public virtual void RestoreTemplateValues(SkillBase template) { /*shape*/ }

    public void Launch(AnimActorBase skillHolder, Camp userCamp, FixVector2 pos, FixVector2 dir, Action skillFinishedCallback) { /*shape*/ }

    protected void Emmit(Camp userCamp, FixVector2 pos) { /*shape*/ }
    protected void InitSkill(AnimActorBase skillHolder, FixVector2 pos, Vec2 dir) { /*shape*/ }

    public override void Tick() { /*shape*/ }

    /// <summary>Advances the time in which hits are possible.</summary>
    protected void UpdateAttackDelayDuration() { /*shape*/ }

    /// <summary>Ends a live skill at once, without its end skill and its callback.</summary>
    public void Break() { /*shape*/ }

    /// <summary>The tear-down before the object goes back to its pool.</summary>
    public void UnitSkill() { /*shape*/ }

    public void Rotate(FixVector2 dir) { /*shape*/ }
    public virtual void SetDuration(Fix64 newDuration) { /*shape*/ }

    /// <summary>Whether a reference taken in that life still means this skill.</summary>
    public bool IsSameLife(int life) => lifeNumber == life;

    public override void WriteLogicLog() { /*shape*/ }
    public string GetLogicCrc() => default /*shape*/;

    protected virtual void LaunchImpl() { }
    protected virtual void InitSkillImpl() { /*shape*/ }
    protected virtual void TickImpl() { /*shape*/ }
    protected virtual void UnitSkillImpl() { }
}
