/*
 * Sends the hero into a dash when the skill starts and looks for hits along his way. InitSkillImpl
 * hands a DashOrder to his state machine; TickImpl then draws a line from his last position to the
 * present one and gives what it meets to OnCollision, or to StopAtFirstEnemy if isAttackDestroy is
 * set. holderPreFrameLogicPos joins the line of one step to that of the next. UnitSkillImpl ends
 * the trail and clears player, so nothing may use the hero after the life has ended.
 */
namespace ZyQ;

/// <summary>The hero dashes at once and hits what it passes through.</summary>
public class SkillDash : SkillAOE
{
    /// <summary>Units a second; below zero he dashes backwards.</summary>
    [Authored] public float dashInitSpeed;
    [Authored] public float maxDashDistance;
    /// <summary>Seconds that the hero stands still on arrival.</summary>
    [Authored] public float dashFinishedStayDuration;
    /// <summary>Walls in between don't hold him up, if he can stand behind them.</summary>
    [Authored] public bool isThroughObstacle = true;
    /// <summary>So far from the end his trail of after-images stops.</summary>
    [Authored] public float maxSpawnGhostShadowOffset;
    /// <summary>Touched actors are dragged along.</summary>
    [Authored] public bool canStick;
    public PlayerBase player;
    public GhostShadowEffect ghostShadowEffectConfig;
    public GhostShadowEffect ghostShadowEffect;
    public Vec2 holderPreFrameLogicPos;

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(holderPreFrameLogicPos);
    }

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor)
    {
        // Dragging needs a dash that goes on, so isAttackDestroy, which stops it at the first
        // enemy, rules it out. Actors without a state machine are not dragged but still reach the
        // base method.
        if (canStick && !isAttackDestroy && actor is MoveableAnimActor { fsmInterface: { } states })
            states.ChangeState(HeroState.SufferDash, [player]);
        base.OnTriggerEnter2DImpl(actor);
    }

    protected override void InitSkillImpl()
    {
        // Used without a check from here on, so the holder must be a PlayerBase.
        player = HeldBy<PlayerBase>();
        ghostShadowEffect = DashTrail.Begin(this, ref ghostShadowEffectConfig, player);
        bool isRooted = player.GetIsNoMove();
        // A rooted hero gets the order too, but with speed and distance 0. The target lies 1000
        // units along initDir and so gives the direction, while maxDashDistance is passed on its
        // own.
        var dash = new DashOrder
        {
            speed = isRooted ? 0 : dashInitSpeed,
            maxDistance = isRooted ? Fix64.Zero : (Fix64)maxDashDistance,
            trailRest = maxSpawnGhostShadowOffset,
            target = (FixVector2)(player.LogicPos + (FixVector2)initDir * 1000).ToVector2,
            trail = ghostShadowEffect,
            delay = GameTime.deltaTime,
            keepsSkills = canCacheSkill,
            stay = dashFinishedStayDuration,
            isThroughObstacle = isThroughObstacle,
        };
        dash.Send(player.fsm, HeroState.Dash);
        holderPreFrameLogicPos = player.LogicPos.ToVector2;
        logicObject.On = false;
        base.InitSkillImpl();
    }

    protected override void TickImpl()
    {
        int life = lifeNumber;
        base.TickImpl();
        // The base step may end the skill, and player is null after that.
        if (IsEnded(life))
            return;
        UpdateAttackDelayDuration();
        if (IsLogicObjectActive())
        {
            // The line covers the whole step, so that a fast hero doesn't jump over anybody: at 40
            // units a second and steps of 0.05 seconds he moves 2 units at a time.
            Vec2 from = holderPreFrameLogicPos;
            Vec2 to = player.LogicPos.ToVector2;
            int count = LogicWorld.Line(from.X, from.Y, to.X, to.Y, contactFilter, HitArray);
            if (isAttackDestroy)
                StopAtFirstEnemy(count);
            else
                OnCollision(count);
            // A hit may have ended the skill as well, and the position below is read from player.
            if (IsEnded(life))
                return;
        }
        holderPreFrameLogicPos = player.LogicPos.ToVector2;
    }

    protected override void UnitSkillImpl()
    {
        DashTrail.End(ref ghostShadowEffect);
        player = null;
        base.UnitSkillImpl();
    }

    private void StopAtFirstEnemy(int count)
    {
        for (int i = 0; i < count; i++)
        {
            // The dead, the hero himself and his own camp are passed over; the first other entry
            // in HitArray ends the search.
            if (ActorOf(HitArray[i]) is not { IsAlive: true } actor || ReferenceEquals(actor, player) || actor.camp == camp)
                continue;
            FixVector2 point = (FixVector2)HitArray[i].Point;
            FixVector2 back = ((FixVector2)holderPreFrameLogicPos - player.LogicPos).normalized;
            player.TransitionIdle();
            player.LogicPos = point - back * player.collisionRadius;
            // Comes last, since the hit may end the skill and clear player.
            OnTriggerEnter2DManual(actor);
            return;
        }
    }
}
