using ZyQBase;

namespace ZyQ;

/// <summary>Pressing, aiming and letting go; a release sends one command.</summary>
public partial class UltraSkillButton
{
    /// <summary>A skill for a place may go off without an automatic target.</summary>
    public bool canReleaseSelectPositionSkill;

    public bool draged;

    /// <summary>Real time of the press, 0 without one.</summary>
    public float pressTime;

    /// <summary>The skill's description is open, and was opened during this press.</summary>
    public bool tipsShowing, tipsShowed;

    public bool SkillTipsAvailable => default /*shape*/;

    public override void OnPointerDown() { /*shape*/ }

    public override void OnPointerUp() { /*shape*/ }

    public override void OnButtonPress(Vec2 pressPos) { /*shape*/ }

    public override void OnButtonUp(bool notCancel) { /*shape*/ }

    public override void OnDragImpl(PointerEvent e) { /*shape*/ }

    public override bool CanUse() => default /*shape*/;

    protected override void OnUpdate() { /*shape*/ }

    public virtual void OnBeginDrag(PointerEvent e) => canReleaseSelectPositionSkill = false;

    public virtual void OnEndDrag(PointerEvent e) { /*shape*/ }

    /// <summary>A tap without aiming.</summary>
    public void Click() { /*shape*/ }
}
