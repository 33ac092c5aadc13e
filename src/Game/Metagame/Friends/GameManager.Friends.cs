namespace ZyQ;

/// <summary>What screens ask about friends.</summary>
public partial class GameManager
{
    public int CurFreeGoldCount => Login.curFreeGoldCount;

    public bool IsFriend(int id) => DataManager.GameData.GetFriendByUserId(id) is not null;

    public int GetPraiseCount(int userId) => Login.GetPraiseCount(userId);

    public void ClearSearchFriendsTable() => DataManager.GameData.ClearSearchFriend();

    public void ClearAllFriendsIsNew() => Login.ClearAllFriendsIsNew();

    public void CancelIsNewFriend() => Login.CancelIsNewFriendLogo();

    public void OpenFriendSetDateTimeStr() => Login.OpenFriendSetDateTimeStr();

    public void FriendOfflineTime() => Login.FriendOfflineTime();
}
