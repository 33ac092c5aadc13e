namespace ZyQ;

/// <summary>The skill buttons, the slot that aims them, and the hints above them.</summary>
public partial class UIBattle
{
    [Authored] public UiRect SKILL_Slot;

    /// <summary>The area within which the player may shift the skill slot.</summary>
    [Authored] public Image range;

    [Authored] public UltraSkillButton[] fixedSkillButtons;
    [Authored] public UltraSkillButton[] skillCardButtons;
    [Authored] public UltraSkillButton attackButton;

    /// <summary>The picture of a button without a skill.</summary>
    [Authored] public Sprite emptySkillIcon;

    /// <summary>Lies over the skill buttons while the main player's sight is taken.</summary>
    [Authored] public SceneObject skillMask;

    [Authored] public Animator skillCoolingHint, superSkillNotCanUseHint, skillCardLimitHint, skillCardHaveHint;

    public SkillSlot skillSlot;

    /// <summary>The skill for which the hint about full card slots was shown last.</summary>
    public SkillBase skillLimit;

    protected float SkillSlotOffset;

    private UltraSkillButton[] AllSkillButtons => [.. fixedSkillButtons, .. skillCardButtons, attackButton];

    public bool CanMoveSkillIndicator
    {
        get => skillSlot.CanMoveSkillIndicator;
        set => skillSlot.CanMoveSkillIndicator = value;
    }

    public void InitSkillSlot() => skillSlot.Alive()?.Init();

    public void ResetSkillSlotLayout() => skillSlot.SetActive(true);

    public void OnChangeSkillSlotOffset()
    {
        float free = range.Rect.Rect.Width - SKILL_Slot.Rect.Width;
        // They stand in the corner: farther to the right is no screen.
        float setting = MathF.Min(GameManager.Ins.Alive()?.SkillRouletteOffset ?? 0, 0);
        SKILL_Slot.LocalPosition = new Vec3(free * 0.5f * (setting / 50) + SkillSlotOffset, SKILL_Slot.LocalPosition.Y, 0);
    }

    public void InitMainPlayerAttackButton()
    {
        attackButton.type = SkillButtonType.Attack;
        if (Me.Alive() is { commonAttackSkills.Length: > 0 } me)
            attackButton.Init(me.commonAttackSkills[0]);
    }

    public void isShowUnavailable(bool isShow)
    {
        foreach (var button in fixedSkillButtons)
            button.isShowUnavailable(isShow);
        foreach (var button in skillCardButtons)
            button.isShowUnavailable(isShow);
        attackButton.isShowUnavailable(isShow);
    }

    /// <summary>Fixed buttons come before card buttons.</summary>
    public UltraSkillButton GetFixedSkillButton(string skillResId) => Find(fixedSkillButtons, skillResId).Alive() ?? Find(skillCardButtons, skillResId);

    public bool IsPressedFixedSkillButton(string skillResId) => IsPressed(fixedSkillButtons, skillResId) || IsPressed(skillCardButtons, skillResId);

    public void OnShowSkillCoolingHint(bool isSuperSkill)
    {
        BattleSounds.Ins.Alive()?.Denied();
        var (hint, other) = isSuperSkill ? (superSkillNotCanUseHint, skillCoolingHint) : (skillCoolingHint, superSkillNotCanUseHint);
        if (CommonHelper.IsAnimatorPlaying(skillCardLimitHint) || CommonHelper.IsAnimatorPlaying(hint))
            return;
        other.SetActive(false);
        Replay(hint);
    }

    public void OnAddSkillCardHint(bool isSkillCardLimit, SkillBase skill)
    {
        if (!isSkillCardLimit || ReferenceEquals(skill, skillLimit) || CommonHelper.IsAnimatorPlaying(skillCardLimitHint))
            return;
        skillCoolingHint.SetActive(false);
        superSkillNotCanUseHint.SetActive(false);
        skillLimit = skill;
        Replay(skillCardLimitHint);
    }

    public void EnableSkillButton(int buttonIdx, bool enable)
    {
    }

    public void ClearBattleBuffIcons()
    {
    }

    /// <summary>Who strikes while he aims a skill sees its marks again.</summary>
    public void AimHeldButton()
    {
        foreach (var button in AllSkillButtons)
        {
            if (button.pressed)
                button.AimAgain();
        }
    }

    private void InitSkillButtons()
    {
        var skills = Me.Alive()?.skills ?? [];
        for (int i = 0; i < fixedSkillButtons.Length; i++)
            fixedSkillButtons[i].Init(i < skills.Length ? skills[i] : "");
        foreach (var button in skillCardButtons)
        {
            button.Init("");
            button.type = SkillButtonType.SkillCard;
        }
        InitMainPlayerAttackButton();
        // The last match may have ended while a follow-up waited, which needs no marks.
        foreach (var button in AllSkillButtons)
            button.ShowIndicator(true);
    }

    /// <summary>A finger that stays down over a death would use its skill unseen when the hero is back.</summary>
    private void LetGoOfButtons()
    {
        foreach (var button in AllSkillButtons)
            button.pressed = button.isPressCharging = false;
    }

    private static UltraSkillButton Find(UltraSkillButton[] buttons, string skillResId)
    {
        foreach (var button in buttons)
        {
            if (button.skillResId == skillResId)
                return button;
        }
        return null;
    }

    private static bool IsPressed(UltraSkillButton[] buttons, string skillResId)
    {
        foreach (var button in buttons)
        {
            if (button.pressed && button.skillResId == skillResId)
                return true;
        }
        return false;
    }
}
