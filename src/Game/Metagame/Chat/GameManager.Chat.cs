namespace ZyQ;

/// <summary>What screens ask about the chat and the server's running lines.</summary>
public partial class GameManager
{
    /// <summary>The friends as the chat lists them.</summary>
    [Scripted]
    public int[] FriendTalkUserId() => Login.friendTalkUserId.ToArray();

    /// <summary>The numbers of the lines exchanged with the friend.</summary>
    [Scripted]
    public int[] GetFriendTalkList(int friendId) => Login.GetFriendTalkList(friendId)?.ToArray() ?? [];

    [Scripted]
    public bool ShowFriendTalkRedDot(int friendID) => Login.ShowFriendTalkRedDot(friendID);

    [Scripted]
    public void AddFriendRalkRedDotList(int friendID) => Login.AddFriendRalkRedDotList(friendID);

    [Scripted]
    public void DelFriendRalkRedDotList(int friendID) => Login.DelFriendRalkRedDotList(friendID);

    [Scripted]
    public bool TopUpdateSystemMessage() => Login.TopUpdateSystemMessage();

    [Scripted]
    public bool ButtomUpdateSystemMessage() => Login.ButtomUpdateSystemMessage();

    [Scripted]
    public string TopShowSystemMessage() => Login.TopShowSystemMessage();

    [Scripted]
    public string ButtomShowSystemMessage() => Login.ButtomShowSystemMessage();

    [Scripted]
    public void RemoveTopSystemMessage() => Login.RemoveTopSystemMessage();

    [Scripted]
    public void RemoveButtomSystemMessage() => Login.RemoveButtomSystemMessage();

    /// <summary>Where a publisher has to know who plays, minors and guests only read.</summary>
    [Scripted]
    public bool IsCanChat()
    {
        if (TolvaneSDK.Instance.Alive() is not { } publisher || publisher.IsOverseasChannelNo() || publisher.adult != "2" && publisher.isGuest != "1")
            return true;
        UIManager.Ins.Alive()?.ShowHintUI(HintCode.Unverified);
        return false;
    }
}
