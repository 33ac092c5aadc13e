using ZyQBase;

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

    public bool OnUpdateCancelArea(string skillResId, FixVector2 pos) => default /*shape*/;

    public bool IsInCancelRect(Vec2 screenPos) => default /*shape*/;

    public void ShowSkillCancelBtn(bool isShow, FixVector2 pos) { /*shape*/ }

    public bool IsSkillCancelBtnShow() => default /*shape*/;
}
