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

    /// <summary>Where the finger went down.</summary>
    protected Vec2 pressedAt;

    private Vec2 draggedTo;

    public bool Pressed => pressed;

    protected static Player Me => GameManager.Ins.Alive()?.mainPlayer.Alive();

    protected static SkillSlot Slot => UIBattle.Ins.Alive()?.skillSlot.Alive();

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (Me.Alive() is { IsAlive: true } me && !string.IsNullOrEmpty(skillResId))
        {
            if (CanUse())
            {
                pressed = true;
                pressedAt = draggedTo = e.Position;
                OnButtonPress(e.Position);
            }
            else if (!me.SkillMpEnough(skillResId))
            {
                me.mpBar?.PlayNotEnoughAnim();
            }
        }
        OnPointerDown();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (pressed)
            LetGo(Me.Alive() is { IsAlive: true } && !Slot.IsInCancelRect(e.Position));
        OnPointerUp();
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (pressed && CanUse() && e.Delta.Length > DataManager.Constant.SkillMoveThreshold * Slot.ScreenScale)
        {
            draggedTo = e.Position;
            Aim();
        }
        OnDragImpl(e);
    }

    public abstract void OnPointerDown();

    public abstract void OnPointerUp();

    public virtual void OnButtonPress(Vec2 pressPos)
    {
        if (!isShowIndicator)
            return;
        Slot.OnSkillButtonPress(skillResId, (FixVector2)pressPos);
        Slot.ShowTouch(pressPos);
    }

    /// <summary>False when the finger left on the cancel button or the player died.</summary>
    public abstract void OnButtonUp(bool notCancel);

    public abstract void OnDragImpl(PointerEvent e);

    public abstract bool CanUse();

    protected abstract override void OnUpdate();

    /// <summary>Whoever turns to another window lets go of keys and fingers there, and means nothing by it.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused && pressed)
            LetGo(notCancel: false);
    }

    public void ShowIndicator(bool show) => isShowIndicator = show;

    private void LetGo(bool notCancel)
    {
        pressed = false;
        OnButtonUp(notCancel);
        Slot.OnResetSkillButton();
        UIBattle.Ins.AimHeldButton();
    }

    protected void Aim()
    {
        var drag = (draggedTo - pressedAt) / Slot.ScreenScale;
        float share = Slot.MoveTouch(drag);
        bool aimsDirection = SkillManager.GetSkillPrefab(skillResId).Alive() is { IsDirectionCastType: true };
        if (drag.Length > (aimsDirection ? DataManager.Constant.DirectionSkillInvalidRadius : 0))
            Slot.OnUpdateSkillButton(skillResId, (FixVector2)draggedTo, (FixVector2)pressedAt, share);
    }
}
