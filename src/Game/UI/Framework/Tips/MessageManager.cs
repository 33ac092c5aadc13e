/*
 * Draws a Message from ObjectPool under the UI's object and lets it run; the message calls back
 * here when its fade is over, to be recycled.
 */
namespace ZyQ;

/// <summary>Takes floating messages from their pool and gives them back.</summary>
public static class MessageManager
{
    private const string TemplateName = "Message";

    public static void ShowMessage(string text, Vec2 startPos, float duration, float fadeInTime, float targetPos)
    {
        // Without a live UIManager the text is dropped.
        if (UIManager.Ins is { } screens)
            ObjectPool.CreateObjectFromPool<Message>(TemplateName, screens.Object.Transform).Alive()?.Show(text, startPos, duration, fadeInTime, targetPos);
    }

    public static void DestoryMessage(Message message)
    {
        if (message.Alive() is not null)
            ObjectPool.RecycleObject(message.Object);
    }
}
