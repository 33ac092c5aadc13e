namespace ZyQ;

/// <summary>Lines of the server that run across the screen.</summary>
public static partial class Login
{
    private const int BothLines = 0;
    private const int TopLine = 1;

    // What still waits for each of the two.
    public static List<string> topSystemMessage = new();
    public static List<string> buttomSystemMessage = new();

    [ServerNotice]
    public static void OnGMNoticeNtf(game.GMNoticeNtf ntf)
    {
        string text = In(ntf, GameManager.Ins.language) ?? In(ntf, "English");
        if (string.IsNullOrEmpty(text))
            return;
        if (ntf.area is BothLines or TopLine)
            topSystemMessage.Add(text);
        if (ntf.area != TopLine)
            buttomSystemMessage.Add(text);
        UIManager.Ins.Alive()?.BroadcastEvent("showNoticeDetailsPanel");
    }

    /// <summary>For scripts that have something to say, in the quieter line.</summary>
    [Scripted]
    public static void AddSystemMessage(string text)
    {
        buttomSystemMessage.Add(text);
        UIManager.Ins.Alive()?.BroadcastEvent("showNoticeDetailsPanel");
    }

    public static bool TopUpdateSystemMessage() => topSystemMessage.Count > 0;

    public static bool ButtomUpdateSystemMessage() => buttomSystemMessage.Count > 0;

    public static string TopShowSystemMessage() => First(topSystemMessage);

    public static string ButtomShowSystemMessage() => First(buttomSystemMessage);

    public static void RemoveTopSystemMessage() => DropFirst(topSystemMessage);

    public static void RemoveButtomSystemMessage() => DropFirst(buttomSystemMessage);

    private static string In(game.GMNoticeNtf ntf, string language) => ntf.notices.Find(notice => notice.language == language)?.content;

    private static string First(List<string> lines) => lines.Count > 0 ? lines[0] : "";

    private static void DropFirst(List<string> lines)
    {
        if (lines.Count > 0)
            lines.RemoveAt(0);
    }
}
