using ZyQBase;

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

    public bool CanMoveSkillIndicator
    {
        get => skillSlot.CanMoveSkillIndicator;
        set => skillSlot.CanMoveSkillIndicator = value;
    }

    public void InitSkillSlot() { /*shape*/ }

    public void ResetSkillSlotLayout() { /*shape*/ }

    public void OnChangeSkillSlotOffset() { /*shape*/ }

    public void InitMainPlayerAttackButton() { /*shape*/ }

    public void isShowUnavailable(bool isShow) { /*shape*/ }

    /// <summary>Fixed buttons come before card buttons.</summary>
    public UltraSkillButton GetFixedSkillButton(string skillResId) => default /*shape*/;

    public bool IsPressedFixedSkillButton(string skillResId) => default /*shape*/;

    public void OnShowSkillCoolingHint(bool isSuperSkill) { /*shape*/ }

    public void OnAddSkillCardHint(bool isSkillCardLimit, SkillBase skill) { /*shape*/ }

    public void EnableSkillButton(int buttonIdx, bool enable) { }

    public void ClearBattleBuffIcons() { }
}
