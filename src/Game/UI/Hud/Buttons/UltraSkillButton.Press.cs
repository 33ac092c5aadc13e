/*
 * Turns touches into game commands. OnPointerDown and OnPointerUp follow the finger for the
 * description and the refusal hint, while OnButtonPress, OnDragImpl and OnButtonUp show the marks,
 * note an aim and then cancel or call Launch, which chooses between card, attack and skill. Click
 * takes the same path without a finger. The fields pressTime, tipsShowing and tipsShowed decide in
 * OnUpdate when the description opens, and a release while it is open sends nothing.
 */
namespace ZyQ;

/// <summary>Pressing, aiming and letting go; a release sends one command.</summary>
public partial class UltraSkillButton
{
    /// <summary>A skill for a place may go off without an automatic target.</summary>
    public bool canReleaseSelectPositionSkill;

    public bool draged;

    /// <summary>Real time of the press; none without one.</summary>
    public double? pressTime;

    /// <summary>The skill's description is open, and was opened during this press.</summary>
    public bool tipsShowing, tipsShowed;

    /// <summary>
    /// While a follow-up window is open, a common skill has no description to offer; a skill
    /// without a prefab isn't held back by that.
    /// </summary>
    public bool SkillTipsAvailable =>
        !IsAttack && !isPressCharging && (linkedAt is null || SkillManager.GetSkillPrefab(skillResId).Alive() is not { } skill || !skill.IsCommonSkill());

    /// <summary>The press did nothing. A press that used the skill makes it unusable too, and needs no explanation.</summary>
    private bool isRefused;

    /// <summary>Ready, as far as the player can tell from the button.</summary>
    private bool LooksReady => IsSuperSkill ? Me.Alive()?.IsSuperUltraReady() ?? false : !isCDStarted;

    public override void OnPointerDown()
    {
        // Reads pressed as it stands, so a press that took effect must have set it before this
        // call.
        isRefused = !pressed;
        // Its key may be held already.
        CloseTips();
        tipsShowed = false;
        pressTime = Clock.RealTime;
    }

    public override void OnPointerUp()
    {
        // CanUse is asked again at the release: if the cooldown ended under the finger, there is
        // nothing left to explain.
        if (Me.Alive() is { IsAlive: true, IsInUnusualState: false } me && isRefused && !string.IsNullOrEmpty(skillResId) && !CanUse())
            ExplainRefusal(me);
        CloseTips();
        pressTime = null;
    }

    public override void OnButtonPress(Vec2 pressPos)
    {
        if (!enableSkill)
            return;
        var skill = SkillManager.GetSkillPrefab(skillResId);
        if (skill.HasPressChargeSkill())
            StartCharge(skill);
        else if (skill.HasConditionTriggerSkill() && triggerStarted)
            return;
        // A charging skill gets its marks as well; only a condition skill that is already waiting
        // returns without them.
        ShowMarks(pressPos);
    }

    /// <summary>Another button had the marks meanwhile.</summary>
    public void AimAgain()
    {
        ShowMarks(pressedAt);
        Aim();
    }

    public override void OnButtonUp(bool notCancel)
    {
        // With the description open the finger was reading, not casting. OnPointerUp closes it, so
        // this holds only if OnButtonUp comes first.
        if (!enableSkill || tipsShowing)
            return;
        var skill = SkillManager.GetSkillPrefab(skillResId);
        // Kept before the flag is cleared, since the cancel, the launch and shotWait below depend
        // on it.
        bool wasCharging = isPressCharging;
        isPressCharging = false;
        if (!notCancel)
        {
            if (wasCharging && skill.HasPressChargeSkill() && Me.Alive() is { IsAlive: true })
                GameLogicProcess.CancelPressChargeSkill();
            return;
        }
        if (skill.HasPressChargeSkill())
        {
            pressChargeTickTime = 0;
            // PressChargeOver has ended this charge already, so the release has no shot to send.
            if (!wasCharging)
                return;
        }
        // Without a target, a drag or a Click there is no place to cast at, so the player gets a
        // hint instead. Cards are exempt.
        if (!IsSkillCard && skill.castType == SkillBase.CastType.SelectPosition && !canReleaseSelectPositionSkill && !Slot.hasTargetOnSkillPress)
        {
            UIBattle.Ins.ShowAimHint();
            return;
        }
        Launch(skill);
        // Zero also drops the count left by an earlier charged shot.
        shotWait = wasCharging ? LongestWait : 0;
    }

    public override void OnDragImpl(PointerEvent e)
    {
        // A limit of 20 at a screen scale of 1.5 asks for a move of more than 30. A button that
        // isn't ready keeps its description open during a drag.
        if (LooksReady && (e.Position - e.PressPosition).Length > DataManager.Constant.ShowSkillTipsRadius * Slot.ScreenScale)
        {
            CloseTips();
            // Set after CloseTips, which may clear it; otherwise OnUpdate would open the
            // description again under the same finger.
            tipsShowed = true;
        }
        if (pressed)
            draged = canReleaseSelectPositionSkill = true;
    }

    public override bool CanUse()
    {
        if (!enableSkill || Me.Alive() is not { } me)
            return false;
        // A card is not asked for its availability; a bound card and a hero in his usual state are
        // enough.
        return type switch
        {
            SkillButtonType.SkillCard => !me.IsInUnusualState && !string.IsNullOrEmpty(skillResId),
            SkillButtonType.Attack => !me.IsAttackInCD() && me.IsSkillAvailable(skillResId),
            _ => me.IsSkillAvailable(skillResId),
        };
    }

    protected override void OnUpdate()
    {
        if (pressTime is { } begun && !tipsShowing && !tipsShowed && Clock.RealTime - begun >= DataManager.Constant.ShowSkillTipsTime && SkillTipsAvailable)
            OpenTips();
        if (enableSkill && pressed && isPressCharging)
            ShowCharge();
    }

    public virtual void OnBeginDrag(PointerEvent e) => canReleaseSelectPositionSkill = false;

    public virtual void OnEndDrag(PointerEvent e)
    {
        // OnButtonUp and Launch read these flags, so the release has to be handled before, or an
        // aimed drag would count as a tap.
        canReleaseSelectPositionSkill = draged = false;
        CloseTips();
    }

    /// <summary>A tap without aiming.</summary>
    public void Click()
    {
        // Lets a skill for a place pass the target check in OnButtonUp; it is taken back at the
        // end so that the next real press is checked again.
        canReleaseSelectPositionSkill = true;
        OnButtonPress(Vec2.Zero);
        OnButtonUp(true);
        Slot.OnResetSkillButton();
        canReleaseSelectPositionSkill = false;
    }

    private void ShowMarks(Vec2 pressPos)
    {
        Slot.curCircleRange = IsAttack ? Slot.attackCircleRange : Slot.skillCircleRange;
        base.OnButtonPress(pressPos);
    }

    private void Launch(SkillBase skill)
    {
        var skillPos = Slot.OnPostLaunchSkill(skillResId, out var skillDir);
        if (IsSkillCard && Me.Alive() is { IsInUnusualState: false })
        {
            GameLogicProcess.UseSkillCard(skillId, skillPos, skillDir);
            return;
        }
        if (IsAttack)
        {
            // Only a tap may chase. Chase returns true when it struck a crate or is walking to a
            // foe, and an attack on top would be a second command.
            if (!draged && Me.Alive() is { } me && Chase(me, skill))
                return;
            // Without an aim the attack picks its own direction.
            bool isAimed = Slot.hasTargetOnSkillPress || draged || !skill.IsDirectionCastType;
            GameLogicProcess.Attack(skillPos, isAimed ? skillDir : Vec2.Zero);
            return;
        }
        bool isQueued = GameLogicProcess.UseSkill(skillId, skillPos, skillDir);
        // While this is true, OnButtonPress shows no marks for the skill; InnerInit clears it.
        if (skill.HasConditionTriggerSkill())
            triggerStarted = isQueued;
    }

    private void ExplainRefusal(Player me)
    {
        // Only a cooldown or a super skill that isn't full is explained; the attack never is.
        if (IsSuperSkill ? me.IsSuperUltraReady() : IsAttack || !me.IsSkillInCD(skillResId))
            return;
        UIBattle.Ins.OnShowSkillCoolingHint(IsSuperSkill);
        (IsSuperSkill ? rim : DC_Text_CountDown.Get<Animator>()).Alive()?.Play("refused");
    }

    private void OpenTips()
    {
        // Set before the screens are looked up, so that without them OnUpdate doesn't try again in
        // each frame.
        tipsShowing = tipsShowed = true;
        if (UIManager.Ins.Alive() is not { } screens)
            return;
        screens.SetFsmVariableValue(UIManager.SkillInfoMachine, "skillId", skillId);
        screens.SetFsmVariableValue(UIManager.SkillInfoMachine, "curSelectedSkillObj", Object);
        screens.SendEvent(UIManager.SkillInfoMachine, "ShowSkillInfoEvent");
    }

    private void CloseTips()
    {
        if (!tipsShowing)
            return;
        // With tipsShowed cleared too, a finger that stays down can open the description again,
        // unless the caller clears pressTime or sets the flag.
        tipsShowing = tipsShowed = false;
        UIManager.Ins.Alive()?.SendEvent(UIManager.SkillInfoMachine, "CloseSkillInfoEvent");
    }
}
