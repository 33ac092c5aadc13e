namespace ZyQ;

/// <summary>A shot that pulls its hero to the point it reaches.</summary>
public class SkillChainDash : SkillBullet
{
    /// <summary>Plays where the shot stops.</summary>
    [Authored, TemplateName] public string stopEffectResId;
    /// <summary>Units a second by which it pulls its hero.</summary>
    [Authored] public float dashInitSpeed;
    /// <summary>Seconds that he stands still on arrival.</summary>
    [Authored] public float dashFinishedStayDuration;
    /// <summary>Walls in between don't hold him up, if he can stand behind them.</summary>
    [Authored] public bool isThroughObstacle = true;
    /// <summary>Seconds between the hit and the pull.</summary>
    [Authored] public float dashDelayTime;
    /// <summary>What he does meanwhile.</summary>
    [Authored, ClipName] public string dashAnim;
    /// <summary>So far from the end his trail of after-images stops.</summary>
    [Authored] public float maxSpawnGhostShadowOffset;
    /// <summary>Pulls also when the shot has hit nobody.</summary>
    [Authored] public bool isDashNoHitTarget = true;
    public PlayerBase player;
    public GhostShadowEffect ghostShadowEffectConfig;
    public GhostShadowEffect ghostShadowEffect;
    public bool isBeginDashed;

    public void StopFlyAndBeginDash()
    {
        flyTickTime = flyDuration;
        logicObject.On = false;
        BeginDash();
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog("SkillChainDash->:isBeginDashed" + isBeginDashed);
        base.WriteLogicLog();
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(isBeginDashed);
    }

    /// <summary>Whoever stops the chain is still hit by it.</summary>
    protected override bool OnCollideActor(AnimActorBase actor)
    {
        if (!ReferenceEquals(actor, holder) && (actor.camp != camp) == (castTargetType == CastTargetType.Enemy))
            StopFlyAndBeginDash();
        return base.OnCollideActor(actor);
    }

    protected override void InitSkillImpl()
    {
        isAttackDestroy = false;
        isBeginDashed = false;
        player = HeldBy<PlayerBase>();
        base.InitSkillImpl();
    }

    protected override void TickImpl()
    {
        if (isBeginDashed && !player.IsDashing())
        {
            Break();
            return;
        }
        if (!isBeginDashed && isDashNoHitTarget && flyTickTime >= flyDuration)
            BeginDash();
        base.TickImpl();
    }

    protected override void UnitSkillImpl()
    {
        DashTrail.End(ref ghostShadowEffect);
        player = null;
        base.UnitSkillImpl();
    }

    private void BeginDash()
    {
        if (isBeginDashed)
            return;
        isBeginDashed = true;
        ObjectPool.CreateParticleEffectInMainPlayerView(stopEffectResId, LogicPos.ToVector2);
        ghostShadowEffect = DashTrail.Begin(this, ref ghostShadowEffectConfig, player);
        var dash = new DashOrder
        {
            speed = dashInitSpeed,
            maxDistance = FixVector2.Distance(player.LogicPos, LogicPos),
            trailRest = maxSpawnGhostShadowOffset,
            target = LogicPos,
            trail = ghostShadowEffect,
            delay = (Fix64)dashDelayTime,
            keepsSkills = canCacheSkill,
            stay = dashFinishedStayDuration,
            isThroughObstacle = isThroughObstacle,
        };
        if (dash.Send(player.fsm, HeroState.Dash) && !string.IsNullOrEmpty(dashAnim))
            player.PlaySkillAnim(dashAnim);
    }
}
