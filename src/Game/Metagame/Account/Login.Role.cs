namespace ZyQ;

/// <summary>Who the player is to the server: his role, its name, and the login with it.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.CreateRole)]
    public static void OnCreateRoleReq(string roleName, int wait = 10) => CreateRole(roleName, wait, static () => null);

    /// <param name="another">Asked for the next name when somebody bears this one already; null ends it, and the player hears why.</param>
    public static void CreateRole(string roleName, int wait, Func<string> another)
    {
        var request = new game.CreateRoleReq { roleName = roleName };
        // A second tap would make a second role.
        CanCreateRole = !AskFor<game.CreateRoleAck>(request, wait, answer =>
        {
            if (answer.ec == game.ErrorCode.ec_namerepeat && another() is { } next)
                CreateRole(next, wait, another);
            else if (IsGood(answer))
                OnRoleCreated(roleName);
            else
                LetCreateRole();
        });
    }

    [ScreenEvent(ZyQUIEvent.Rename)]
    public static void OnRenameReq(string name, int wait = 10) => Ask<game.RenameAck>(new game.RenameReq { name = name }, wait, _ =>
    {
        roleName = name;
        UIEventSystem.DispachEvent(ZyQUIEvent.RenameSuccess);
        renameTimes++;
        if (loginType == KavroAccount)
            UIManager.Ins.Alive()?.BroadcastEvent("UpdateCharacterEvent");
    });

    [ScreenEvent(ZyQUIEvent.BindAccount)]
    public static void OnBindAccountReq(game.LinkInType platform, string bindId, int wait = 10)
    {
        var request = new game.BindAccountReq { LiType = platform, bindId = bindId };
        AskFor<game.BindAccountAck>(request, wait, answer =>
        {
            if (IsGood(answer))
                UIEventSystem.DispachEvent(ZyQUIEvent.BindAccountSuccess);
            else
                CancelAuthorizeByLinkInType(platform);
        });
    }

    /// <summary>No platform here has an authorisation to take back.</summary>
    public static void CancelAuthorizeByLinkInType(game.LinkInType type) { }

    public static void LoginGameServer()
    {
        Log.Info("Game Server 连接成功 ！！！");
        reconnectGSCount = 0;
        AskFor<game.LoginAck>(new game.LoginReq(), waitGameServerTime, OnLoginAck);
    }

    private static void AskForRole()
    {
        var request = new game.RoleReq
        {
            token = string.IsNullOrEmpty(token) ? OwnAccount.TokenFor(gameServerNet.Server) : token,
            deviceId = Device.Id,
            deviceNo = Device.OsText,
            version = GameManager.Ins.Version,
        };
        IntroduceDevice(request);
        AskFor<game.RoleAck>(request, 0, OnRoleAck);
    }

    /// <summary>What the account's keeper wants the server to know.</summary>
    private static void IntroduceDevice(game.RoleReq request)
    {
        if (loginType == PublisherAccount && TolvaneSDK.Instance.Alive() is { } publisher)
        {
            request.netType = publisher.netWorkType;
            request.deviceType = publisher.terminInfo;
            request.imei = request.idfa = publisher.imei;
            request.mac = publisher.mac;
            request.channel = publisher.channelNo;
            request.osVer = publisher.osver;
        }
        else if (loginType == SocialAccount && SocialSdkBridge.Instance.Alive() is { } platform)
        {
            request.channel = platform.GetChannel();
        }
    }

    private static void OnRoleAck(game.RoleAck answer)
    {
        (IPCountry.Country1, IPCountry.Country2, IPCountry.Country3) = (answer.country1, answer.country2, answer.country3);
        if (answer.ec == 0)
        {
            LoginGameServer();
            return;
        }
        var screens = UIManager.Ins.Alive();
        if (answer.ec == game.ErrorCode.ec_norole)
        {
            closedFor = game.ErrorCode.ec_none;
            // The line stays: the new role logs in on it.
            screens?.SendEvent("ShowCreateRoleUIEvent");
            return;
        }
        connectedGameServer = false;
        isSentAway = true;
        closedFor = IsPassing(answer.ec) ? answer.ec : game.ErrorCode.ec_none;
        if (IsPassing(answer.ec))
            return;
        if (answer.ec == game.ErrorCode.ec_user_black)
            screens?.BroadcastEvent("CloseKeepOutInterfaceEvent");
        else if (answer.ec == game.ErrorCode.ec_login)
            screens?.ShowHintBoxUI(HintCode.AccountLogged);
        else
            screens?.ShowProtoErrorCodeUI((int)answer.ec);
    }

    /// <summary>Faults of the server's disk: all goes on once they are gone.</summary>
    private static bool IsPassing(game.ErrorCode code) => code is >= game.ErrorCode.ec_disk_full and <= game.ErrorCode.ec_accounts_newer;

    private static void OnRoleCreated(string name)
    {
        userData.firstLanding = true;
        roleName = name;
        UIEventSystem.DispachEvent(ZyQUIEvent.CreateRoleSuccess);
        if (loginType == PublisherAccount)
            TolvaneSDK.Instance.Alive()?.TolvaneSDKCreatRole();
        else if (loginType == KavroAccount)
            UIManager.Ins.Alive()?.BroadcastEvent("CreateRoleEvent");
        LoginGameServer();
    }

    private static void LetCreateRole()
    {
        CanCreateRole = true;
        UIManager.Ins.Alive()?.BroadcastEvent("CloseKeepOutInterfaceEvent");
    }

    /// <summary>The account's data follows this answer, so whatever an earlier login has left goes first.</summary>
    private static void OnLoginAck(game.LoginAck answer)
    {
        Begin(Until.Login);
        UIManager.Ins.Alive()?.BroadcastEvent("CloseAllTipsEvent");
        bool wasClosed = closedFor != game.ErrorCode.ec_none;
        closedFor = IsPassing(answer.ec) ? answer.ec : game.ErrorCode.ec_none;
        if (answer.ec == 0)
        {
            Log.Info($"登录 Game Server 成功 ！！！ {loginType}");
            return;
        }
        if (IsPassing(answer.ec))
        {
            // Who stands at the login already may be writing an address.
            if (wasClosed)
                StopGameServerConnect();
            else
                GotoLogin();
            return;
        }
        if (answer.ec is game.ErrorCode.ec_systembusy or game.ErrorCode.ec_tokeninvalid or game.ErrorCode.ec_version or game.ErrorCode.ec_user_black)
            UIManager.Ins.Alive()?.ShowProtoErrorCodeUI((int)answer.ec);
        else
            UIManager.Ins.Alive()?.ShowProtoExceptionErrorUI($"登录 Game Server 失败 ！！！ 协议： LoginAck，ErrorCode： {answer.ec}");
        GotoLogin();
    }
}
