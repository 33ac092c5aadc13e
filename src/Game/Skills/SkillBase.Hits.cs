using ZyQ;

namespace ZyQBase;

// Whom the skill touches, and what it does to them.
public abstract partial class SkillBase
{
    /// <summary>Whether the hit counted.</summary>
    public bool Attack(AnimActorBase actor) => default /*shape*/;

    public void ApplyAllEnemyBuffs(AnimActorBase actor) { /*shape*/ }
    protected void ApplyBuffs(AnimActorBase actor, TargetType targetType) { /*shape*/ }

    /// <summary>The configured buff that a runtime copy was made from, or null.</summary>
    public BuffBaseEntity GetMetaBuff(BuffBaseEntity buff) => default /*shape*/;

    protected void CollisionCalculate() { /*shape*/ }

    /// <summary>Handles the first results of the shared hit array.</summary>
    protected void OnCollision(int hitCount) { /*shape*/ }

    /// <summary>False only when the skill ended by its own hit.</summary>
    protected bool OnTriggerEnter2DManual(AnimActorBase actor) => default /*shape*/;

    protected void OnAttackDestroy() { /*shape*/ }

    protected virtual bool OnCollideActor(AnimActorBase actor) => true;
    protected virtual void OnPreTriggerEnter2DImpl(AnimActorBase actor) { }
    protected virtual void OnTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected virtual void OnTriggerLeave2DImpl(AnimActorBase actor) { }
}
