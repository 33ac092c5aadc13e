using ZyQBase;

namespace ZyQ;

/// <summary>The stick on the screen. It knows nothing of the battle; others listen to it.</summary>
public class MyJoystick : Component, IBeginDrag, IEndDrag, IDrag, IPointerDown, IPointerUp
{
    public delegate void OnMoveHandler(Vec2 direction, Vec2 delta);
    public delegate void OnMoveEndHandler();
    public delegate void OnClickHandler(Vec2 screenPos);

    /// <summary>The knob.</summary>
    [Authored] public UiRect content;

    /// <summary>The base.</summary>
    [Authored] public UiRect bg;

    /// <summary>Inside this ring the stick reports a stop.</summary>
    [Authored] public UiRect stopBg;

    /// <summary>The area in which a floating base may be placed.</summary>
    [Authored] public UiRect joyrect;

    /// <summary>The whole touch area.</summary>
    [Authored] public UiRect fbackground;

    [Authored] public float defaultAlpha = 0.5f;
    [Authored] public float pressBgAlpha = 1;
    [Authored] public float pressContentAlpha = 1;

    /// <summary>The longest tap that counts as a click, in seconds of real time.</summary>
    [Authored] public float clickTime = 0.3f;

    /// <summary>The direction reported last.</summary>
    public Vec2 curDir;

    protected float mRadius, mStopRadius;
    protected Image joystickImage, bgImage, contentImage;
    protected Vec2 pressPos;
    protected float pressDownTime;
    protected bool draging;
    protected float defaultjoyrectoffset, defaultjoyrectoffsety;

    /// <summary>Game time at which a drag began, 0 without one.</summary>
    protected float invokeTime;

    public event OnMoveHandler onMove;
    public event OnMoveEndHandler onMoveEnd;
    public event OnClickHandler onClick;

    protected override void OnStart() { /*shape*/ }

    protected override void OnDeactivated() { /*shape*/ }

    public virtual void OnBeginDrag(PointerEvent e) { /*shape*/ }

    public virtual void OnEndDrag(PointerEvent e) => onMoveEnd?.Invoke() /*shape*/;

    public virtual void OnDrag(PointerEvent e) => onMove?.Invoke(curDir, e.Delta) /*shape*/;

    public virtual void OnPointerDown(PointerEvent e) { /*shape*/ }

    public virtual void OnPointerUp(PointerEvent e) => onClick?.Invoke(e.Position) /*shape*/;

    public void SetDefaultAlpha() { /*shape*/ }

    /// <summary>Applies the player's settings for the stick's place.</summary>
    public void OnChangeOffset() { /*shape*/ }

    /// <summary>Applies the setting of a fixed or a floating base.</summary>
    public void PermanentPosition() { /*shape*/ }

    /// <summary>Where the base goes for a drag that takes hold here.</summary>
    public Vec2 getpos(Vec2 curr) => default /*shape*/;

    public void Show(bool show) { /*shape*/ }
}
