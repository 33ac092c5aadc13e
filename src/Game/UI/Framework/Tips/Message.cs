using ZyQBase;

namespace ZyQ;

/// <summary>A pooled text that waits, rises and fades.</summary>
public class Message : Component
{
    protected Text textUI;
    protected Color origColor;
    protected Vec2 initPos;

    /// <summary>The target is the distance that the text rises.</summary>
    public void Show(string text, Vec2 startPos, float duration, float fadeInTime, float targetPos) { /*shape*/ }
}
