namespace ZyQ;

/// <summary>Who strikes while nobody is in reach walks up to the nearest enemy; a blow at the air helps nobody.</summary>
public partial class UltraSkillButton
{
    /// <summary>How far he would go for it, in world units; for a hero as far as the player sees up and down.</summary>
    private const float ChaseWay = 150, HeroChaseWay = 220;

    /// <summary>A held button asks in every frame; a new way is worth its price when the enemy has gone this far.</summary>
    private const float PreyStep = 20;

    /// <summary>A blow that only grazes a hero may miss him; a building is larger than its middle.</summary>
    private const float HeroWidth = 15;

    /// <summary>As far as a crate stands from who leans on it.</summary>
    private const float BesideWay = 45;

    private static readonly AttackTarget[] chased = [AttackTarget.AT_Player, AttackTarget.AT_NPC, AttackTarget.AT_Tower, AttackTarget.AT_Monster];
    private static readonly List<AnimActorBase> prey = new();

    private Vec2 chasedTo;

    /// <summary>Whether a strike would meet somebody now.</summary>
    public bool HasFoeInReach()
    {
        if (Me.Alive() is not { } me || SkillManager.GetSkillPrefab(skillResId).Alive() is not { } strike)
            return false;
        float reach = ReachOf(me, strike);
        foreach (var kind in chased)
        {
            me.SearchActorByRange((Fix64)(reach + ChaseWay), kind, true, prey);
            foreach (var foe in prey)
            {
                if (!IsShielded(foe, me.camp) && IsInReach(foe, me, reach))
                    return true;
            }
        }
        return false;
    }

    private static float ReachOf(Player me, SkillBase strike)
    {
        float reach = (float)me.CurAttackRange;
        return strike is SkillBullet shot ? MathF.Max(reach, shot.speed * shot.flyDuration) : reach;
    }

    private static bool IsInReach(AnimActorBase foe, Player me, float reach) =>
        (foe.LogicPos - me.LogicPos).ToVector2.Length <= reach + MathF.Max(0, foe.beAttackRadius - HeroWidth);

    /// <summary>True when this was not a strike at somebody.</summary>
    private bool Chase(Player me, SkillBase strike)
    {
        float reach = ReachOf(me, strike);
        AnimActorBase goal = null;
        bool isAtShield = false;
        foreach (var kind in chased)
        {
            me.SearchActorByRange((Fix64)(reach + (kind == AttackTarget.AT_Player ? HeroChaseWay : ChaseWay)), kind, true, prey);
            for (int i = 0; i < prey.Count; i++)
            {
                if (IsShielded(prey[i], me.camp))
                    isAtShield = true;
                else if (IsInReach(prey[i], me, reach))
                    return false;
                else if (goal.Alive() is null)
                    goal = prey[i];
            }
        }
        if (strike.IsDirectionCastType && FindStash(me.LogicPos) is { } stash)
        {
            GameLogicProcess.Attack(Vec2.Zero, (stash.LogicPos - me.LogicPos).normalized.ToVector2);
            return true;
        }
        if (UIBattle.Ins.joystick.IsHeld)
            return false;
        if (goal.Alive() is null)
        {
            if (isAtShield)
                UIBattle.Ins.ShowShieldHint();
            return false;
        }
        var place = PlaceAt(goal.LogicPos.ToVector2, me.LogicPos.ToVector2);
        if (me.IsPathFinding() && (place - chasedTo).Length < PreyStep)
            return true;
        chasedTo = place;
        GameLogicProcess.MoveTo(place);
        return true;
    }

    /// <summary>A crate or an urn right beside him, which may hold a card; what bursts into traps is left alone.</summary>
    private static MapObstacle FindStash(FixVector2 from) =>
        BrokenObstacleManager.Ins is { } pieces ? pieces.GetClosetBrokenObstacle(from, pieces.dropBrokenObstacles, (Fix64)(BesideWay * BesideWay)) as MapObstacle : null;

    /// <summary>No way ends right beside a rock, where a foe may well stand: then at the free place near him that is nearest to the hero.</summary>
    private static Vec2 PlaceAt(Vec2 foe, Vec2 from)
    {
        if (NavMap.CurrentMap.IsValid((FixVector2)foe))
            return foe;
        var best = foe;
        float least = float.MaxValue;
        for (int i = 0; i < 24; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            var place = foe + new Vec2(cos, sin) * (12 * (1 + i / 8));
            float way = (place - from).Length;
            if (way >= least || !NavMap.CurrentMap.IsValid((FixVector2)place))
                continue;
            best = place;
            least = way;
        }
        return best;
    }

    private static bool IsShielded(AnimActorBase actor, Camp from) => actor is Tower && !ActorManager.AllEnemyDefenseTowerDestroyed(from);
}
