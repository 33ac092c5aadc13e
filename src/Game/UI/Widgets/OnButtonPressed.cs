namespace ZyQ;

/// <summary>A button that tells when it is held, let go and left, and where a quick tap fell.</summary>
public class OnButtonPressed : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>A longer press is no click.</summary>
    [Authored] public float clickTime = 0.2f;

    /// <summary>Whatever a screen wants to keep with it.</summary>
    [Authored] public string userData = "";

    protected bool isDown;
    protected double pressDownTime;
    protected readonly Signal onDownEvent = new();
    protected readonly Signal onUpEvent = new();
    protected readonly Signal onExitEvent = new();

    public readonly Signal<Vec2> onClickEvent = new();

    public Signal OnDownEvent => onDownEvent;
    public Signal OnUpEvent => onUpEvent;

    /// <summary>The finger left while it was down; that it goes up is told all the same.</summary>
    public Signal OnExitEvent => onExitEvent;

    public virtual void OnPointerDown(PointerEvent e)
    {
        onDownEvent.Send();
        isDown = true;
        pressDownTime = Clock.RealTime;
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (!isDown)
            return;
        onUpEvent.Send();
        isDown = false;
        if (Clock.RealTime - pressDownTime <= clickTime)
            onClickEvent.Send(e.Position);
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        if (isDown)
            onExitEvent.Send();
    }
}
