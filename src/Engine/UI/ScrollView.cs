/*
 * Scrolls Content by writing its Anchored place. Spare and Beyond, measured afresh at each use,
 * tell how far it may go. Drags, the wheel, the bar and the position setters each write a place
 * and then call Report, which updates the bar and sends Moved. Advance runs only while awake: it
 * gathers speed during a drag, then glides or springs until both axes rest. OnLateUpdate catches
 * changes made from elsewhere.
 */
namespace Engine;

/// <summary>
/// Moves a content that is larger than the window it is seen through, which is the content's parent.
/// A drag moves it along, it glides on when let go, and springs back from beyond its ends.
/// </summary>
public sealed class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll, IAnimated
{
    private const float WheelStep = 60;
    private const float SpringSeconds = 0.1f;

    /// <summary>What is left of the speed after a second of gliding.</summary>
    private const float Glide = 0.135f;

    private bool dragging;
    private bool following;
    private Vec2 dragFrom;
    private Vec2 contentFrom;
    private Vec2 lastPlace;
    private Vec2 speed;
    private double lastTime;
    private int seenContent = -1;

    [Authored]
    public UiRect? Content { get; set; }

    [Authored]
    public bool Horizontal { get; set; }

    [Authored]
    public bool Vertical { get; set; } = true;

    /// <summary>Shows and moves the height, or the side position in a view that only moves sideways.</summary>
    [Authored]
    public Scrollbar? Bar { get; set; }

    /// <summary>Called with the position after each move.</summary>
    public Signal<Vec2> Moved { get; } = new();

    /// <summary>1 is the top.</summary>
    public float VerticalPosition
    {
        // Content 500 high in a window of 200 spares 300: Beyond.Y is -300 with the tops level,
        // which gives 1, and 0 with the bottoms level, which gives 0.
        get => Spare.Y <= 0 ? 1 : Scalar.Clamp01(-Beyond.Y / Spare.Y);
        set => Place(HorizontalPosition, value);
    }

    /// <summary>0 is the left end.</summary>
    public float HorizontalPosition
    {
        get => Spare.X <= 0 ? 0 : Scalar.Clamp01(-Beyond.X / Spare.X);
        set => Place(value, VerticalPosition);
    }

    int IAnimated.AwakePlace { get; set; } = -1;

    /// <summary>
    /// Null without a content or a parent for it. Code that uses Content! must have found a window
    /// first.
    /// </summary>
    private UiRect? Window => Content.Alive()?.Object.Parent?.Rect;

    /// <summary>How much of the content is out of view.</summary>
    private Vec2 Spare => Window is { } window ? ContentBox.Size - window.Rect.Size : default;

    /// <summary>From the window's lower left corner to the content's.</summary>
    private Vec2 Beyond => Window is { } window ? ContentBox.Min - window.Rect.Min : default;

    private Box2 ContentBox
    {
        get
        {
            // In the window's coordinates, with the content's scale but not its rotation: at 10
            // with rect.X -50 and scale 2, the left edge is -90.
            var content = Content!;
            var (at, scale, rect) = (content.LocalPosition, content.LocalScale, content.Rect);
            return new Box2(at.X + rect.X * scale.X, at.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
        }
    }

    void IBeginDrag.OnBeginDrag(PointerEvent e)
    {
        if (Window is not { } window)
            return;
        // Measured in the window, which stays put, and not in the content, which moves under the
        // pointer.
        dragFrom = window.ScreenToLocal(e.Position, CanvasOrder.CameraOf(Object));
        contentFrom = lastPlace = Content!.Anchored;
        dragging = true;
        speed = default;
        WakeUp();
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (!dragging || Window is not { } window)
            return;
        var way = window.ScreenToLocal(e.Position, CanvasOrder.CameraOf(Object)) - dragFrom;
        // Counted from the start of the drag, not from the last event, so that the damping beyond
        // the ends does not add up.
        var wanted = contentFrom + new Vec2(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
        // WayBack measures the content where it stands, so the undamped place must be set before
        // asking. The final place is the end itself, passed by only the damped part.
        Content!.Anchored = wanted;
        var back = WayBack();
        var size = window.Rect.Size;
        Content.Anchored = wanted + back - new Vec2(Stretch(back.X, size.X), Stretch(back.Y, size.Y));
        Report();
    }

    /// <summary>
    /// Advance has stayed awake through the drag, so its next step glides or springs.
    /// </summary>
    void IEndDrag.OnEndDrag(PointerEvent e) => dragging = false;

    void IScroll.OnScroll(PointerEvent e, float lines)
    {
        if (Window is null)
            return;
        speed = default;
        // Turning by 2 lines moves the content 120 down, towards its top. WayBack then stops it at
        // the end at once, without a spring.
        Content!.Anchored += Vertical ? new Vec2(0, -lines * WheelStep) : new Vec2(lines * WheelStep, 0);
        Content.Anchored += WayBack();
        Report();
    }

    void IAnimated.Advance(float dt)
    {
        // Real time: lists can be moved while the game stands still.
        double now = Clock.RealTime;
        // After a long frame the step is cut to 0.1 seconds, which also keeps the weight passed *
        // 10 below from exceeding 1.
        float passed = MathF.Min((float)(now - lastTime), 0.1f);
        lastTime = now;
        if (Window is null)
        {
            AnimationClock.Sleep(this);
            return;
        }
        if (passed <= 0)
            return;
        if (dragging)
        {
            // A running mean of the speed: holding still before letting go wears it down, so the
            // content does not fly off.
            speed = Vec2.Lerp(speed, (Content!.Anchored - lastPlace) / passed, passed * 10);
            lastPlace = Content.Anchored;
            return;
        }
        var back = WayBack();
        var place = Content!.Anchored;
        place.X = Settle(place.X, back.X, ref speed.X, passed);
        place.Y = Settle(place.Y, back.Y, ref speed.Y, passed);
        bool rests = speed.X == 0 && speed.Y == 0;
        // At rest, what is left of the way back is measured from the new place and made up before
        // going to sleep.
        Content.Anchored = rests ? place + WayBackFrom(place) : place;
        Report();
        if (rests)
            AnimationClock.Sleep(this);
    }

    protected internal override void OnActivated()
    {
        seenContent = -1;
        Bar.Alive()?.Changed.Add(FollowBar);
    }

    protected internal override void OnDeactivated()
    {
        dragging = false;
        speed = default;
        AnimationClock.Sleep(this);
        Bar.Alive()?.Changed.Remove(FollowBar);
    }

    /// <summary>Notices contents that grew, shrank or were put elsewhere.</summary>
    protected internal override void OnLateUpdate()
    {
        if (Content.Alive() is not { } content || content.Version == seenContent)
            return;
        if (!dragging && !WayBack().Near(default))
            WakeUp();
        ShowBar();
        seenContent = content.Version;
    }

    /// <summary>
    /// Moves by the gap between the wanted and the present place: with 300 spare, y 1 and Beyond.Y
    /// -100, that is -200. An axis with nothing to spare stays, and any glide ends.
    /// </summary>
    private void Place(float x, float y)
    {
        if (Window is null)
            return;
        speed = default;
        var (spare, beyond) = (Spare, Beyond);
        var move = new Vec2(
            spare.X > 0 ? -Scalar.Clamp01(x) * spare.X - beyond.X : 0,
            spare.Y > 0 ? -Scalar.Clamp01(y) * spare.Y - beyond.Y : 0);
        if (move.X == 0 && move.Y == 0)
            return;
        Content!.Anchored += move;
        Report();
    }

    private void WakeUp()
    {
        // Without this, the first step would count the time spent asleep.
        lastTime = Clock.RealTime;
        AnimationClock.Wake(this);
    }

    /// <summary>The move that brings the content back between its ends. A small one lies at the top left.</summary>
    private Vec2 WayBack()
    {
        var (spare, beyond) = (Spare, Beyond);
        float x = !Horizontal ? 0 : spare.X <= 0 || beyond.X > 0 ? -beyond.X : MathF.Max(0, -spare.X - beyond.X);
        // With 300 spare, Beyond.Y may run from -300 to 0: -320 gives 20 up, 15 gives 15 down.
        // Content that fits goes to the top.
        float y = !Vertical ? 0 : spare.Y <= 0 || beyond.Y < -spare.Y ? -spare.Y - beyond.Y : MathF.Min(0, -beyond.Y);
        return new Vec2(x, y);
    }

    private Vec2 WayBackFrom(Vec2 place)
    {
        Content!.Anchored = place;
        return WayBack();
    }

    /// <summary>
    /// Takes one axis a step on: springs while there is a way back, else glides. Within 0.1 of the
    /// end it snaps there; a glide slower than 1 a second stops. Speed 0 on both axes is what lets
    /// Advance sleep.
    /// </summary>
    private static float Settle(float place, float back, ref float speed, float passed)
    {
        if (back != 0)
        {
            float next = Scalar.SmoothDamp(place, place + back, ref speed, SpringSeconds, passed);
            if (MathF.Abs(place + back - next) > 0.1f)
                return next;
            speed = 0;
            return place + back;
        }
        speed *= MathF.Pow(Glide, passed);
        if (MathF.Abs(speed) < 1)
            speed = 0;
        return place + speed * passed;
    }

    /// <summary>The further beyond the end, the less it follows.</summary>
    private static float Stretch(float back, float size)
    {
        float over = MathF.Abs(back);
        // Pulled 100 beyond the end of a window of 200, it shows about 43, and it never reaches
        // the window's full size.
        return size <= 0 || over == 0 ? 0 : (1 - 1 / (over * 0.55f / size + 1)) * size * MathF.Sign(back);
    }

    private void Report()
    {
        ShowBar();
        if (Moved.Count > 0)
            Moved.Send(new Vec2(HorizontalPosition, VerticalPosition));
    }

    private void ShowBar()
    {
        if (Bar.Alive() is not { } bar || Window is not { } window)
            return;
        // Setting the bar's value sends Changed, which comes back to FollowBar. Unguarded, that
        // would go through Place and kill the glide.
        following = true;
        var (whole, seen) = (ContentBox, window.Rect);
        bar.Size = Vertical ? Part(seen.Height, whole.Height) : Part(seen.Width, whole.Width);
        bar.Value = Vertical ? VerticalPosition : HorizontalPosition;
        following = false;
    }

    private void FollowBar(float value)
    {
        if (following)
            return;
        if (Vertical)
            VerticalPosition = value;
        else
            HorizontalPosition = value;
    }

    /// <summary>
    /// Seeing 200 of 500 gives 0.4; the floor of 0.05 keeps a handle to grab on very long lists.
    /// </summary>
    private static float Part(float seen, float whole) => whole <= seen ? 1 : MathF.Max(0.05f, seen / whole);
}
