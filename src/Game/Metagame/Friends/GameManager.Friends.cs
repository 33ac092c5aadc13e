namespace ZyQ;

/// <summary>What screens ask about friends.</summary>
public partial class GameManager
{
    [Scripted]
    public int CurFreeGoldCount => Login.curFreeGoldCount;

    [Scripted]
    public bool IsFriend(int id) => DataManager.GameData.GetFriendByUserId(id) is not null;

    [Scripted]
    public int GetPraiseCount(int userId) => Login.GetPraiseCount(userId);

    [Scripted]
    public void ClearSearchFriendsTable() => DataManager.GameData.ClearSearchFriend();

    [Scripted]
    public void ClearAllFriendsIsNew() => Login.ClearAllFriendsIsNew();

    [Scripted]
    public void CancelIsNewFriend() => Login.CancelIsNewFriendLogo();

    [Scripted]
    public void OpenFriendSetDateTimeStr() => Login.OpenFriendSetDateTimeStr();

    [Scripted]
    public void FriendOfflineTime() => Login.FriendOfflineTime();
}
