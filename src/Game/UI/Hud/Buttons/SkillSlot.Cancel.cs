/*
 * Brings up the cancel button during a long aim, tells whether the finger is on it and colours the
 * marks to match. OnUpdateCancelArea does this on the press and on each drag that passes the
 * button's threshold. The button is hidden by moving it away, so its position is also its state.
 */
namespace ZyQ;

/// <summary>The cancel button, which comes up after some time of aiming.</summary>
public partial class SkillSlot
{
    [Authored] public float cancelSkillTime = 0.5f;
    [Authored] public UiRect skillCancelBtn;

    /// <summary>Blue while the finger is elsewhere, red while it is on the button.</summary>
    [Authored] public Sprite skill_CancelBlue, skill_CancelRed;

    [Authored] public Color skillIndicatorCanvelColor = new(1, 0, 0);

    /// <summary>The marks show their own colours.</summary>
    protected bool colorFlag = true;

    protected float curCancelSkillTime;

    /// <summary>The button counts as shown while it is exactly here.</summary>
    protected FixVector2 skillCancelBtnOrigPos;

    private static bool CanCancel => GameManager.Ins.Alive() is { enableCancelSkill: true };

    public bool OnUpdateCancelArea(string skillResId, FixVector2 pos)
    {
        curCancelSkillTime += Clock.FrameTime;
        // The time grows by one frame for each call, not by itself, and starts from 0 at each
        // press.
        if (!IsSkillCancelBtnShow() && curCancelSkillTime >= cancelSkillTime && Me.Alive() is { } me && me.IsSkillAvailable(skillResId))
        {
            curCancelSkillTime = 0;
            ShowSkillCancelBtn(true, pos);
        }
        bool isOnButton = IsInCancelRect(pos.ToVector2);
        // colorFlag is true while the marks have their own colours, so the two values differ when
        // the colours already fit. Only a finger that has just crossed the button's edge gets past
        // this.
        if (!IsSkillCancelBtnShow() || isOnButton != colorFlag)
            return isOnButton;
        if (isOnButton)
            ShowCancelColor();
        else
            ResetRenderers();
        ShowSkillCancelBtn(true, pos);
        return isOnButton;
    }

    public bool IsInCancelRect(Vec2 screenPos) => CanCancel && skillCancelBtn.ContainsScreen(screenPos, null);

    public void ShowSkillCancelBtn(bool isShow, FixVector2 pos)
    {
        if (!CanCancel)
            return;
        skillCancelBtn.Anchored = (isShow ? skillCancelBtnOrigPos : Common.InvisiblePos).ToVector2;
        // The sprite is chosen after the move, because the hit test uses the place where the
        // button stands now.
        if (isShow)
            skillCancelBtn.Get<Image>().Sprite = IsInCancelRect(pos.ToVector2) ? skill_CancelRed : skill_CancelBlue;
    }

    public bool IsSkillCancelBtnShow() => (FixVector2)skillCancelBtn.Anchored == skillCancelBtnOrigPos;

    private void ShowCancelColor()
    {
        colorFlag = false;
        Paint(curSkillIndicator, skillIndicatorCanvelColor);
        Paint(curCircleRange, skillIndicatorCanvelColor);
        Skill_Touch_BG_Image.Color = skillIndicatorCanvelColor;
    }
}
