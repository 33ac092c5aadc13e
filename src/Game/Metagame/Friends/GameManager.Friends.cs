namespace ZyQ;

/// <summary>What screens ask about friends.</summary>
public partial class GameManager
{
    /// <summary>Who says that this player brought him here, and wants to hear it from him.</summary>
    [Scripted]
    public List<game.BindInviterNtf> BindIns => Login.BindIns;

    /// <summary>Who doesn't remember having brought this player.</summary>
    [Scripted]
    public List<game.InviterBindRefusedNtf> inviterBindRefuseds => Login.inviterBindRefuseds;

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
