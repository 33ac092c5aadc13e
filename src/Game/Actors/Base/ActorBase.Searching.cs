/*
 * Picks one actor to attack, or lists, counts or finds actors in an area, from the lists that
 * ActorManager gives for each kind. Attack searches end in SelectAttackTargetByStrategyFromActors,
 * which walks a list and has SelectAttackTargetByStrategy weigh each actor against the best value
 * so far, carried in minValue. Area searches test each actor by itself through PassesFilter, where
 * isEnemey true asks for another camp and false for the searcher's own. Distances are compared
 * squared, so a parameter named sqr must arrive squared already.
 */
namespace ZyQ;

/// <summary>Searches of the registry's lists, in list order and fixed point, so that every client picks the same actor.</summary>
public partial class ActorBase
{
    /// <summary>
    /// Squares the range once and hands it to the search for the wanted kind. Actors that cannot be
    /// searched are left out, humans get no preference over robots, and an unlisted target kind
    /// gives null.
    /// </summary>
    public AnimActorBase SearchAttackTarget(Fix64 searchRange, AttackTarget eAttackTarget, AttackStrategy strategy)
    {
        Fix64 sqrSearchRange = searchRange * searchRange;
        // Only fills the ref parameter; the list walk sets its own starting value before it
        // compares anything.
        Fix64 minValue = default;
        return eAttackTarget switch
        {
            AttackTarget.AT_Player => SearchAttackPlayer(sqrSearchRange, ref minValue, strategy, false, false),
            AttackTarget.AT_Tower => SearchAttackTower(sqrSearchRange, ref minValue, strategy, false),
            AttackTarget.AT_NPC => SearchAttackNPC(sqrSearchRange, ref minValue, strategy, false),
            AttackTarget.AT_Monster => SearchAttackWildMonster(sqrSearchRange, ref minValue, strategy, false),
            _ => null,
        };
    }

    /// <summary>
    /// With humanFirst, robots are looked at only when no human was chosen, so a human at distance
    /// 4 is taken over a robot at 1. The second walk starts minValue afresh, and nothing of the
    /// human search carries over.
    /// </summary>
    public Player SearchAttackPlayer(Fix64 sqrSearchRange, ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag, bool humanFirst)
    {
        if (!humanFirst)
            return SelectAttackTargetByStrategyFromActors(ActorManager.GetPlayers(), sqrSearchRange, strategy, ref minValue, ignoreCanBeSearchFlag);
        var human = SelectAttackTargetByStrategyFromActors(ActorManager.GetHumanPlayers(), sqrSearchRange, strategy, ref minValue, ignoreCanBeSearchFlag);
        return human.Alive()
            ?? SelectAttackTargetByStrategyFromActors(ActorManager.GetRobotPlayers(), sqrSearchRange, strategy, ref minValue, ignoreCanBeSearchFlag);
    }

    public AnimActorBase SearchAttackTower(Fix64 sqrSearchRange, ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag) =>
        SelectAttackTargetByStrategyFromActors(ActorManager.GetTowers(), sqrSearchRange, strategy, ref minValue, ignoreCanBeSearchFlag);

    public NPC SearchAttackNPC(Fix64 sqrSearchRange, ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag) =>
        SelectAttackTargetByStrategyFromActors(ActorManager.GetNPCs(), sqrSearchRange, strategy, ref minValue, ignoreCanBeSearchFlag);

    public WildMonster SearchAttackWildMonster(Fix64 sqrSearchRange, ref Fix64 minValue, AttackStrategy strategy, bool ignoreCanBeSearchFlag) =>
        SelectAttackTargetByStrategyFromActors(ActorManager.GetWildMonsters(), sqrSearchRange, strategy, ref minValue, ignoreCanBeSearchFlag);

    /// <summary>
    /// Expects the range squared, so 5 is passed as 25. The best value found is dropped, and
    /// players that cannot be searched are left out.
    /// </summary>
    public Player SearchEnemyPlayer(Fix64 sqrSearchRange, AttackStrategy strategy, bool humanFirst)
    {
        Fix64 minValue = Fix64.MaxValue;
        return SearchAttackPlayer(sqrSearchRange, ref minValue, strategy, false, humanFirst);
    }

    /// <summary>
    /// Resets minValue, then keeps the last actor that beat it, since each success replaces the
    /// bound for those after it. List order is therefore part of the result and must be the same on
    /// every client. Gives null for an empty list or when nobody qualifies; minValue then holds its
    /// starting value.
    /// </summary>
    public T SelectAttackTargetByStrategyFromActors<T>(List<T> actors, Fix64 sqrSearchRange, AttackStrategy strategy, ref Fix64 minValue, bool ignoreCanBeSearchFlag)
        where T : AnimActorBase
    {
        minValue = InitMinValueByAttackStrategy(strategy, sqrSearchRange);
        T chosen = null;
        for (int i = 0; i < actors.Count; i++)
        {
            if (SelectAttackTargetByStrategy(actors[i], sqrSearchRange, strategy, ref minValue, ignoreCanBeSearchFlag).Alive() is not null)
                chosen = actors[i];
        }
        return chosen;
    }

    /// <summary>
    /// Returns the actor and updates minValue if it beats the best so far, else returns null and
    /// leaves minValue alone. The caller must have set minValue with InitMinValueByAttackStrategy
    /// for the same strategy.
    /// </summary>
    public AnimActorBase SelectAttackTargetByStrategy(AnimActorBase actor, Fix64 sqrSearchRange, AttackStrategy strategy, ref Fix64 minValue, bool ignoreCanBeSearchFlag)
    {
        if (!actor.Enabled || actor.camp == camp || actor.hp <= 0 || (!actor.CanBeSearched && !ignoreCanBeSearchFlag))
            return null;
        Fix64 sqrDistance = (actor.LogicPos - LogicPos).sqrMagnitude;
        // The target's own squared radius is added to the squared range: 25 and 1 make a limit of
        // 26, and a squared distance of exactly 26 is already out.
        if (sqrDistance >= sqrSearchRange + actor.SqrBeAttackRadius)
            return null;
        switch (strategy)
        {
            // Strictly less, so of two actors with equal hp the earlier in the list stays chosen.
            // Distance plays no part here beyond the range check above.
            case AttackStrategy.AS_HP when actor.hp < (long)minValue:
                minValue = (Fix64)actor.hp;
                return actor;
            // The candidate's squared radius widens the bound: with minValue 9 and a radius square
            // of 4, anything below 13 is accepted. What is stored is the plain squared distance,
            // without that radius.
            case AttackStrategy.AS_Distance when sqrDistance < minValue + actor.SqrBeAttackRadius:
                minValue = sqrDistance;
                return actor;
            default:
                return null;
        }
    }

    /// <summary>
    /// Each start lets the first eligible actor in: the squared range repeats the range check for
    /// distance, and the largest value stands above hp. Zero is never compared, as an unlisted
    /// strategy selects nobody.
    /// </summary>
    public Fix64 InitMinValueByAttackStrategy(AttackStrategy strategy, Fix64 sqrSearchRange) => strategy switch
    {
        AttackStrategy.AS_Distance => sqrSearchRange,
        AttackStrategy.AS_HP => Fix64.MaxValue,
        _ => Fix64.Zero,
    };

    /// <summary>
    /// The shared test of the range searches. Unlike the attack searches it does not itself look at
    /// Enabled or hp, and it hands on only the actor's position, not its SqrBeAttackRadius.
    /// </summary>
    public bool IsInRangeActor(FixVector3 seachPoint, Fix64 sqrSearchRange, AnimActorBase actor, bool isEnemey) =>
        PassesFilter(actor, isEnemey) && CommonHelper.InRange(seachPoint, actor.LogicPos.ToFixVector3, sqrSearchRange);

    /// <summary>
    /// Takes the plain range and squares it here. The camp is not checked, and an actor exactly at
    /// the range is out.
    /// </summary>
    public bool ActorAliveAndInRange(AnimActorBase actor, Fix64 range) =>
        actor.Alive() is not null && actor.CanBeSearched && (actor.LogicPos - LogicPos).sqrMagnitude < range * range;

    /// <summary>Fills and returns <paramref name="into"/>, or a new list when none is given.</summary>
    public List<AnimActorBase> SearchActorByRange(Fix64 searchRange, AttackTarget attackTarget, bool isEnemey, List<AnimActorBase> into = null) =>
        SearchActorByRange(LogicPos.ToFixVector3, searchRange, attackTarget, isEnemey, into);

    /// <inheritdoc cref="SearchActorByRange(Fix64, AttackTarget, bool, List{AnimActorBase})"/>
    public List<AnimActorBase> SearchActorByRange(FixVector3 seachPoint, Fix64 searchRange, AttackTarget attackTarget, bool isEnemey, List<AnimActorBase> into = null)
    {
        // A list passed in loses its old contents even if nothing is found, so callers can reuse
        // one list but must finish reading it before the next search.
        into = Cleared(into);
        Fix64 sqrRange = searchRange * searchRange;
        switch (attackTarget)
        {
            case AttackTarget.AT_Player: AddInRangeActor(ActorManager.GetPlayers(), seachPoint, sqrRange, isEnemey, into); break;
            case AttackTarget.AT_Tower: AddInRangeActor(ActorManager.GetTowers(), seachPoint, sqrRange, isEnemey, into); break;
            case AttackTarget.AT_NPC: AddInRangeActor(ActorManager.GetNPCs(), seachPoint, sqrRange, isEnemey, into); break;
            case AttackTarget.AT_Monster: AddInRangeActor(ActorManager.GetWildMonsters(), seachPoint, sqrRange, isEnemey, into); break;
        }
        return into;
    }

    /// <inheritdoc cref="SearchActorByRange(Fix64, AttackTarget, bool, List{AnimActorBase})"/>
    public List<AnimActorBase> SearchActorByRect(Box2 searchRect, AttackTarget attackTarget, bool isEnemey, List<AnimActorBase> into = null)
    {
        // Only the actor's position is tested against the rectangle, so its size does not count.
        // An unlisted target kind leaves the list empty.
        into = Cleared(into);
        switch (attackTarget)
        {
            case AttackTarget.AT_Player: AddInRectActor(ActorManager.GetPlayers(), searchRect, isEnemey, into); break;
            case AttackTarget.AT_Tower: AddInRectActor(ActorManager.GetTowers(), searchRect, isEnemey, into); break;
            case AttackTarget.AT_NPC: AddInRectActor(ActorManager.GetNPCs(), searchRect, isEnemey, into); break;
            case AttackTarget.AT_Monster: AddInRectActor(ActorManager.GetWildMonsters(), searchRect, isEnemey, into); break;
        }
        return into;
    }

    /// <summary>
    /// Gives the size of the list that SearchActorByRange would fill for the same arguments,
    /// without building it.
    /// </summary>
    public int SearchActorByRangeCount(FixVector3 seachPoint, Fix64 searchRange, AttackTarget attackTarget, bool isEnemey)
    {
        Fix64 sqrRange = searchRange * searchRange;
        return attackTarget switch
        {
            AttackTarget.AT_Player => AccumulateInRangeActor(ActorManager.GetPlayers(), seachPoint, sqrRange, isEnemey),
            AttackTarget.AT_Tower => AccumulateInRangeActor(ActorManager.GetTowers(), seachPoint, sqrRange, isEnemey),
            AttackTarget.AT_NPC => AccumulateInRangeActor(ActorManager.GetNPCs(), seachPoint, sqrRange, isEnemey),
            AttackTarget.AT_Monster => AccumulateInRangeActor(ActorManager.GetWildMonsters(), seachPoint, sqrRange, isEnemey),
            _ => 0,
        };
    }

    public AnimActorBase SeachOneActorInRange(Fix64 searchRange, AttackTarget searchTarget, bool isEnemey) =>
        SeachOneActorInRange(LogicPos, searchRange, searchTarget, isEnemey);

    /// <summary>
    /// Returns the first match in list order, not the nearest: with range 5 and actors listed at
    /// distances 4 and 1, the one at 4 is returned.
    /// </summary>
    public AnimActorBase SeachOneActorInRange(FixVector2 seachPoint, Fix64 searchRange, AttackTarget searchTarget, bool isEnemey)
    {
        FixVector3 point = seachPoint.ToFixVector3;
        Fix64 sqrRange = searchRange * searchRange;
        return searchTarget switch
        {
            AttackTarget.AT_Player => GetInRangeActor(ActorManager.GetPlayers(), point, sqrRange, isEnemey),
            AttackTarget.AT_Tower => GetInRangeActor(ActorManager.GetTowers(), point, sqrRange, isEnemey),
            AttackTarget.AT_NPC => GetInRangeActor(ActorManager.GetNPCs(), point, sqrRange, isEnemey),
            AttackTarget.AT_Monster => GetInRangeActor(ActorManager.GetWildMonsters(), point, sqrRange, isEnemey),
            _ => null,
        };
    }

    /// <summary>
    /// Rests on the single actor that SeachOneActorInRange returns, so the walk ends at the first
    /// match instead of counting them all.
    /// </summary>
    public bool HasAnyActorInRange(Fix64 searchRange, AttackTarget searchTarget, bool isEnemey) =>
        SeachOneActorInRange(searchRange, searchTarget, isEnemey).Alive() is not null;

    /// <summary>An ally search finds the searcher too.</summary>
    private bool PassesFilter(AnimActorBase actor, bool isEnemey) => actor.CanBeSearched && (actor.camp == camp) != isEnemey;

    /// <summary>
    /// Generic because a List of Player cannot be passed as a List of AnimActorBase; the constraint
    /// lets one walk serve each kind without copying. It appends only, so clearing is left to the
    /// caller.
    /// </summary>
    private void AddInRangeActor<T>(List<T> actors, FixVector3 point, Fix64 sqrRange, bool isEnemey, List<AnimActorBase> into) where T : AnimActorBase
    {
        for (int i = 0; i < actors.Count; i++)
        {
            if (IsInRangeActor(point, sqrRange, actors[i], isEnemey))
                into.Add(actors[i]);
        }
    }

    private void AddInRectActor<T>(List<T> actors, Box2 rect, bool isEnemey, List<AnimActorBase> into) where T : AnimActorBase
    {
        for (int i = 0; i < actors.Count; i++)
        {
            // The cheap flag and camp test goes first, so positions are converted only for actors
            // that pass it.
            if (PassesFilter(actors[i], isEnemey) && rect.Contains(actors[i].LogicPos.ToVector2))
                into.Add(actors[i]);
        }
    }

    private int AccumulateInRangeActor<T>(List<T> actors, FixVector3 point, Fix64 sqrRange, bool isEnemey) where T : AnimActorBase
    {
        int count = 0;
        for (int i = 0; i < actors.Count; i++)
        {
            if (IsInRangeActor(point, sqrRange, actors[i], isEnemey))
                count++;
        }
        return count;
    }

    /// <summary>
    /// Returns the element type of the list, and null when the list is empty or nobody matches.
    /// </summary>
    private T GetInRangeActor<T>(List<T> actors, FixVector3 point, Fix64 sqrRange, bool isEnemey) where T : AnimActorBase
    {
        for (int i = 0; i < actors.Count; i++)
        {
            if (IsInRangeActor(point, sqrRange, actors[i], isEnemey))
                return actors[i];
        }
        return null;
    }

    /// <summary>
    /// Lets callers leave the list out: null gives a new one, anything else is emptied and handed
    /// back as the same object.
    /// </summary>
    private static List<AnimActorBase> Cleared(List<AnimActorBase> into)
    {
        if (into is null)
            return new List<AnimActorBase>();
        into.Clear();
        return into;
    }
}
