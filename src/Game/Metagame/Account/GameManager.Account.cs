namespace ZyQ;

/// <summary>What screens and scripts ask about the player and his line. Some setters are there because they ask for them; they change nothing.</summary>
public partial class GameManager
{
    [Scripted] public string RoleName { get => Login.roleName; set => Login.roleName = value; }
    [Scripted] public string Token { get => Login.token; set => Login.token = value; }
    [Scripted] public int LoginType { get => Login.loginType; set => Login.loginType = value; }
    [Scripted] public int LoginAuthServerIndex { get => Login.loginAuthServerIndex; set => Login.loginAuthServerIndex = value; }
    [Scripted] public UserData UserData { get => Login.userData; set => Login.userData = value; }

    [Scripted] public string GameServerIp => Login.gameServerIp;
    [Scripted] public int GameServerPort => Login.gameServerPort;
    [Scripted] public bool IsConnectedGameServer => Login.IsConnectedGameServer();
    [Scripted] public bool IsNormalLogin => Login.isNormalLogin;
    [Scripted] public game.LinkInType BindPlatformType => Login.bindPlatformType;
    [Scripted] public string Authrul { get => Login.authurl; set { } }
    [Scripted] public string Noticeurl { get => Login.noticeurl; set { } }
    [Scripted] public Constant GlobalConstant => DataManager.GameData.GetConstant();

    [Scripted] public int Level => Login.level;
    [Scripted] public int PreLevel => Login.preLevel;
    [Scripted] public int CurExp => Login.curExp;
    [Scripted] public int PreExp => Login.preExp;
    [Scripted] public int RenameTimes => Login.renameTimes;
    [Scripted] public int CurHeroId => Login.curHeroId;
    [Scripted] public int CurTutorialStage => Login.curTutorialStage;
    [Scripted] public int CurFightCount => Login.curFightCount;
    [Scripted] public int CurDungeonGameCount => Login.curDungeonGameCount;
    [Scripted] public int LoginDays => Login.loginDays;
    [Scripted] public int LoginAccumDays => Login.loginAccumDays;
    [Scripted] public bool ReceiveTodayAward => Login.receiveTodayAward;
    [Scripted] public bool isSendCreateRoleReq => Login.CanCreateRole;

    /// <summary>Why the player is barred or muted, and until which second of the server's clock.</summary>
    [Scripted] public string TipsContent { get => Login.content; set { } }

    /// <inheritdoc cref="TipsContent"/>
    [Scripted] public int TipsEndTime => Login.endTime;

    [Scripted] public int RoleIcon => Login.roleIcon;
    [Scripted] public string RoleIconRes { get => DataManager.GetUserIconRes(Login.roleIcon); set { } }
    [Scripted] public string RoleIconFrame { get => DataManager.GetUserIconRes(Login.roleIconFrame); set { } }
    [Scripted] public string ChatBubble { get => DataManager.GetUserIconRes(Login.chatBubble); set { } }
    [Scripted] public string CountryIcon { get => DataManager.GetCountryIconRes(Login.country); set { } }
    [Scripted] public int CountryId { get => Login.country; set { } }

    [Scripted]
    public void StartConnectGameServerCoroutine() =>
        StartConnectGameServerCoroutine(Login.tutorialReconnectGameServer ? static () => Login.OnGuideStepReq() : null);

    public void StartConnectGameServerCoroutine(Action callback) => Run(Login.ConnectGameServerCoroutine(callback));

    [Scripted]
    public void StopGameServerConnect()
    {
        Login.StopGameServerConnect();
        ServerTime.lastRecvPingAckTime = 0;
    }

    [Scripted]
    public void ClearMatchRoomInfo() => Login.RemoveMatchRoomInfo(null);

    [Scripted]
    public void ReturnLogin()
    {
        ClearMatchRoomInfo();
        StopBattle();
        Login.GotoLogin();
        ServerTime.lastRecvPingAckTime = 0;
    }
}
