using System.Globalization;

namespace ZyQ;

/// <summary>Talks between two friends.</summary>
public static partial class Login
{
    /// <summary>The friends as the chat lists them: who wrote last comes first.</summary>
    [Lasts(Until.Talk)] public static List<int> friendTalkUserId = new();

    /// <summary>The numbers of the lines exchanged with each friend, the oldest first.</summary>
    [Lasts(Until.Talk)] public static Dictionary<int, List<int>> corrTalkId = new();

    /// <summary>Friends with lines that nobody has read.</summary>
    [Lasts(Until.Talk)] public static List<int> FriendRalkRedDotList = new();

    /// <summary>Who is online comes first.</summary>
    public static void SetFriendTalkUserdId()
    {
        friendTalkUserId.Clear();
        foreach (var friend in DataManager.GameData.Friend)
            friendTalkUserId.Add(friend.UserId);
        StableSort.Sort(friendTalkUserId, static (a, b) => IsOnline(b).CompareTo(IsOnline(a)));
    }

    public static void SortFriendTalk() => StableSort.Sort(DataManager.GameData.FriendTalk, static (a, b) => a.DateTime.CompareTo(b.DateTime));

    public static void SortFriendTalkUserIdList(int friendId)
    {
        friendTalkUserId.Remove(friendId);
        friendTalkUserId.Insert(0, friendId);
    }

    /// <summary>Drops the oldest lines of a long talk.</summary>
    public static void CorrTalkId(int friendId)
    {
        if (GetFriendTalkList(friendId) is { } lines && lines.Count - DataManager.Constant.ChatNum is > 0 and int surplus)
            lines.RemoveRange(0, surplus);
    }

    public static List<int> GetFriendTalkList(int friendId) => corrTalkId.GetValueOrDefault(friendId);

    public static void AddFriendRalkRedDotList(int friendId)
    {
        if (friendId != GameManager.Ins.loginServerID && !FriendRalkRedDotList.Contains(friendId))
            FriendRalkRedDotList.Add(friendId);
    }

    /// <param name="friendId">0 asks for all of them.</param>
    public static bool ShowFriendTalkRedDot(int friendId) => friendId == 0 ? FriendRalkRedDotList.Count > 0 : FriendRalkRedDotList.Contains(friendId);

    public static void DelFriendRalkRedDotList(int friendId)
    {
        if (FriendRalkRedDotList.Remove(friendId) && GetFriendTalkList(friendId) is [.., var last])
            Prefs.SetInt(ReadKey(friendId), DataManager.GameData.GetFriendTalkById(last).DateTime);
    }

    /// <summary>Of what a login brings: it comes again for a day, whether he has read it or not.</summary>
    private static bool WasRead(game.GameTalkNtf letter) => letter.chatTime <= Prefs.GetInt(ReadKey(letter.userId), -1);

    /// <summary>Servers of friends number their players alike. When he first came to one tells it from the others, also where it moves.</summary>
    private static string ReadKey(int friendId) => string.Create(CultureInfo.InvariantCulture, $"Talk:{createRoleTime}/{friendId}");

    private static bool IsOnline(int friendId) => DataManager.GameData.GetFriendByUserId(friendId)?.FriendStatus == FriendStatus.online;

    private static void EnterOwnLine(string text, int target)
    {
        var line = ChatLine.Mine(text);
        AddToAll(line, game.TalkChannel.tc_friend);
        AddToFriend(line, target, target, isNews: true);
    }

    private static void AddToFriend(ChatLine line, int friendId, int receiver, bool isNews)
    {
        var row = line.ForFriend(friendTalkId++, receiver);
        DataManager.GameData.Add(row);
        SortFriendTalk();
        SortFriendTalkUserIdList(friendId);
        if (!corrTalkId.TryGetValue(friendId, out var lines))
            corrTalkId[friendId] = lines = new List<int>();
        lines.Add(row.Id);
        CorrTalkId(friendId);
        if (!isNews)
            return;
        AddFriendRalkRedDotList(line.UserId);
        Tell("NewFriendTalkId", row.Id, ZyQUIEvent.FriendTalkNtf);
    }
}
