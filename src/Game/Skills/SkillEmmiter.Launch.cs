/*
 * Turns one launch of the emitter into skills spawned through SkillManager. Without isTrack,
 * LanuchBullet picks the directions by lanuchType and spawns the shots itself. With it, targets
 * come from a search round the skill or the holder's current fight when traceRangeTarget is set,
 * and otherwise from contacts reported to OnCollideActor. Both homing ways end in LaunchAt, which
 * gives each bullet its target and its life. Init has to run first, since it builds the fan angles
 * and resets the count of contacts.
 */
namespace ZyQ;

// How shots leave. Every draw of chance counts for the sync check, so their order is part of the rules.
public partial class SkillEmmiter
{
    private static readonly Comparison<AnimActorBase> byHP = static (a, b) => a.hp.CompareTo(b.hp);
    private static readonly Comparison<AnimActorBase> byDistance = static (a, b) =>
        (a.LogicPos - searchCentre).sqrMagnitude.CompareTo((b.LogicPos - searchCentre).sqrMagnitude);
    /// <summary>
    /// Static because the comparison captures nothing; FindTargets has to set it before sorting by
    /// distance.
    /// </summary>
    private static FixVector2 searchCentre;

    private readonly List<AnimActorBase> targets = new();

    /// <summary>The skill has touched somebody.</summary>
    public void OnCollideActor(AnimActorBase actor)
    {
        // The limit counts contacts, not different actors: with maxTraceTargetCount 2 the third
        // contact launches nothing, even if one actor made them all.
        if (!isTrack || traceRangeTarget || (maxTraceTargetCount != 0 && curTraceTargetCount >= maxTraceTargetCount))
            return;
        LaunchAt(actor);
        curTraceTargetCount++;
    }

    private void LanuchBullet()
    {
        if (isTrack)
        {
            LanuchTraceBullet();
            return;
        }
        switch (lanuchType)
        {
            case SubLanuchType.Common:
                LaunchForward();
                break;
            case SubLanuchType.Random:
                for (int i = 0; i < launchCount; i++)
                    LanuchBullet(DrawDirection(), GetBulletRes());
                break;
            // Angles are offsets from the middle: 3 shots 20 degrees apart give -20, 0 and 20, and
            // 4 shots give -30, -10, 10 and 30. Without a fan no case matches and nothing leaves.
            case SubLanuchType.Angle when launchAreaAngles is not null:
                Vec2 middle = FanDirection();
                for (int i = 0; i < launchCount; i++)
                    LanuchBullet(CommonHelper.RotateToDir(launchAreaAngles[i], middle), GetBulletRes());
                break;
        }
    }

    /// <summary>
    /// A filled spawnBulletResList launches each entry once in place of the single shot;
    /// launchCount plays no part here.
    /// </summary>
    private void LaunchForward()
    {
        FixVector2 dir = ForwardDirection();
        if (spawnBulletResList is not { Length: > 0 })
        {
            LanuchBullet(dir, GetBulletRes());
            return;
        }
        foreach (string res in spawnBulletResList)
            LanuchBullet(dir, res);
    }

    private void LanuchBullet(FixVector2 dir, string res)
    {
        // Arguments are evaluated from left to right, so a shot draws its direction, then its
        // resource, then its position. Reordering these calls changes the sequence of draws.
        var bullet = SkillManager.SpawnSkill(res, skill.camp, GetEmmitPos(), dir, skill.holder, skill);
        if (bulletAllDuration != Fix64.Zero && bullet.Alive() is { IsProjectile: true })
            bullet.SetDuration(bulletAllDuration);
    }

    private void LanuchTraceBullet()
    {
        if (!traceRangeTarget)
            return;
        // The holder's current target replaces the search, so neither range nor
        // maxTraceTargetCount applies to it.
        if (isTraceHolderAttackTarget && skill.holder.Alive()?.CurAttackTarget is { } chosen)
        {
            LaunchAt(chosen);
            return;
        }
        FindTargets();
        if (targets.Count == 0)
        {
            if (spawnNoTargetInRange)
                LaunchAt(null);
            return;
        }
        // The list is sorted by now, so a limit of 3 with 5 found keeps the 3 weakest or nearest.
        int count = maxTraceTargetCount == 0 ? targets.Count : Math.Min(maxTraceTargetCount, targets.Count);
        for (int i = 0; i < count; i++)
            LaunchAt(targets[i]);
    }

    /// <summary>The first kind of target with anyone in range wins.</summary>
    private void FindTargets()
    {
        Fix64 range = (Fix64)traceSearchRange;
        // The chain stops at the first kind that finds anyone; later kinds are not searched.
        if (Search(attackTarget1) || Search(attackTarget2) || Search(attackTarget3) || Search(attackTarget4))
        {
            searchCentre = skill.LogicPos;
            StableSort.Sort(targets, attackStrategy == AttackStrategy.AS_HP ? byHP : byDistance);
        }

        bool Search(AttackTarget kind) => skill.SearchActorByRange(range, kind, true, targets).Count > 0;
    }

    /// <summary>One launch, homing on the target when there is one.</summary>
    private void LaunchAt(AnimActorBase target)
    {
        // The count applies to each target: 3 targets with launchCount 2 make 6 shots.
        for (int i = 0; i < launchCount; i++)
        {
            if (SpawnTraceBullet(i) is not { } bullet)
                continue;
            bullet.isOnlyAttackFollowTarget = isOnlyAttackFollowTarget;
            bullet.FollowTarget = target;
            bullet.SetDuration((Fix64)(target.Alive() is null ? bulletDurationNoFollowTarget : bulletDurationHasFollowTarget));
        }
    }

    private SkillBullet SpawnTraceBullet(int i)
    {
        // Spawned without a direction, which Rotate supplies below. Here the direction is
        // therefore drawn last, after resource and position.
        var spawned = SkillManager.SpawnSkill(GetBulletRes(), skill.camp, GetEmmitPos(), FixVector2.zero, skill.holder, skill);
        if (spawned.Alive() is not SkillBullet bullet)
            return null;
        // Unlike in LanuchBullet, Angle without a fan falls through to the forward direction.
        bullet.Rotate(lanuchType switch
        {
            SubLanuchType.Random => DrawDirection(),
            SubLanuchType.Angle when launchAreaAngles is not null => CommonHelper.RotateToDir(launchAreaAngles[i], skill.initDir),
            _ => ForwardDirection(),
        });
        if (bulletAllDuration != Fix64.Zero)
            bullet.SetDuration(bulletAllDuration);
        return bullet;
    }

    private string GetBulletRes() => randomBulletResList is { Length: > 0 } ? CommonHelper.Random(randomBulletResList) : bulletSkillRes;

    private FixVector2 ForwardDirection() =>
        curBulletRotateAngle != 0 ? CommonHelper.RotateToDir(curBulletRotateAngle, skill.initDir) : (FixVector2)skill.initDir;

    private FixVector2 DrawDirection()
    {
        FixVector2 dir = CommonHelper.RandomDir();
        return inverseDir ? -dir : dir;
    }

    private Vec2 FanDirection()
    {
        // A skill without a direction fans out along its holder's heading, or to the right if the
        // holder cannot move or is gone.
        if (skill.initDir.X != 0 || skill.initDir.Y != 0)
            return skill.initDir;
        return skill.holder.Alive() is MoveableAnimActor walker ? walker.GetDirVector().ToVector2 : Vec2.Right;
    }
}
