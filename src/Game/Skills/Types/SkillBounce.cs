/*
 * Sends a bullet on after a hit. OnPreTriggerEnter2DImpl counts the bounce and renews speed and
 * time, then FlyToNext makes the nearest permitted hero the followTarget, to whom the flight in
 * SkillBullet homes. If the target dies on the way, TickImpl picks another without counting a
 * bounce. The shot breaks when its bounces are used up or nobody suitable is in range. Bounces
 * overwrite the authored speed and durations, so InitSkillImpl saves them and UnitSkillImpl puts
 * them back.
 */
namespace ZyQ;

/// <summary>A shot that jumps from hero to hero.</summary>
public class SkillBounce : SkillBullet
{
    /// <summary>How far the next hero may be.</summary>
    [Authored] public float bounceRange;
    /// <summary>Bounces until it ends.</summary>
    [Authored] public int maxAmountBounceCount;
    /// <summary>Most bounces onto one hero.</summary>
    [Authored] public int maxTargetBounceCount;
    /// <summary>Its speed from the first bounce on.</summary>
    [Authored] public float bounceSpeed;
    /// <summary>Seconds that it has for each bounce.</summary>
    [Authored] public float bounceDuration;
    public int curAmountBounceCount;
    [NoState] public float origSpeed;
    [NoState] public float origDuration;
    [NoState] public float origFlyDuration;
    [NoState] public float origAttackDuration;
    /// <summary>
    /// How often an actor was picked as target; a first hit that no pick led to is entered as 1.
    /// </summary>
    public Dictionary<AnimActorBase, int> actorBounceCounts = new();

    /// <summary>
    /// Working list shared by all bouncing shots; its content counts only within one call of
    /// FlyToNext.
    /// </summary>
    private static readonly List<AnimActorBase> near = new();

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            $"SkillBounce ->:curAmountBounceCount{curAmountBounceCount}origAttackDuration{origAttackDuration}origDuration{origDuration}origFlyDuration{origFlyDuration}origSpeed{origSpeed}");
        base.WriteLogicLog();
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(curAmountBounceCount);
    }

    protected override void OnPreTriggerEnter2DImpl(AnimActorBase actor)
    {
        // With a limit of 3, the first three hits send the shot on and the fourth ends it.
        if (curAmountBounceCount >= maxAmountBounceCount)
        {
            Break();
            return;
        }
        speed = bounceSpeed;
        SetDuration((Fix64)bounceDuration);
        // SetDuration has also set flyDuration; with the clocks at zero the shot has the full time
        // for the way to the next hero.
        flyTickTime = 0;
        attackDurationTickTime = durationTickTime = Fix64.Zero;
        curAmountBounceCount++;
        // Targets picked by FlyToNext are counted there already, so adding them here would count
        // them twice.
        if (actorBounceCounts.Count == 0)
            actorBounceCounts.Add(actor, 1);
        FlyToNext(actor);
    }

    protected override void InitSkillImpl()
    {
        // Both replace what was authored: a hit must not end the shot, and once it has a target it
        // passes everybody else.
        isAttackDestroy = false;
        isOnlyAttackFollowTarget = true;
        origSpeed = speed;
        origDuration = duration;
        origAttackDuration = attackDuration;
        origFlyDuration = flyDuration;
        curAmountBounceCount = 0;
        actorBounceCounts.Clear();
        base.InitSkillImpl();
    }

    protected override void TickImpl()
    {
        // FlyToNext may break the shot. The life number read beforehand shows that, and an ended
        // shot must not tick on.
        int life = lifeNumber;
        if (followTarget.Alive() is { IsDead: true } fallen)
            FlyToNext(fallen);
        if (!IsEnded(life))
            base.TickImpl();
    }

    protected override void UnitSkillImpl()
    {
        speed = origSpeed;
        attackDuration = origAttackDuration;
        flyDuration = origFlyDuration;
        duration = origDuration;
        curAmountBounceCount = 0;
        actorBounceCounts.Clear();
        base.UnitSkillImpl();
    }

    private void FlyToNext(AnimActorBase from)
    {
        SearchActorByRange((Fix64)bounceRange, AttackTarget.AT_Player, castTargetType == CastTargetType.Enemy, near);
        AnimActorBase next = null;
        Fix64 least = default;
        for (int i = 0; i < near.Count; i++)
        {
            var actor = near[i];
            if (ReferenceEquals(actor, from) || actorBounceCounts.GetValueOrDefault(actor) >= maxTargetBounceCount)
                continue;
            // Measured from the shot, not from the actor it leaves. Squares keep the order without
            // a root: 3 and 4 compare as 9 and 16. On a tie the earlier entry stays.
            Fix64 distance = (actor.LogicPos - LogicPos).sqrMagnitude;
            if (next.Alive() is not null && distance >= least)
                continue;
            next = actor;
            least = distance;
        }
        if (next.Alive() is null)
        {
            Break();
            return;
        }
        actorBounceCounts[next] = actorBounceCounts.GetValueOrDefault(next) + 1;
        followTarget = next;
    }
}
