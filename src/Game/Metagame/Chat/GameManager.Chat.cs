namespace ZyQ;

/// <summary>What screens ask about the chat and the server's running lines.</summary>
public partial class GameManager
{
    /// <summary>The friends as the chat lists them.</summary>
    public int[] FriendTalkUserId() => Login.friendTalkUserId.ToArray();

    /// <summary>The numbers of the lines exchanged with the friend.</summary>
    public int[] GetFriendTalkList(int friendId) => Login.GetFriendTalkList(friendId)?.ToArray() ?? [];

    public bool ShowFriendTalkRedDot(int friendID) => Login.ShowFriendTalkRedDot(friendID);

    public void AddFriendRalkRedDotList(int friendID) => Login.AddFriendRalkRedDotList(friendID);

    public void DelFriendRalkRedDotList(int friendID) => Login.DelFriendRalkRedDotList(friendID);

    public bool TopUpdateSystemMessage() => Login.TopUpdateSystemMessage();

    public bool ButtomUpdateSystemMessage() => Login.ButtomUpdateSystemMessage();

    public string TopShowSystemMessage() => Login.TopShowSystemMessage();

    public string ButtomShowSystemMessage() => Login.ButtomShowSystemMessage();

    public void RemoveTopSystemMessage() => Login.RemoveTopSystemMessage();

    public void RemoveButtomSystemMessage() => Login.RemoveButtomSystemMessage();

    /// <summary>Where a publisher has to know who plays, minors and guests only read.</summary>
    public bool IsCanChat()
    {
        if (TolvaneSDK.Instance.Alive() is not { } publisher || publisher.IsOverseasChannelNo() || publisher.adult != "2" && publisher.isGuest != "1")
            return true;
        UIManager.Ins.Alive()?.ShowHintUI(HintCode.Unverified);
        return false;
    }
}
