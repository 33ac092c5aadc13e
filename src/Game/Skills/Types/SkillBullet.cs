namespace ZyQ;

/// <summary>A skill that flies in a direction or homes on a target.</summary>
public partial class SkillBullet : SkillAOE
{
    /// <summary>After it the shot stands still, or patrols, until its duration ends.</summary>
    [Authored] public float flyDuration;
    /// <summary>Units a second.</summary>
    [Authored] public float speed;
    public float curSpeed;
    [NoState] public float curAbsSpeed;
    /// <summary>The speed follows the curve over the flight; 1 is the speed itself.</summary>
    [Authored] public bool curveSpeed;
    public float curCurveSpeed;
    [Authored] public Curve speedCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));
    /// <summary>Stays at the end for a while and flies on.</summary>
    [Authored] public bool patrol;
    /// <summary>Seconds of that stay.</summary>
    [Authored] public float patrolStayDuration;
    /// <summary>The way bends by the curve, up to the angle.</summary>
    [Authored] public bool curveMotion;
    [Authored] public Curve angleCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));
    /// <summary>Degrees.</summary>
    [Authored] public float maxAngle;
    /// <summary>Seconds straight on before it homes in.</summary>
    [Authored] public float traceStartTime;
    /// <summary>Comes back to its wielder.</summary>
    [Authored] public bool traceSelf;
    /// <summary>Shields stop it.</summary>
    [Authored] public bool canBeShield = true;
    /// <summary>Flies past everybody but its target.</summary>
    [Authored] public bool isOnlyAttackFollowTarget;
    public float flyTickTime;
    public float patrolStayTickTime;
    [NoState] public float sqrRangeRadius;
    public AnimActorBase followTarget;

    public AnimActorBase FollowTarget
    {
        get => followTarget;
        set => followTarget = value;
    }

    public override Fix64 RangeRadius
    {
        set
        {
            sqrRangeRadius = (float)(value * value);
            base.RangeRadius = value;
        }
    }

    /// <summary>The flight ends with the life.</summary>
    public override void SetDuration(Fix64 newDuration)
    {
        flyDuration = (float)newDuration;
        base.SetDuration(newDuration);
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            $"SkillBullet ->RangeRadius:{RangeRadius}flyTickTime:{flyTickTime}isOnlyAttackFollowTarget:{isOnlyAttackFollowTarget}patrolStayTickTime:{patrolStayTickTime}");
        base.WriteLogicLog();
    }

    protected override bool OnCollideActor(AnimActorBase actor) =>
        !isOnlyAttackFollowTarget || followTarget.Alive() is null || ReferenceEquals(actor, followTarget);

    protected override void LaunchImpl()
    {
        followTarget = null;
        renderTargetPos = LogicPos.ToVector2;
    }

    protected override void InitSkillImpl()
    {
        flyTickTime = patrolStayTickTime = 0;
        sqrRangeRadius = rangeRadius * rangeRadius;
        curSpeed = speed;
        curAbsSpeed = MathF.Abs(speed);
        RestDrawing();
        base.InitSkillImpl();
    }

    protected override void TickImpl()
    {
        int life = lifeNumber;
        base.TickImpl();
        if (IsEnded(life) || IsStoppedByShield())
            return;
        if (flyTickTime < flyDuration)
            Fly(GameTime.deltaTime);
        else
            Rest(GameTime.deltaTime);
        curAbsSpeed = MathF.Abs(curSpeed);
    }

    protected override void UnitSkillImpl() => followTarget = null;

    private bool IsStoppedByShield()
    {
        if (!canBeShield)
            return false;
        var shields = SkillShield.g_skillShields;
        for (int i = 0; i < shields.Count; i++)
        {
            var shield = shields[i];
            if ((shield.castTargetType == CastTargetType.Enemy) == (shield.camp == camp) || ReferenceEquals(shield, this))
                continue;
            if ((shield.LogicPos - LogicPos).sqrMagnitude > (Fix64)(sqrRangeRadius + shield.sqrRangeRadius))
                continue;
            ObjectPool.CreateParticleEffectInMainPlayerView(shield.shieldEffect, LogicPos.ToVector2);
            Break();
            return true;
        }
        return false;
    }

    private void Fly(Fix64 dt)
    {
        FixVector2 dir = (FixVector2)initDir;
        Fix64 share = (Fix64)flyTickTime / (Fix64)flyDuration;
        if (curveMotion)
            dir = CommonHelper.RotateToDir((float)(Fix64)angleCurve.At((float)share) * maxAngle, initDir);
        curSpeed = speed;
        if (curveSpeed)
        {
            curCurveSpeed = speedCurve.At((float)share);
            curSpeed = curCurveSpeed * speed;
        }
        LogicPos += dir * curSpeed * dt;
        AimDrawing(dir, share);
        flyTickTime = (float)((Fix64)flyTickTime + dt);

        var target = traceSelf ? holder.Alive() : followTarget.Alive();
        if (target is null || (!traceSelf && target.IsDead) || traceStartTime > flyTickTime)
            return;
        FixVector2 way = (target.LogicPos - LogicPos).normalized;
        // On the very spot of its target it keeps its way.
        if (way == FixVector2.zero)
            return;
        Rotate(curveMotion ? dir : way);
        initDir = way.ToVector2;
    }

    private void Rest(Fix64 dt)
    {
        RestDrawing();
        if (!patrol)
        {
            curSpeed = 0;
            return;
        }
        if (patrolStayTickTime < patrolStayDuration)
        {
            patrolStayTickTime = (float)((Fix64)patrolStayTickTime + dt);
            return;
        }
        flyTickTime = patrolStayTickTime = 0;
    }
}
