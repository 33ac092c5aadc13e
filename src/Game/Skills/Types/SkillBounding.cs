/*
 * Holds actors in a circle of rangeRadius. Touching the trigger puts them into fenceActors, and
 * TickImpl moves those at or beyond the border back onto it. They stay caught until they die or
 * the skill ends, even if they leave the trigger. InitSkillImpl adds the listener for deaths and
 * UnitSkillImpl removes it, so the two must stay a pair.
 */
namespace ZyQ;

/// <summary>Keeps the actors it has touched inside a circle.</summary>
public class SkillBounding : SkillAOE
{
    /// <summary>Each actor once, in the order they were caught.</summary>
    public List<MoveableAnimActor> fenceActors = new();

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor)
    {
        if (actor is MoveableAnimActor walker && !fenceActors.Contains(walker))
            fenceActors.Add(walker);
        base.OnTriggerEnter2DImpl(actor);
    }

    protected override void InitSkillImpl()
    {
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_DEAD, OnDead);
        base.InitSkillImpl();
    }

    protected override void TickImpl()
    {
        Fix64 radius = (Fix64)rangeRadius;
        for (int i = 0; i < fenceActors.Count; i++)
        {
            if (fenceActors[i].Alive() is not { } actor)
                continue;
            FixVector2 way = actor.LogicPos - LogicPos;
            Fix64 distance = way.magnitude;
            if (distance < radius)
                continue;
            // At radius 5 an actor 8 units to the right gives (1, 0) and is sent to 5 units on
            // that side. The test for zero avoids a division by zero, which a radius of zero would
            // let through.
            FixVector2 outward = distance == Fix64.Zero ? way : way / distance;
            actor.TryMoveToLogicPos(LogicPos + outward * radius);
        }
        base.TickImpl();
    }

    protected override void UnitSkillImpl()
    {
        fenceActors.Clear();
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_DEAD, OnDead);
    }

    private void OnDead(object[] p)
    {
        if (p[0] is MoveableAnimActor fallen)
            fenceActors.Remove(fallen);
    }
}
