using ZyQBase;

namespace ZyQ;

public enum SkillButtonType
{
    Attack = 0,
    Skill = 1,
    SuperSkill = 2,
    SkillCard = 3,
}

/// <summary>A button that aims while it is held and acts when it is let go.</summary>
public abstract class SkillButtonBase : Component, IPointerDown, IPointerUp, IDrag
{
    /// <summary>The skill's number in the tables.</summary>
    public int skillId;

    public bool pressed;

    /// <summary>Empty while the button has no skill.</summary>
    public string skillResId = "";

    public bool isShowIndicator = true;

    public bool Pressed => pressed;

    public virtual void OnPointerDown(PointerEvent e) { /*shape*/ }

    public virtual void OnPointerUp(PointerEvent e) { /*shape*/ }

    public virtual void OnDrag(PointerEvent e) { /*shape*/ }

    public abstract void OnPointerDown();

    public abstract void OnPointerUp();

    public virtual void OnButtonPress(Vec2 pressPos) { /*shape*/ }

    /// <summary>False when the finger left on the cancel button or the player died.</summary>
    public abstract void OnButtonUp(bool notCancel);

    public abstract void OnDragImpl(PointerEvent e);

    public abstract bool CanUse();

    protected abstract override void OnUpdate();

    public void ShowIndicator(bool show) => isShowIndicator = show;
}
