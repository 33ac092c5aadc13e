using ZyQBase;

namespace ZyQ;

/// <summary>Takes floating messages from their pool and gives them back.</summary>
public static class MessageManager
{
    public static void ShowMessage(string text, Vec2 startPos, float duration, float fadeInTime, float targetPos) { /*shape*/ }

    public static void DestoryMessage(Message message) { /*shape*/ }
}
