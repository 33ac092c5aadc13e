namespace ZyQ;

/// <summary>The stick on the screen. It knows nothing of the battle; others listen to it. Keys steer by it, so it comes before them.</summary>
[UpdateOrder(-60)]
public class MyJoystick : Component, IBeginDrag, IEndDrag, IDrag, IPointerDown, IPointerUp
{
    /// <summary>Seconds of game time from the first movement until the stick takes hold.</summary>
    private const double HoldTime = 0.01;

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
    protected double pressDownTime;
    protected bool draging;
    protected float defaultjoyrectoffset, defaultjoyrectoffsety;

    /// <summary>Game time at which a drag began; none without one.</summary>
    protected double? invokeTime;

    /// <summary>Whose drag it is. The mouse lies on the stick's wide area, too, while a key walks.</summary>
    private int finger;

    private Vec2 fingerAt;
    private bool hasMoved;

    public event OnMoveHandler onMove;
    public event OnMoveEndHandler onMoveEnd;
    public event OnClickHandler onClick;

    /// <summary>How much of the stick can be seen; a faint one works as well.</summary>
    private float visible = 1;

    protected override void OnStart()
    {
        defaultjoyrectoffset = joyrect.LocalPosition.X;
        defaultjoyrectoffsety = joyrect.LocalPosition.Y;
        OnChangeOffset();
        mRadius = (bg.SizeDelta.X - content.SizeDelta.X) * 0.5f;
        mStopRadius = stopBg.SizeDelta.X * 0.5f;
        joystickImage = fbackground.Get<Image>();
        bgImage = bg.Get<Image>();
        contentImage = content.Get<Image>();
        Common.ShowUI(stopBg, false);
        stopBg.SetActive(true);
        SetDefaultAlpha();
        PermanentPosition();
    }

    /// <summary>
    /// A finger that rests is silent, but still steers: whoever was stunned, or comes back to life, walks on, and who meets a tree
    /// finds his way past it.
    /// </summary>
    protected override void OnUpdate()
    {
        if (invokeTime is not null && !hasMoved)
            Follow(Vec2.Zero);
        hasMoved = false;
    }

    /// <summary>The finger's end won't be heard any more, so a drag ends here.</summary>
    protected override void OnDeactivated()
    {
        if (invokeTime is not null)
            EndDrag();
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (invokeTime is null)
            (invokeTime, finger, fingerAt) = (Clock.GameTime, e.Id, e.Position);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (Steers(e))
            EndDrag();
    }

    public virtual void OnDrag(PointerEvent e)
    {
        // Another finger has let go: this one takes over.
        OnBeginDrag(e);
        if (!Steers(e))
            return;
        fingerAt = e.Position;
        hasMoved = true;
        Follow(e.Delta);
    }

    public virtual void OnPointerDown(PointerEvent e) => pressDownTime = Clock.RealTime;

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (!(draging && Steers(e)) && Clock.RealTime - pressDownTime <= clickTime)
            onClick?.Invoke(e.Position);
    }

    public void RemoveListeners()
    {
        onMove = null;
        onMoveEnd = null;
        onClick = null;
    }

    public void SetDefaultAlpha() => SetAlpha(defaultAlpha, defaultAlpha);

    /// <summary>Goes this share of the way to another visibility.</summary>
    public void Fade(float to, float share)
    {
        if (visible == to || bgImage.Alive() is null)
            return;
        visible = MathF.Abs(visible - to) < 0.01f ? to : Scalar.Lerp(visible, to, share);
        if (draging)
            SetAlpha(pressBgAlpha, pressContentAlpha);
        else
            SetDefaultAlpha();
    }

    /// <summary>Applies the player's settings for the stick's place.</summary>
    public void OnChangeOffset()
    {
        var free = fbackground.Rect.Size - joyrect.Rect.Size;
        var root = GameManager.Ins.Alive();
        int x = (int)((int)free.X / 2 * ((root?.RouletteOffset ?? 0) / 50));
        float y = free.Y * 0.5f * (root?.UpAndDownRouletteOffset ?? 0);
        joyrect.LocalPosition = (Vec3)Inside(new Vec2(x + defaultjoyrectoffset, y + defaultjoyrectoffsety));
    }

    /// <summary>The whole base stays in the touch area: what lies beyond the screen's edge can't be held.</summary>
    private Vec2 Inside(Vec2 place)
    {
        var area = fbackground.Rect;
        var half = bg.SizeDelta * 0.5f;
        return new Vec2(
            MathF.Min(MathF.Max(place.X, area.XMin + half.X), area.XMax - half.X),
            MathF.Min(MathF.Max(place.Y, area.YMin + half.Y), area.YMax - half.Y));
    }

    /// <summary>Applies the setting of a fixed or a floating base.</summary>
    public void PermanentPosition()
    {
        bool isFixed = IsFixed;
        bgImage.CatchesTouches = isFixed;
        joystickImage.CatchesTouches = !isFixed;
    }

    /// <summary>Where the base goes for a drag that takes hold here.</summary>
    public Vec2 getpos(Vec2 curr)
    {
        if (IsFixed)
            return bg.Position.XY;
        Span<Vec3> corners = stackalloc Vec3[4];
        joyrect.Corners(corners);
        float radius = bg.SizeDelta.X * 0.5f * bg.WorldScale.X;
        return new Vec2(
            MathF.Min(MathF.Max(curr.X, corners[0].X + radius), corners[2].X - radius),
            MathF.Min(MathF.Max(curr.Y, corners[0].Y + radius), corners[2].Y - radius));
    }

    public void Show(bool show)
    {
        bgImage.SetActive(show);
        contentImage.SetActive(show);
    }

    /// <summary>A finger steers.</summary>
    public bool IsHeld => draging;

    private bool Steers(PointerEvent e) => invokeTime is not null && e.Id == finger;

    private static bool IsFixed => GameManager.Ins.Alive() is { PermanentPosition: true };

    private void Follow(Vec2 delta)
    {
        if (!draging && !TakeHold())
            return;
        var way = (fingerAt - pressPos) / bg.WorldScale.X;
        float reach = way.Length;
        content.Anchored = (reach > mRadius ? way * (mRadius / reach) : way) + bg.Anchored;
        if (reach <= mStopRadius)
        {
            onMoveEnd?.Invoke();
            return;
        }
        curDir = way.Normalised;
        onMove?.Invoke(curDir, delta);
    }

    private bool TakeHold()
    {
        if (invokeTime is not { } begun || Clock.GameTime - begun < HoldTime)
            return false;
        pressPos = getpos(fingerAt);
        bg.Position = (Vec3)pressPos;
        stopBg.Position = (Vec3)pressPos;
        SetAlpha(pressBgAlpha, pressContentAlpha);
        return draging = true;
    }

    private void SetAlpha(float ofBase, float ofKnob)
    {
        bgImage.Color = bgImage.Color.WithAlpha(ofBase * visible);
        contentImage.Color = contentImage.Color.WithAlpha(ofKnob * visible);
        if (stopBg.Get<Image>().Alive() is { } ring)
            ring.Color = ring.Color.WithAlpha(visible);
    }

    private void EndDrag()
    {
        bg.Anchored = content.Anchored = Vec2.Zero;
        onMoveEnd?.Invoke();
        SetDefaultAlpha();
        invokeTime = null;
        draging = false;
        Common.ShowUI(stopBg, false);
    }
}
