/*
 * Shows a text at a position, holds it for the duration, then moves and fades it until a second
 * timer gives it back through MessageManager.
 */
namespace ZyQ;

/// <summary>A pooled text that waits, rises and fades.</summary>
public class Message : Component
{
    protected Text textUI;
    protected Color origColor;
    protected Vec2 initPos;

    /// <summary>The target is the distance that the text rises.</summary>
    public void Show(string text, Vec2 startPos, float duration, float fadeInTime, float targetPos)
    {
        // The colour is read on first use only: later the pooled text still carries the faded
        // alpha of its last run, which origColor undoes.
        if (textUI.Alive() is null)
        {
            textUI = Get<Text>();
            origColor = textUI.Color;
        }
        textUI.Value = text;
        textUI.Color = origColor;
        initPos = startPos;
        Object.Rect.Anchored = startPos;
        if (duration > 0)
            DisplayTimers.Run(duration, null, () => Leave(fadeInTime, targetPos));
        else
            Leave(fadeInTime, targetPos);
    }

    private void Leave(float seconds, float way) =>
        DisplayTimers.Run(seconds, passed => Rise(way, passed / seconds), () => MessageManager.DestoryMessage(this));

    private void Rise(float way, float share)
    {
        if (this.Alive() is null)
            return;
        // Measured from initPos, not added up: with way 100 and share 0.25 the text is 25 up and
        // its alpha 0.75.
        Object.Rect.Anchored = new Vec2(initPos.X, initPos.Y + way * share);
        textUI.Color = origColor.WithAlpha(1 - share);
    }
}
