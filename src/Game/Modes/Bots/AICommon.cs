namespace ZyQ;

/// <summary>Turns a kind of target into an actor or a place. Pure queries over the battle.</summary>
public static class AICommon
{
    /// <returns>Null when the kind names a place, or nothing is in range.</returns>
    public static AnimActorBase GetActorByTargetType(AITargetType targetType, AnimActorBase actor, Fix64 searchRange) => targetType switch
    {
        AITargetType.EnemyBase => ClosestInRangeTower(actor, searchRange, ally: false),
        AITargetType.AllyBase => ClosestInRangeTower(actor, searchRange, ally: true),
        AITargetType.Center => ActorManager.mapActor,
        AITargetType.ClosestAlly => ClosestAllyBeyond(actor, searchRange),
        AITargetType.Self => actor,
        AITargetType.Monster => actor.SearchAttackTarget(searchRange, AttackTarget.AT_Monster, AttackStrategy.AS_Distance),
        AITargetType.Altar => (GameManager.Ins.gameMode as MobaGameMode)?.altarActor,
        AITargetType.EnemyDefenseTower => ClosestInRangeDefenseTower(actor, searchRange, enemy: true),
        AITargetType.AllyDefenseTower => ClosestInRangeDefenseTower(actor, searchRange, enemy: false),
        AITargetType.Enemy => actor.SearchAttackTarget(searchRange, AttackTarget.AT_Player, AttackStrategy.AS_Distance),
        AITargetType.Obstacle => BrokenObstacleManager.Ins.Alive()?.GetClosetBrokenObstacleInRange(actor.LogicPos, searchRange),
        AITargetType.AllyNPC => ClosestAllyNPC(actor, searchRange),
        AITargetType.EnemyNPC => actor.SearchAttackTarget(searchRange, AttackTarget.AT_NPC, AttackStrategy.AS_Distance),
        AITargetType.Grass => GrassManager.Ins.Alive()?.GetClosetGrassInRange(actor.LogicPos, searchRange),
        _ => null,
    };

    /// <summary>The main tower, standing or fallen.</summary>
    public static AnimActorBase ClosestInRangeTower(AnimActorBase actor, Fix64 searchRange, bool ally)
    {
        var tower = GameManager.Ins.GetTower(actor.camp, ally);
        return tower.Alive() is not null && SqrDistance(actor, tower) < searchRange * searchRange ? tower : null;
    }

    public static AnimActorBase ClosestInRangeDefenseTower(AnimActorBase actor, Fix64 searchRange, bool enemy)
    {
        var towers = ActorManager.GetDefenseTowers(actor.camp, enemy);
        AnimActorBase closest = null;
        Fix64 best = searchRange * searchRange;
        for (int i = 0; i < towers.Count; i++)
        {
            if (towers[i].IsAlive && TakeNearer(SqrDistance(actor, towers[i]), ref best))
                closest = towers[i];
        }
        return closest;
    }

    /// <summary>For the kinds that lie on the map as skills: pickups and recovery points.</summary>
    public static bool GetSkillTargetPos(AITargetType targetType, AnimActorBase actor, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        var mode = GameManager.Ins.gameMode;
        FixVector2 from = actor.LogicPos;
        switch (targetType)
        {
            case AITargetType.RecoverHPPoint:
                targetSkill = (mode as MobaGameMode)?.GetRecoverHPPoint(actor.camp);
                if (targetSkill.Alive() is null)
                    return false;
                targetPos = targetSkill.LogicPos;
                return true;
            case AITargetType.Item:
                return mode.GetClosetItem(from, range, out targetPos, out targetSkill);
            case AITargetType.Halo:
                return mode.GetClosetHalo(from, range, out targetPos, out targetSkill);
            case AITargetType.SkillCard:
                return mode.GetClosetSkillCard(from, range, out targetPos, out targetSkill);
            case AITargetType.Force:
                return mode.GetClosetForce(from, range, out targetPos, out targetSkill);
            case AITargetType.Grow:
                return mode.GetClosetGrow(from, range, out targetPos, out targetSkill);
            default:
                return false;
        }
    }

    public static bool GetTargetPos(AITargetType targetType, AnimActorBase actor, Fix64 range, out FixVector2 targetPos) =>
        GetTargetActorOrPos(targetType, actor, range, out _, out targetPos);

    /// <param name="targetActor">Null when the kind names a place.</param>
    public static bool GetTargetActorOrPos(AITargetType targetType, AnimActorBase actor, Fix64 range, out AnimActorBase targetActor, out FixVector2 targetPos)
    {
        targetActor = null;
        if (GetSkillTargetPos(targetType, actor, range, out targetPos, out _))
            return true;
        targetActor = GetActorByTargetType(targetType, actor, range);
        if (targetActor.Alive() is null)
            return false;
        targetPos = targetActor.LogicPos;
        return true;
    }

    public static bool IsSkillTarget(AITargetType type)
        => type is AITargetType.Item or AITargetType.Halo or AITargetType.SkillCard or AITargetType.Force or AITargetType.Grow;

    /// <param name="dir">Set for skills that are cast in a direction, else left alone.</param>
    /// <returns>Where to cast the skill.</returns>
    public static FixVector2 CalcCastSkillPosDir(FixVector2 actorPos, string skillResId, AnimActorBase targetActor, FixVector2 targetPos, ref FixVector2 dir)
    {
        if (targetActor.Alive() is not null)
            targetPos = targetActor.LogicPos;
        FixVector2 way = targetPos - actorPos;
        if (SkillManager.GetSkillPrefab(skillResId).Alive() is not { } template)
        {
            Log.Error("技能为空,技能为：" + skillResId);
            return actorPos;
        }
        if (template.castType == SkillBase.CastType.SelectPosition)
        {
            Fix64 reach = (Fix64)template.selectedRadius;
            return reach * reach >= way.sqrMagnitude ? targetPos : actorPos + way.normalized * template.selectedRadius;
        }
        if (template.IsDirectionCastType)
            dir = way.normalized;
        return actorPos;
    }

    public static Fix64 SqrDistance(ActorBase a, ActorBase b) => (a.LogicPos - b.LogicPos).sqrMagnitude;

    /// <summary>An ally at least that far away; the own main tower when there is none.</summary>
    private static AnimActorBase ClosestAllyBeyond(AnimActorBase actor, Fix64 range)
    {
        var players = ActorManager.GetPlayers();
        AnimActorBase closest = null;
        Fix64 best = Fix64.MaxValue;
        for (int i = 0; i < players.Count; i++)
        {
            Fix64 distance = SqrDistance(actor, players[i]);
            if (players[i].camp == actor.camp && distance > range * range && TakeNearer(distance, ref best))
                closest = players[i];
        }
        return closest.Alive() ?? GameManager.Ins.GetTower(actor.camp, true);
    }

    private static AnimActorBase ClosestAllyNPC(AnimActorBase actor, Fix64 range)
    {
        var npcs = ActorManager.GetNPCs();
        AnimActorBase closest = null;
        Fix64 best = range * range;
        for (int i = 0; i < npcs.Count; i++)
        {
            if (npcs[i].camp == actor.camp && TakeNearer(SqrDistance(actor, npcs[i]), ref best))
                closest = npcs[i];
        }
        return closest;
    }

    private static bool TakeNearer(Fix64 distance, ref Fix64 best)
    {
        if (distance >= best)
            return false;
        best = distance;
        return true;
    }
}
