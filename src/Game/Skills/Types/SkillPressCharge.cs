/*
 * Starts with LaunchImpl, which gives the hero his charging poses and listens for two events. The
 * charge ends when he casts the charged skill, when he cancels, or when TickImpl finds him unable
 * to go on. Two measures run side by side: nextChargeRate feeds the display, while OnCast works
 * out the share that counts from startChargeTime. UnitSkillImpl takes back the listeners, poses
 * and display.
 */
namespace ZyQ;

/// <summary>Runs while the player holds the button of a chargeable skill, and measures the charge.</summary>
public partial class SkillPressCharge : SkillAOE
{
    /// <summary>The skill that is being charged.</summary>
    [Authored, TemplateName] public string upChargeSkillResId;
    /// <summary>How the hero stands and walks while he holds it.</summary>
    [Authored, ClipName] public string idleAnimName;
    [Authored, ClipName] public string walkAnimName;
    public Fix64 startChargeTime;
    public Player playerHolder;
    [NoState] public float nextChargeRate;

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            $"SkillPressCharge->:curChargeRate{curChargeRate}nextChargeRate{nextChargeRate}startChargeTime{startChargeTime}");
        base.WriteLogicLog();
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(startChargeTime);
    }

    protected override void LaunchImpl()
    {
        playerHolder = HeldBy<Player>();
        startChargeTime = GameTime.timef;
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_HERO_USE_SKILL, OnCast);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_CANCEL_PRESS_CHARGE_SKILL, OnCancel);
        curChargeRate = nextChargeRate = 0;
        playerHolder.customIdleAnim = idleAnimName;
        playerHolder.customWalkAnim = walkAnimName;
        // A hero who already stands would keep his old pose, so IDLE is played again to pick up
        // customIdleAnim.
        if (playerHolder.IsIdle())
            playerHolder.PlayAnim(ACTION.IDLE, false);
    }

    protected override void TickImpl()
    {
        // Measured against this skill's own duration, for display only; OnCast divides by the
        // pressChargeDuration of the charged skill.
        nextChargeRate = (float)(durationTickTime / (Fix64)duration);
        bool canHold = playerHolder.IsWalking() || playerHolder.IsIdle() || playerHolder.IsPathFinding();
        // Being barred from skills doesn't end the charge by itself: a hero who walks, stands or
        // follows a path may keep holding. An unusual state ends it in any case.
        if (playerHolder.IsInUnusualState || (!canHold && playerHolder.IsDisableUseSkill))
        {
            Break();
            return;
        }
        base.TickImpl();
    }

    protected override void UnitSkillImpl()
    {
        // The listeners go before the test for a living hero, or they would stay behind when he is
        // gone.
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_HERO_USE_SKILL, OnCast);
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_CANCEL_PRESS_CHARGE_SKILL, OnCancel);
        curChargeRate = nextChargeRate = 0;
        if (playerHolder.Alive() is not { } hero)
            return;
        hero.customIdleAnim = hero.customWalkAnim = null;
        if (hero.IsIdle())
            hero.PlayAnim(ACTION.IDLE, false);
        HideCharge(hero);
        playerHolder = null;
    }

    /// <summary>The charged skill leaves with what was gathered until now.</summary>
    private void OnCast(object[] p)
    {
        var cast = (SkillBase)p[0];
        // The event tells of other heroes' casts and other skills too, so both the holder and the
        // skill id must match.
        if (!ReferenceEquals(cast.holder, holder) || cast.skillResId != upChargeSkillResId)
            return;
        Fix64 full = (Fix64)cast.pressChargeDuration;
        // The share is capped at 1: with a full time of 2 seconds, 0.5 seconds give 0.25 and 3
        // seconds give 1. A full time of zero counts as fully charged and avoids the division.
        Fix64 share = full > Fix64.Zero ? Fix64Tools.Min(Fix64.One, (GameTime.timef - startChargeTime) / full) : Fix64.One;
        cast.ApplyPressChargeParams(share);
        Break();
    }

    private void OnCancel(object[] p)
    {
        if (ReferenceEquals(p[0], holder))
            Break();
    }
}
