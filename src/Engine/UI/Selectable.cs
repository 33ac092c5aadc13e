namespace Engine;

/// <summary>An element that answers pointers and can be turned off. It brightens its picture under the mouse, darkens it while pressed and fades it while off.</summary>
public abstract class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IAnimated
{
    private const float FadeSeconds = 0.1f;

    private bool interactable = true;
    private bool pressed;
    private bool hovered;
    private Color from;
    private Color goal = Color.White;
    private double fadeBegun;

    [Authored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            ShowLook(atOnce: false);
        }
    }

    /// <summary>The picture that shows its looks; its own graphic unless authored.</summary>
    [Authored]
    public Graphic? Target { get; set; }

    [Authored]
    public Color HoverTint { get; set; } = new(1.1f, 1.1f, 1.1f);

    [Authored]
    public Color PressedTint { get; set; } = new(0.76f, 0.76f, 0.8f);

    [Authored]
    public Color DisabledTint { get; set; } = new(0.62f, 0.62f, 0.66f, 0.6f);

    /// <summary>A person can work it now.</summary>
    public bool IsUsable => interactable && IsActive;

    public bool IsPressed => pressed;

    int IAnimated.AwakePlace { get; set; } = -1;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (!IsUsable)
            return;
        pressed = true;
        ShowLook(atOnce: true);
        OnPressed(e);
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        if (!pressed)
            return;
        pressed = false;
        ShowLook(atOnce: false);
    }

    void IPointerEnter.OnPointerEnter(PointerEvent e)
    {
        hovered = true;
        ShowLook(atOnce: false);
    }

    void IPointerExit.OnPointerExit(PointerEvent e)
    {
        hovered = false;
        ShowLook(atOnce: false);
    }

    /// <summary>Fades in real time, so that menus live on while the game stands still.</summary>
    void IAnimated.Advance(float dt)
    {
        float part = (float)(Clock.RealTime - fadeBegun) / FadeSeconds;
        if (Target.Alive() is { } target)
            target.Tint = Color.Lerp(from, goal, part);
        if (part >= 1)
            AnimationClock.Sleep(this);
    }

    protected internal override void OnCreated() => Target ??= Get<Graphic>();

    protected internal override void OnActivated() => ShowLook(atOnce: true);

    protected internal override void OnDeactivated()
    {
        pressed = hovered = false;
        AnimationClock.Sleep(this);
    }

    /// <summary>Only called while it is usable.</summary>
    protected virtual void OnPressed(PointerEvent e)
    {
    }

    private void ShowLook(bool atOnce)
    {
        if (Target.Alive() is not { } target || !IsLive)
            return;
        goal = !interactable ? DisabledTint : pressed ? PressedTint : hovered ? HoverTint : Color.White;
        if (atOnce)
        {
            AnimationClock.Sleep(this);
            target.Tint = goal;
            return;
        }
        from = target.Tint;
        fadeBegun = Clock.RealTime;
        AnimationClock.Wake(this);
    }
}
