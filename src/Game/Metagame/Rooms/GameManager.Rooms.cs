namespace ZyQ;

/// <summary>What screens ask about rooms and invitations.</summary>
public partial class GameManager
{
    /// <summary>Ends the wait between two invitations at once.</summary>
    private const int LongAgo = 100000;

    private string TeamTimeKey => loginServerID.ToString(System.Globalization.CultureInfo.InvariantCulture) + "TeamTime";

    /// <summary>"0" outside of rooms.</summary>
    [Scripted]
    public string RoomId { get => Login.roomId; set { } }

    [Scripted]
    public game.RoomType RoomType => Login.roomType;

    [Scripted]
    public InviteInfo InviteInfo => Login.inviteInfo;

    /// <summary>Nobody is torn out of a battle to answer something, nor on his way into it; in the town one can.</summary>
    [Scripted]
    public bool CanAnswerInvitations => !IsBusy || gameMode is LobbyGameMode;

    [Scripted]
    public bool UpdateInviteInfo() => Login.UpdateInviteInfo();

    [Scripted]
    public int GetCurInviteInfo(int index) => Login.GetCurInviteInfo(index);

    [Scripted]
    public void RefueseFriendInvite(int userId, int limit) => Login.RefueseFriendInvite(userId, limit);

    /// <summary>By the device's clock, and kept for the next start.</summary>
    [Scripted]
    public void SetTeamCountDown(bool isInviteCDEnd) => Prefs.SetInt(TeamTimeKey, Common.GetTimeStamp(LocalTime.Now) - (isInviteCDEnd ? LongAgo : 0));

    /// <summary>Seconds until the whole world can be invited again. The full length means: now.</summary>
    [Scripted]
    public int GetTeamCountDown()
    {
        int whole = DataManager.Constant.InviteCD;
        int passed = Common.GetTimeStamp(LocalTime.Now) - Prefs.GetInt(TeamTimeKey);
        return passed >= 1 && passed < whole ? whole - passed : whole;
    }
}
