using ZyQBase;

namespace ZyQ;

/// <summary>Searches of the registry's lists, in list order and fixed point, so that every client picks the same actor.</summary>
public partial class ActorBase
{
    public AnimActorBase SearchAttackTarget(Fix64 searchRange, AttackTarget eAttackTarget, AttackStrategy strategy) => default /*shape*/;

    public Player SearchAttackPlayer(Fix64 sqrSearchRange, ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag, bool humanFirst) => default /*shape*/;

    public AnimActorBase SearchAttackTower(Fix64 sqrSearchRange, ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag) => default /*shape*/;

    public NPC SearchAttackNPC(Fix64 sqrSearchRange, ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag) => default /*shape*/;

    public WildMonster SearchAttackWildMonster(Fix64 sqrSearchRange, ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag) => default /*shape*/;

    public Player SearchEnemyPlayer(Fix64 sqrSearchRange, AttackStrategy strategy, bool humanFirst) => default /*shape*/;

    public T SelectAttackTargetByStrategyFromActors<T>(List<T> actors, Fix64 sqrSearchRange, AttackStrategy strategy, ref Fix64 minValue, bool ignoreCanBeSearchFlag)
        where T : AnimActorBase => default /*shape*/;

    public AnimActorBase SelectAttackTargetByStrategy(AnimActorBase actor, Fix64 sqrSearchRange, AttackStrategy strategy, ref Fix64 minValue, bool ignoreCanBeSearchFlag) => default /*shape*/;

    public Fix64 InitMinValueByAttackStrategy(AttackStrategy strategy, Fix64 sqrSearchRange) => default /*shape*/;

    public bool IsInRangeActor(FixVector3 seachPoint, Fix64 sqrSearchRange, AnimActorBase actor, bool isEnemey) => default /*shape*/;

    public bool ActorAliveAndInRange(AnimActorBase actor, Fix64 range) => default /*shape*/;

    /// <summary>Fills and returns <paramref name="into"/>, or a new list when none is given.</summary>
    public List<AnimActorBase> SearchActorByRange(Fix64 searchRange, AttackTarget attackTarget, bool isEnemey, List<AnimActorBase> into = null) => into ?? new() /*shape*/;

    /// <inheritdoc cref="SearchActorByRange(Fix64, AttackTarget, bool, List{AnimActorBase})"/>
    public List<AnimActorBase> SearchActorByRange(FixVector3 seachPoint, Fix64 searchRange, AttackTarget attackTarget, bool isEnemey, List<AnimActorBase> into = null) => into ?? new() /*shape*/;

    /// <inheritdoc cref="SearchActorByRange(Fix64, AttackTarget, bool, List{AnimActorBase})"/>
    public List<AnimActorBase> SearchActorByRect(Box2 searchRect, AttackTarget attackTarget, bool isEnemey, List<AnimActorBase> into = null) => into ?? new() /*shape*/;

    public int SearchActorByRangeCount(FixVector3 seachPoint, Fix64 searchRange, AttackTarget attackTarget, bool isEnemey) => default /*shape*/;

    public AnimActorBase SeachOneActorInRange(Fix64 searchRange, AttackTarget searchTarget, bool isEnemey) => default /*shape*/;

    public AnimActorBase SeachOneActorInRange(FixVector2 seachPoint, Fix64 searchRange, AttackTarget searchTarget, bool isEnemey) => default /*shape*/;

    public bool HasAnyActorInRange(Fix64 searchRange, AttackTarget searchTarget, bool isEnemey) => default /*shape*/;
}
