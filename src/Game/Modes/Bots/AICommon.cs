using ZyQBase;

namespace ZyQ;

/// <summary>Turns a kind of target into an actor or a place. Pure queries over the battle.</summary>
public static class AICommon
{
    /// <returns>Null when the kind names a place, or nothing is in range.</returns>
    public static AnimActorBase GetActorByTargetType(AITargetType targetType, AnimActorBase actor, Fix64 searchRange) => default /*shape*/;

    public static AnimActorBase ClosestInRangeTower(AnimActorBase actor, Fix64 searchRange, bool ally) => default /*shape*/;
    public static AnimActorBase ClosestInRangeDefenseTower(AnimActorBase actor, Fix64 searchRange, bool enemy) => default /*shape*/;

    /// <summary>For the kinds that lie on the map as skills: pickups and recovery points.</summary>
    public static bool GetSkillTargetPos(AITargetType targetType, AnimActorBase actor, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        return default /*shape*/;
    }

    public static bool GetTargetPos(AITargetType targetType, AnimActorBase actor, Fix64 range, out FixVector2 targetPos)
    {
        targetPos = default;
        return default /*shape*/;
    }

    /// <param name="targetActor">Null when the kind names a place.</param>
    public static bool GetTargetActorOrPos(AITargetType targetType, AnimActorBase actor, Fix64 range, out AnimActorBase targetActor, out FixVector2 targetPos)
    {
        targetActor = null;
        targetPos = default;
        return default /*shape*/;
    }

    public static bool IsSkillTarget(AITargetType type)
        => type is AITargetType.Item or AITargetType.Halo or AITargetType.SkillCard or AITargetType.Force or AITargetType.Grow;

    /// <param name="dir">Set for skills that are cast in a direction, else left alone.</param>
    /// <returns>Where to cast the skill.</returns>
    public static FixVector2 CalcCastSkillPosDir(FixVector2 actorPos, string skillResId, AnimActorBase targetActor, FixVector2 targetPos, ref FixVector2 dir) => default /*shape*/;
}
