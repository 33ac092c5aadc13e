using ZyQBase;

namespace ZyQ;

/// <summary>Draws what a held skill button aims at. Its marks are scaled as if they covered a radius of 100.</summary>
public partial class SkillSlot : Component
{
    /// <summary>The ring under the finger, and the knob in it.</summary>
    [Authored] public UiRect Skill_Touch_BG, Skill_Touch_Arrow;

    public Image Skill_Touch_BG_Image;

    /// <summary>The aimed direction, which a release sends.</summary>
    public Vec2 curSkillDir;

    protected bool canMoveSkillIndicator = true;

    public bool CanMoveSkillIndicator
    {
        get => canMoveSkillIndicator;
        set => canMoveSkillIndicator = value;
    }

    public void Create() { /*shape*/ }

    public void Init() { /*shape*/ }

    public void OnSkillButtonPress(string skillResId, FixVector2 pos) { /*shape*/ }

    /// <summary>Whether the finger is on the cancel button.</summary>
    public bool OnUpdateSkillButton(string skillResId, FixVector2 pos, FixVector2 pressPos, float skillJoystickDistRate) => default /*shape*/;

    public void OnResetSkillButton() { /*shape*/ }

    /// <summary>The place and the direction that a release sends.</summary>
    public Vec2 OnPostLaunchSkill(string curSkillID, out Vec2 skillDir)
    {
        skillDir = curSkillDir;
        return default /*shape*/;
    }

    protected override void OnLateUpdate() { /*shape*/ }
}
